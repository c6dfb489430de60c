#pragma once

#include <deque>

#include "client/store/Record.h"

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
void setPvpUserInfo(Json value);
const Json& getPvpUserInfo();
void setPvpRank(Json value);
const Json& getPvpRank();
void setPvpReward(Json value);
const Json& getPvpReward();
void setPvpFightRecord(Json fight);  // the latest hundred stay
const std::deque<Json>& getPvpFightRecord();
void clearPvpData();  // all but when it is held

void savePvpArenaConfig(const Json& arc);
double getPvpStartTime();
double getPvpEndTime();

}  // namespace DataManager
}  // namespace client
