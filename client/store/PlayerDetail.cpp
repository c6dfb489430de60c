#include "client/store/PlayerDetail.h"

namespace client {

void fields(Fields& field, PlayerDetailRecord& player) {
  field("hls", player.heroList);
  field("eqs", player.equipmentList);
  field("ccp", player.totalPower);
  field("userId", player.userId);
  field("username", player.userName);
  field("vip", player.vipLevel);
  field("level", player.level);
}

}  // namespace client
