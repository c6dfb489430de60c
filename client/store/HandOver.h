#pragma once

#include <string>

#include "client/store/Record.h"

// What one screen leaves for the next: where it was opened from and what it was about. Nothing of
// it reaches the server.
namespace client {

struct HandOverState {
  enum class FromDailyTask { none = 0, equipmentLevel = 1, heroAdvance = 2, heroLevel = 3 };
  enum class EquipmentFrom { none = 0, heroSlot = 1, bag = 2 };

  FromDailyTask fromId = FromDailyTask::none;
  EquipmentFrom fromWhereToEquip = EquipmentFrom::none;
  int selectHeroPos = 0;
  bool fromThousandRank = false;
  bool isCanShowGuide = false;  // the player has gained a level
  int jump = 0;                 // fights that may be skipped

  // Between the formation and the equipment screens
  bool exchange = false;
  bool evolved = false;
  WireId userHeroId;
  int type = 0;
  int career = 0;
};

namespace DataManager {

HandOverState& handOver();
// Uses up one of the fights that may be skipped.
bool getJumpStatus();

// The invitation to friends.
std::string getShareContent(std::string_view serverName, bool withAddress);

}  // namespace DataManager
}  // namespace client
