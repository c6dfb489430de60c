#include "client/store/older/HundredKill.h"

#include "client/store/PlayerState.h"

namespace client::DataManager {

HundredKillState& sections::hundredKill() { return current().hundredKill; }

void setPvpFightRecord(Json fight) {
  constexpr std::size_t most = 100;
  auto& fights = sections::hundredKill().fights;
  fights.push_front(std::move(fight));
  if (fights.size() > most) fights.pop_back();
}
void clearPvpData() {
  HundredKillState& state = sections::hundredKill();
  state = {.startTime = state.startTime, .endTime = state.endTime};
}

void savePvpArenaConfig(const Json& arc) {
  const auto onThisDevice = [&](const char* key) {
    const auto now = static_cast<double>(current().clock->wallSeconds());
    const std::int64_t serverNow = getServerSystemTimeNow();
    return now + static_cast<double>(engine::json::whole(arc, key, serverNow) - serverNow) / 1000;
  };
  sections::hundredKill().startTime = onThisDevice("st");
  sections::hundredKill().endTime = onThisDevice("et");
}

void setPvpUserInfo(Json value) { sections::hundredKill().userInfo = std::move(value); }
const Json& getPvpUserInfo() { return sections::hundredKill().userInfo; }
void setPvpRank(Json value) { sections::hundredKill().rank = std::move(value); }
const Json& getPvpRank() { return sections::hundredKill().rank; }
void setPvpReward(Json value) { sections::hundredKill().reward = std::move(value); }
const Json& getPvpReward() { return sections::hundredKill().reward; }
const std::deque<Json>& getPvpFightRecord() { return sections::hundredKill().fights; }
double getPvpStartTime() { return sections::hundredKill().startTime; }
double getPvpEndTime() { return sections::hundredKill().endTime; }

}  // namespace client::DataManager
