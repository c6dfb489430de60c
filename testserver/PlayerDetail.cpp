#include "testserver/PlayerDetail.h"

namespace testserver {

client::PlayerDetailRecord detailOf(const Player& player) {
  client::PlayerDetailRecord detail{.totalPower = player.power(),
                                    .userId = player.user.playerId,
                                    .userName = player.user.username,
                                    .vipLevel = player.user.vipLevel,
                                    .level = player.user.level};
  for (const client::HeroRecord& hero : player.heroes)
    if (hero.isFighting()) detail.heroList.push_back(hero);
  for (const client::EquipmentRecord& piece : player.equipment)
    if (piece.userHeroId) detail.equipmentList.push_back(piece);
  return detail;
}

}  // namespace testserver
