#pragma once

#include <deque>

#include "client/store/Sections.h"

// The hundred-kill contest, whose fights the server starts. No screen shows it yet; its records
// stay as the server sent them.
namespace client {

struct HundredKillState {
  Json userInfo, rank, reward;
  std::deque<Json> fights;  // the latest first
  double startTime = 0;     // by the device's clock, in seconds
  double endTime = 0;
};

namespace DataManager {

namespace sections {
HundredKillState& hundredKill();
}
inline constexpr auto& setPvpUserInfo =
    saveValue<sections::hundredKill, &HundredKillState::userInfo>;
inline constexpr auto& getPvpUserInfo =
    getValue<sections::hundredKill, &HundredKillState::userInfo>;
inline constexpr auto& setPvpRank = saveValue<sections::hundredKill, &HundredKillState::rank>;
inline constexpr auto& getPvpRank = getValue<sections::hundredKill, &HundredKillState::rank>;
inline constexpr auto& setPvpReward = saveValue<sections::hundredKill, &HundredKillState::reward>;
inline constexpr auto& getPvpReward = getValue<sections::hundredKill, &HundredKillState::reward>;
void setPvpFightRecord(Json fight);  // the latest hundred stay
inline constexpr auto& getPvpFightRecord =
    getValue<sections::hundredKill, &HundredKillState::fights>;
void clearPvpData();  // all but when it is held

void savePvpArenaConfig(const Json& arc);
inline constexpr auto& getPvpStartTime =
    getValue<sections::hundredKill, &HundredKillState::startTime>;
inline constexpr auto& getPvpEndTime = getValue<sections::hundredKill, &HundredKillState::endTime>;

}  // namespace DataManager
}  // namespace client
