#include "client/store/Festivities.h"

#include <algorithm>

#include "client/store/Lists.h"
#include "client/store/PlayerState.h"
#include "client/tables/ResourcesManager.h"

namespace client {

std::string SystemActivityRecord::icon() const { return ResourcesManager::getEventImg(eventsId); }

namespace DataManager {

EventState& sections::events() { return current().events; }

namespace {

EventState& events() { return sections::events(); }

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
std::vector<const SystemActivityRecord*> getSystemActivityListByFilter(int id) {
  constexpr int theListItself = 10;
  return select(events().activities, [&](const SystemActivityRecord& activity) {
    return activity.eventsId != id && activity.eventsId != theListItself;
  });
}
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
  if (auto* meal = servedMeal()) meal->reminded = true;
}
void saveReceivePowerInfo(const Json& dt) {
  const auto meals = DataTranslator::tranReceivePowerList(engine::json::at(dt, "rpl"));
  ReceivePowerInfo& info = events().mealInfo;
  info.now = engine::json::whole(dt, "st");
  const auto next = std::ranges::find_if(
      meals, [&](const ReceivePowerRecord& meal) { return meal.endTime >= info.now; });
  if (next != meals.end()) {
    info.sq = next->day;
    info.st = next->startTime;
    info.et = next->endTime;
    info.ts = ReceivePowerRecord::buns - next->times;
  }
  if (!meals.empty()) {
    info.morningSt = meals[0].startTime;
    info.morningEt = meals[0].endTime;
  }
  if (meals.size() > 1) {
    info.afternoonSt = meals[1].startTime;
    info.afternoonEt = meals[1].endTime;
  }
}

void updateDrawTimes(int drawId) {
  if (auto* draw = findBy(events().draws, drawId, &DrawRecord::id)) --draw->freeTimes;
}
void updateWasteState(int rewardId) {
  if (auto* step = findBy(events().waste, rewardId, &WasteRewardRecord::rewardId))
    step->state = ClaimState::claimed;
}
bool getGiftListState() {
  return findBy(events().carnival, ClaimState::claimable, &CarnivalGiftRecord::status) != nullptr;
}

}  // namespace DataManager

void fields(Fields& field, SystemActivityRecord& activity) {
  field("tp", activity.eventsId);
  field("tt", activity.title);
  field("desc", activity.describe);
  field("date", activity.date);
  field("tips", activity.tips);
  field("et", activity.endTime);
}
void fields(Fields& field, ReceivePowerRecord& meal) {
  field("sq", meal.day);
  field("st", meal.startTime);
  field("et", meal.endTime);
  field("ts", meal.times);
}
void fields(Fields& field, DrawRecord& draw) {
  field("title", draw.title);
  field("id", draw.id);
  field("ft", draw.freeTimes);
  field("mt", draw.moneyType, DrawRecord::Money::tickets);
  field("tid", draw.toolId);
  field("tn", draw.toolNum);
  field("tls", draw.toolList);
}
void fields(Fields& field, WasteRewardRecord& step) {
  field("rewardId", step.rewardId);
  field("flag", step.state, ClaimState::notYet);
  field("desc", step.title);
  field("va", step.needMoney);
  field("rl", step.toolList);
}
void fields(Fields& field, CarnivalGiftRecord& gift) {
  field("name", gift.name);
  field("description", gift.description);
  field("needLevel", gift.needLevel);
  field("status", gift.status, ClaimState::notYet);
}
void fields(Fields& field, ActivitySceneConfigRecord& window) {
  field("sid", window.sceneId);
  field("opt", window.openTime);
  field("edt", window.endTime);
}
void fields(Fields& field, PkAwardRecord& award) {
  field("id", award.awardId);
  field("an", award.awardName);
  field("sc", award.score);
  field("dsc", award.desc);
  field("tp", award.type);
  field("tid", award.toolId);
}
void fields(Fields& field, ActivityEventRecord& activity) {
  field("tp", activity.type);
  field("an", activity.activityName);
}
void fields(Fields& field, RewardStatusRecord& reward) {
  field("rid", reward.rewardId);
  field("st", reward.st);
}
void fields(Fields& field, ActivityLevelRecord& level) {
  field("pt", level.points);
  field("atls", level.tasks);
  field("rwls", level.rewards);
}
void fields(Fields& field, ExchangeOfferRecord& offer) {
  field("id", offer.exchangeId);
  field("ts", offer.times);
  field("prit", offer.preExchangeItems);
  field("ptit", offer.postExchangeItems);
}

namespace DataTranslator {
std::vector<SystemActivityRecord> tranSystemActivityList(const Json& sent) {
  return readList<SystemActivityRecord>(sent);
}
std::vector<ActivitySceneConfigRecord> tranActivityConfigs(const Json& sent) {
  return readList<ActivitySceneConfigRecord>(sent);
}
std::vector<PkAwardRecord> tranAwardList(const Json& sent) { return readList<PkAwardRecord>(sent); }
std::vector<ActivityEventRecord> tranEvents(const Json& sent) {
  return readList<ActivityEventRecord>(sent);
}
std::vector<ReceivePowerRecord> tranReceivePowerList(const Json& sent) {
  return readList<ReceivePowerRecord>(sent);
}
DrawRecord tranDrawData(const Json& sent) { return readRecord<DrawRecord>(sent); }
WasteRewardRecord tranWasteData(const Json& sent) { return readRecord<WasteRewardRecord>(sent); }
RewardStatusRecord tranRewardId(const Json& sent) { return readRecord<RewardStatusRecord>(sent); }
std::vector<RewardStatusRecord> tranRewardIdList(const Json& sent) {
  return readList<RewardStatusRecord>(sent);
}
std::vector<ExchangeOfferRecord> tranActivityCollocation(const Json& sent) {
  return readList<ExchangeOfferRecord>(sent);
}
}  // namespace DataTranslator

namespace DataManager {
void saveSystemActivityList(const Json& sent) { Fields::read(sent, sections::events().activities); }
const std::vector<SystemActivityRecord>& getSystemActivityList() {
  return sections::events().activities;
}
void saveActivityList(const Json& sent) { Fields::read(sent, sections::events().names); }
const std::vector<ActivityEventRecord>& getActivityList() { return sections::events().names; }
void saveActivityConfigs(const Json& sent) { Fields::read(sent, sections::events().sceneWindows); }
const std::vector<ActivitySceneConfigRecord>& getActivityConfigs() {
  return sections::events().sceneWindows;
}
void saveAwardList(const Json& sent) { Fields::read(sent, sections::events().ladderPrizes); }
const std::vector<PkAwardRecord>& getAwardList() { return sections::events().ladderPrizes; }
void saveReceivePowerList(const Json& sent) { Fields::read(sent, sections::events().meals); }
const std::vector<ReceivePowerRecord>& getReceivePowerList() { return sections::events().meals; }
const ReceivePowerInfo& getReceivePowerInfo() { return sections::events().mealInfo; }
void saveDrawList(const Json& sent) {
  if (!sent.is_null()) Fields::read(sent, sections::events().draws);
}
const std::vector<DrawRecord>& getDrawList() { return sections::events().draws; }
void saveWasteList(const Json& sent) {
  if (!sent.is_null()) Fields::read(sent, sections::events().waste);
}
const std::vector<WasteRewardRecord>& getWasteList() { return sections::events().waste; }
void saveWasteActMoney(std::int64_t value) { sections::events().wasteMoney = value; }
std::int64_t getWasteActMoney() { return sections::events().wasteMoney; }
void saveCarnivalGiftList(const Json& sent) { Fields::read(sent, sections::events().carnival); }
const std::vector<CarnivalGiftRecord>& getCarnivalGiftList() { return sections::events().carnival; }
void saveActivityLevelList(const Json& sent) { Fields::read(sent, sections::events().level); }
const ActivityLevelRecord& getActivityLevelList() { return sections::events().level; }
void setDrawData(Json value) { sections::events().drawData = std::move(value); }
const Json& getDrawData() { return sections::events().drawData; }
void setDrawRank(Json value) { sections::events().drawRank = std::move(value); }
const Json& getDrawRank() { return sections::events().drawRank; }
}  // namespace DataManager

}  // namespace client
