#pragma once

#include <string>
#include <vector>

#include "client/store/Equipment.h"
#include "client/store/Heroes.h"

namespace client {

// Another player's line-up, as the server shows it to whoever asks for him.
struct PlayerDetailRecord {
  std::vector<HeroRecord> heroList;
  std::vector<EquipmentRecord> equipmentList;
  std::int64_t totalPower = 0;
  WireId userId;
  std::string userName;
  int vipLevel = 0;
  int level = 0;
};
void fields(Fields& field, PlayerDetailRecord& player);

}  // namespace client
