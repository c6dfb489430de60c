/*
 * Answers what the event screens ask and keeps their state in step with replies and claims. All of
 * it works on the current player's EventState. The reminder for meals is looked up in the meals
 * list against server time, while saveReceivePowerInfo fills the separate mealInfo from a reply.
 */
#include "client/store/Events.h"

#include <algorithm>

#include "client/store/Lists.h"
#include "client/store/PlayerState.h"
#include "client/tables/ResourcesManager.h"

namespace client {

std::string SystemActivityRecord::icon() const {
  return ResourcesManager::getEventImg(eventsId);
}

namespace DataManager {

EventState& sections::events() {
  return current().events;
}

namespace {

EventState& events() {
  return sections::events();
}

// Both bounds are exclusive: for a meal from 1000 to 2000, 1001 is within it but 1000 and 2000 are
// not.
ReceivePowerRecord* servedMeal() {
  const std::int64_t now = getServerSystemTimeNow();
  for (ReceivePowerRecord& meal : events().meals)
    if (meal.startTime < now && now < meal.endTime) return &meal;
  return nullptr;
}

}  // namespace

const SystemActivityRecord* getSystemActivityListItemById(int id) {
  return findBy(events().activities, id, &SystemActivityRecord::eventsId);
}
// Leaves out the given activity and the entry that stands for the list.
std::vector<const SystemActivityRecord*> getSystemActivityListByFilter(int id) {
  constexpr int theListItself = 10;
  return select(events().activities, [&](const SystemActivityRecord& activity) {
    return activity.eventsId != id && activity.eventsId != theListItself;
  });
}
// Table rows without an image are left out as well.
std::vector<const StaticEventRecord*> getEventsByFilter(int id) {
  return select(getEvents(), [&](const StaticEventRecord& event) {
    return event.eventsId != id && event.imgId != 0;
  });
}

bool isShowEventTag() {
  const auto* meal = servedMeal();
  return meal && !meal->reminded && meal->times < ReceivePowerRecord::buns;
}
void setEventTagToDone() {
  // Marks only the meal being served, so the tag can come back for another one.
  if (auto* meal = servedMeal()) meal->reminded = true;
}
void saveReceivePowerInfo(const Json& dt) {
  const auto meals = DataTranslater::tranRecivePowerList(engine::json::at(dt, "rpl"));
  ReceivePowerInfo& info = events().mealInfo;
  info.currt = engine::json::whole(dt, "st");
  // Takes the first meal that hasn't ended, running or still to come, so it relies on the reply's
  // order. With ends at 1300 and 1900 and a time of 1400, it is the second. If all are over, the
  // earlier values stay.
  const auto next = std::ranges::find_if(
      meals, [&](const ReceivePowerRecord& meal) { return meal.endTime >= info.currt; });
  if (next != meals.end()) {
    info.sq = next->day;
    info.st = next->startTime;
    info.et = next->endTime;
    // What is left to take, not what was taken.
    info.ts = ReceivePowerRecord::buns - next->times;
  }
  // The first two entries count as morning and afternoon by position; a missing one leaves its old
  // times.
  if (!meals.empty()) {
    info.morningSt = meals[0].startTime;
    info.morningEt = meals[0].endTime;
  }
  if (meals.size() > 1) {
    info.afternoonSt = meals[1].startTime;
    info.afternoonEt = meals[1].endTime;
  }
}

void updateJingcaiTimes(int drawId) {
  if (auto* draw = findBy(events().draws, drawId, &JingxiRecord::id)) --draw->freeTimes;
}
void updateWasteState(int rewardId) {
  if (auto* step = findBy(events().waste, rewardId, &WasteRewardRecord::rewardId))
    step->state = ClaimState::claimed;
}
// One claimable gift is enough.
bool getGiftListState() {
  return findBy(events().carnival, ClaimState::claimable, &CarnivalGiftRecord::status) != nullptr;
}

}  // namespace DataManager
}  // namespace client
