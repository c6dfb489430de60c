#include "client/store/LoginRewards.h"

#include <algorithm>

#include "client/store/Lists.h"
#include "client/store/PlayerState.h"
#include "client/tables/ResourcesManager.h"

namespace client {
namespace {

// Money has pictures of its own.
struct Pictures {
  const char* icon;
  const char* img;
  const char* smallIcon;
};
const Pictures* picturesOf(ItemType type) {
  static constexpr Pictures copper{"events/corn_2000.png", "events/silver_big_img.png",
                                   "events/silver.png"};
  static constexpr Pictures ingots{"events/gold_10.png", "events/gold_big_img.png",
                                   "events/gold.png"};
  static constexpr Pictures none{"events/login_tab.png", "events/login_tab.png", ""};
  return type == ItemType::copper   ? &copper
         : type == ItemType::ingots ? &ingots
         : type == ItemType::none   ? &none
                                    : nullptr;
}

}  // namespace

std::string CheckInDropRecord::icon() const {
  const Pictures* own = picturesOf(toolType);
  return own ? own->icon : ResourcesManager::getEventIcon(imgId);
}
std::string CheckInDropRecord::img() const {
  const Pictures* own = picturesOf(toolType);
  return own ? own->img : ResourcesManager::getEvent(imgId);
}
std::string CheckInDropRecord::smallIcon() const {
  const Pictures* own = picturesOf(toolType);
  return own ? own->smallIcon : "";
}

namespace DataManager {

LoginRewardState& sections::loginRewards() { return current().loginRewards; }

namespace {
LoginRewardState& rewards() { return sections::loginRewards(); }
}  // namespace

void updateUserCheckInDropList(int day) {
  rewards().checkIn.day = day;
  rewards().checkIn.checkIn = true;
}
bool isCheckedIn(const CheckInDropRecord& drop) { return drop.day < rewards().checkIn.day; }

void saveGameStartTime(std::int64_t seconds) {
  if (!rewards().onlineSince) rewards().onlineSince = seconds;
}
void saveGameResetTime(std::int64_t serverMs, std::int64_t sinceSeconds) {
  rewards().onlineUntil = sinceSeconds + (serverMs - getServerSystemTimeNow()) / 1000;
}

void saveSevenDayLoadData(const Json& tls) {
  if (!tls.is_array()) return;
  const auto items = readList<ItemRef>(tls);
  rewards().sevenDays.clear();
  for (std::size_t i = 0; i + 3 <= items.size(); i += 3)
    rewards().sevenDays.push_back({{items[i], items[i + 1], items[i + 2]}});
}
void saveSevenDayLoadStatus(const Json& sts) {
  if (!sts.is_array()) return;
  auto states = readList<SevenDayRewardRecord::Status>(sts);
  states.resize(rewards().sevenDays.size());
  for (std::size_t day = 0; day < states.size(); ++day)
    rewards().sevenDays[day].rewardStatus = states[day];
}
void updateSevenDayStatus(std::size_t day) {
  if (day >= 1 && day <= rewards().sevenDays.size())
    rewards().sevenDays[day - 1].rewardStatus = SevenDayRewardRecord::Status::claimed;
}

const ThirtyDaysRecord* getThirtyDaysDataByDay(int day) {
  return findBy(getThirtyDaysData(), day, &ThirtyDaysRecord::day);
}
void saveThirtyDaysStatus(int day, int state) {
  if (auto* found = findBy(rewards().thirtyDays, day, &ThirtyDaysRecord::day))
    found->status = state;
}

}  // namespace DataManager

void fields(Fields& field, CheckInInfoRecord& info) {
  field("day", info.day);
  field("ci", info.checkIn);
  field("fd", info.finishDay);
}
void fields(Fields& field, CheckInDropRecord& drop) {
  field("day", drop.day);
  field("tt", drop.toolType);
  field("tid", drop.toolId);
  field("tn", drop.toolNum);
  field("img", drop.imgId);
}
void fields(Fields& field, OnlineAwardRecord& award) {
  field("stp", award.subType);
  field("rt", award.receiveTime);
  field("min", award.time);
}
void fields(Fields& field, ThirtyDaysRecord& day) {
  field("day", day.day);
  field("rs", day.status);
  field("dr", day.list);
}

namespace DataTranslator {
CheckInInfoRecord tranCheckInInfo(const Json& sent) { return readRecord<CheckInInfoRecord>(sent); }
std::vector<CheckInDropRecord> tranCheckInDropList(const Json& sent) {
  return readList<CheckInDropRecord>(sent);
}
OnlineAwardRecord tranOnlineAwardInfo(const Json& sent) {
  return readRecord<OnlineAwardRecord>(sent);
}
ItemRef tranSevenDayData(const Json& sent) { return readRecord<ItemRef>(sent); }
std::vector<ThirtyDaysRecord> tranThirtyDays(const Json& sent) {
  return readList<ThirtyDaysRecord>(sent);
}
std::vector<ItemRef> tranLimitedReward(const Json& sent) { return readList<ItemRef>(sent); }
}  // namespace DataTranslator

namespace DataManager {
void saveCheckInInfo(const Json& sent) { Fields::read(sent, sections::loginRewards().checkIn); }
const CheckInInfoRecord& getCheckInInfo() { return sections::loginRewards().checkIn; }
void saveCheckInDropList(const Json& sent) {
  Fields::read(sent, sections::loginRewards().checkInDrops);
}
const std::vector<CheckInDropRecord>& getCheckInDropList() {
  return sections::loginRewards().checkInDrops;
}
void saveOnlineAwardInfo(const Json& sent) {
  Fields::read(sent, sections::loginRewards().onlineAward);
}
const OnlineAwardRecord& getOnlineAwardInfo() { return sections::loginRewards().onlineAward; }
const std::optional<std::int64_t>& getGameStartTime() {
  return sections::loginRewards().onlineSince;
}
const std::optional<std::int64_t>& getGameResetTime() {
  return sections::loginRewards().onlineUntil;
}
const std::vector<SevenDayRewardRecord>& getSevenDayLoadData() {
  return sections::loginRewards().sevenDays;
}
void saveSevenDayTodayReceive(const Json& sent) {
  if (!sent.is_null()) Fields::read(sent, sections::loginRewards().sevenDayCount);
}
int getSevenDayHowMuchDay() { return sections::loginRewards().sevenDayCount; }
void saveThirtyDaysData(const Json& sent) {
  Fields::read(sent, sections::loginRewards().thirtyDays);
}
const std::vector<ThirtyDaysRecord>& getThirtyDaysData() {
  return sections::loginRewards().thirtyDays;
}
void saveLimitedRewardList(const Json& sent) {
  Fields::read(sent, sections::loginRewards().limited);
}
const std::vector<ItemRef>& getLimitedRewardList() { return sections::loginRewards().limited; }
void saveLoginRewardInfo(const Json& sent) {
  Fields::read(sent, sections::loginRewards().sevenDayState);
}
int getLoginRewardInfo() { return sections::loginRewards().sevenDayState; }
void saveGetUserLoginRewardInfo(const Json& sent) {
  Fields::read(sent, sections::loginRewards().thirtyDayState);
}
int getGetUserLoginRewardInfo() { return sections::loginRewards().thirtyDayState; }
void saveLimOnlineReward(const Json& sent) {
  Fields::read(sent, sections::loginRewards().limitedState);
}
int getLimOnlineReward() { return sections::loginRewards().limitedState; }
}  // namespace DataManager

}  // namespace client
