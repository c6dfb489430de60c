#include "client/store/Events.h"

#include <algorithm>

#include "client/store/Lists.h"
#include "client/store/PlayerState.h"
#include "client/tables/ResourcesManager.h"

namespace client {

std::string SystemActivityRecord::icon() const {
  return ResourcesManager::getEventImg(eventsId);
}

std::string CheckInDropRecord::icon() const {
  switch (toolType) {
    case ItemType::none:
      return "events/login_tab.png";
    case ItemType::ingots:
      return "events/gold_10.png";
    case ItemType::copper:
      return "events/corn_2000.png";
    default:
      return ResourcesManager::getEventIcon(imgId);
  }
}

namespace DataManager {
namespace {

EventState& events() {
  return current().events;
}

ReceivePowerRecord* servedMeal() {
  const std::int64_t now = getServerSystemTimeNow();
  for (ReceivePowerRecord& meal : events().meals)
    if (meal.startTime < now && now < meal.endTime) return &meal;
  return nullptr;
}

}  // namespace

const EventState& getEvents() {
  return events();
}
void saveSystemActivityList(const Json& acl) {
  events().activities = readList<SystemActivityRecord>(acl);
}
const SystemActivityRecord* getSystemActivityListItemById(int id) {
  return findBy(events().activities, id, &SystemActivityRecord::eventsId);
}
std::vector<const SystemActivityRecord*> getSystemActivityListByFilter(int id) {
  constexpr int theListItself = 10;
  return select(events().activities, [&](const SystemActivityRecord& activity) {
    return activity.eventsId != id && activity.eventsId != theListItself;
  });
}
void saveActivityConfigs(const Json& ac) {
  events().sceneWindows = readList<ActivitySceneConfigRecord>(ac);
}

void saveRecivePowerList(const Json& rpl) {
  events().meals = readList<ReceivePowerRecord>(rpl);
}
bool isShowEventTag() {
  const auto* meal = servedMeal();
  return meal && meal->times < ReceivePowerRecord::buns;
}
void setEventTagToDone() {
  if (auto* meal = servedMeal()) meal->times = ReceivePowerRecord::buns;
}

void saveCheckInInfo(const Json& ciif) {
  events().checkIn = readRecord<CheckInInfoRecord>(ciif);
}
void saveCheckInDropList(const Json& cidr) {
  events().checkInDrops = readList<CheckInDropRecord>(cidr);
}
void updateUserCheckInDropList(int day) {
  events().checkIn.day = day;
  events().checkIn.checkIn = true;
}
bool isCheckedIn(const CheckInDropRecord& drop) {
  return drop.day < events().checkIn.day;
}

void saveOnlineAwardInfo(const Json& olgb) {
  events().onlineAward = readRecord<OnlineAwardRecord>(olgb);
}
void saveLoginRewardStates(const Json& dt) {
  events().thirtyDayState = engine::json::small(dt, "gulri");
  events().sevenDayState = engine::json::small(dt, "lri");
  events().limitedState = engine::json::small(dt, "lor");
}
void saveSevenDays(const Json& dt) {
  const auto items = readList<ItemRef>(engine::json::at(dt, "tls"));
  const auto states = readList<SevenDayRewardRecord::Status>(engine::json::at(dt, "sts"));
  if (!items.empty()) {
    events().sevenDays.clear();
    for (std::size_t i = 0; i + 3 <= items.size(); i += 3)
      events().sevenDays.push_back({{items[i], items[i + 1], items[i + 2]}});
  }
  for (std::size_t day = 0; day < std::min(states.size(), events().sevenDays.size()); ++day)
    events().sevenDays[day].rewardStatus = states[day];
  events().sevenDayCount = engine::json::small(dt, "day", events().sevenDayCount);
}
void updateSevenDayStatus(std::size_t day) {
  if (day >= 1 && day <= events().sevenDays.size())
    events().sevenDays[day - 1].rewardStatus = SevenDayRewardRecord::Status::claimed;
}
void saveThirtyDaysData(const Json& slrl) {
  events().thirtyDays = readList<ThirtyDaysRecord>(slrl);
}
void saveThirtyDaysStatu(int day, int state) {
  if (auto* found = findBy(events().thirtyDays, day, &ThirtyDaysRecord::day)) found->statu = state;
}

void saveJingcaiList(const Json& list) {
  if (list.is_array()) events().draws = readList<JingxiRecord>(list);
}
void updateJingcaiTimes(int drawId) {
  if (auto* draw = findBy(events().draws, drawId, &JingxiRecord::id)) --draw->freeTimes;
}
void saveWasteList(const Json& bo) {
  events().waste = readList<WasteRewardRecord>(engine::json::at(bo, "list"));
  events().wasteMoney = engine::json::whole(bo, "va");
}
void updateWasteState(int rewardId) {
  if (auto* step = findBy(events().waste, rewardId, &WasteRewardRecord::rewardId))
    step->state = ClaimState::claimed;
}
void saveCarnivalGiftList(const Json& bos) {
  events().carnival = readList<CarnivalGiftRecord>(bos);
}
bool getGiftListState() {
  return findBy(events().carnival, ClaimState::claimable, &CarnivalGiftRecord::status) != nullptr;
}

}  // namespace DataManager
}  // namespace client
