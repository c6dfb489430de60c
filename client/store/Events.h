#pragma once

#include <string>
#include <vector>

#include "client/store/Bag.h"
#include "client/store/Sections.h"
#include "client/store/Tasks.h"
#include "client/tables/StaticData.h"

// What is going on: events, meals, draws, and what spending, levels and liveness are rewarded with.
namespace client {

struct SystemActivityRecord {
  int eventsId = 0;  // its picture bears the same number
  std::string title;
  std::string describe;
  std::string date;
  std::string tips;
  std::int64_t endTime = 0;

  std::string icon() const;
};
template <class Visitor>
void fields(Visitor& field, SystemActivityRecord& activity) {
  field("tp", activity.eventsId);
  field("tt", activity.title);
  field("desc", activity.describe);
  field("date", activity.date);
  field("tips", activity.tips);
  field("et", activity.endTime);
}

// A meal that gives stamina.
struct ReceivePowerRecord {
  static constexpr int buns = 5;

  int day = 0;
  std::int64_t startTime = 0;
  std::int64_t endTime = 0;
  int times = 0;          // buns eaten
  bool reminded = false;  // the player has looked at it
};
template <class Visitor>
void fields(Visitor& field, ReceivePowerRecord& meal) {
  field("sq", meal.day);
  field("st", meal.startTime);
  field("et", meal.endTime);
  field("ts", meal.times);
}

// A draw for prizes.
struct JingxiRecord {
  enum class Money { ingots = 2, tickets = 3 };

  std::string title;
  int id = 0;
  int freeTimes = 0;  // paid draws count too: 0 and below it means none
  Money moneyType = Money::tickets;
  int toolId = 0;   // the ticket
  int toolNum = 0;  // the price of one draw
  std::vector<ItemRef> toolList;
};
template <class Visitor>
void fields(Visitor& field, JingxiRecord& draw) {
  field("title", draw.title);
  field("id", draw.id);
  field("ft", draw.freeTimes);
  field("mt", draw.moneyType, JingxiRecord::Money::tickets);
  field("tid", draw.toolId);
  field("tn", draw.toolNum);
  field("tls", draw.toolList);
}

enum class ClaimState { notYet = -1, claimable = 0, claimed = 1 };

// A step of an event that rewards spending.
struct WasteRewardRecord {
  int rewardId = 0;
  ClaimState state = ClaimState::notYet;
  std::string title;
  int needMoney = 0;
  std::vector<ItemRef> toolList;
};
template <class Visitor>
void fields(Visitor& field, WasteRewardRecord& step) {
  field("rewardId", step.rewardId);
  field("flag", step.state, ClaimState::notYet);
  field("desc", step.title);
  field("va", step.needMoney);
  field("rl", step.toolList);
}

// A gift for reaching a level.
struct CarnivalGiftRecord {
  std::string name;
  std::string description;
  int needLevel = 0;  // no two gifts have the same
  ClaimState status = ClaimState::notYet;
};
template <class Visitor>
void fields(Visitor& field, CarnivalGiftRecord& gift) {
  field("name", gift.name);
  field("description", gift.description);
  field("needLevel", gift.needLevel);
  field("status", gift.status, ClaimState::notYet);
}

// When an activity's scenes may be entered.
struct ActivitySceneConfigRecord {
  ChapterId sceneId;
  std::int64_t openTime = 0;
  std::int64_t endTime = 0;
};
template <class Visitor>
void fields(Visitor& field, ActivitySceneConfigRecord& window) {
  field("sid", window.sceneId);
  field("opt", window.openTime);
  field("edt", window.endTime);
}

// A prize that points of the ladder buy.
struct PkAwardRecord {
  int awardId = 0;
  std::string awardName;
  int score = 0;
  std::string desc;
  ItemType type = ItemType::none;
  int toolId = 0;
};
template <class Visitor>
void fields(Visitor& field, PkAwardRecord& award) {
  field("id", award.awardId);
  field("an", award.awardName);
  field("sc", award.score);
  field("dsc", award.desc);
  field("tp", award.type);
  field("tid", award.toolId);
}

struct ActivityEventRecord {
  int type = 0;
  std::string activityName;
};
template <class Visitor>
void fields(Visitor& field, ActivityEventRecord& activity) {
  field("tp", activity.type);
  field("an", activity.activityName);
}

// The day's meals as the screen of the meals shows them.
struct ReceivePowerInfo {
  int ts = 0;  // buns left of the meal that is served, or comes next
  int sq = 0;
  std::int64_t st = 0;
  std::int64_t et = 0;
  std::int64_t currt = 0;  // server's time
  double delayTime = 0.2;  // seconds until the next steam
  int baoziNo = 5;         // picture
  std::int64_t morningSt = 0, morningEt = 0;
  std::int64_t afternoonSt = 0, afternoonEt = 0;
};

// What can be had for being lively.
struct RewardStatusRecord {
  int rewardId = 0;
  int st = 0;  // 1: it can be claimed, 2: it has been
};
template <class Visitor>
void fields(Visitor& field, RewardStatusRecord& reward) {
  field("rid", reward.rewardId);
  field("st", reward.st);
}
struct ActivityLevelRecord {
  int points = 0;
  std::vector<ActivityTaskRecord> tasks;
  std::vector<RewardStatusRecord> rewards;
};
template <class Visitor>
void fields(Visitor& field, ActivityLevelRecord& level) {
  field("pt", level.points);
  field("atls", level.tasks);
  field("rwls", level.rewards);
}

// An exchange that an event offers.
struct ExchangeOfferRecord {
  int exchangeId = 0;
  int times = 0;
  std::vector<ItemRef> preExchangeItems;
  std::vector<ItemRef> postExchangeItems;
};
template <class Visitor>
void fields(Visitor& field, ExchangeOfferRecord& offer) {
  field("id", offer.exchangeId);
  field("ts", offer.times);
  field("prit", offer.preExchangeItems);
  field("ptit", offer.postExchangeItems);
}

struct EventState {
  std::vector<SystemActivityRecord> activities;
  std::vector<ActivityEventRecord> names;
  std::vector<ActivitySceneConfigRecord> sceneWindows;
  std::vector<PkAwardRecord> ladderPrizes;
  std::vector<ReceivePowerRecord> meals;
  ReceivePowerInfo mealInfo;
  std::vector<JingxiRecord> draws;
  std::vector<WasteRewardRecord> waste;
  std::int64_t wasteMoney = 0;
  std::vector<CarnivalGiftRecord> carnival;
  ActivityLevelRecord level;
  Json drawData, drawRank;  // of the thanksgiving draw: whole messages
};

namespace DataTranslater {
inline constexpr auto& tranSystemActivityList = readList<SystemActivityRecord>;
inline constexpr auto& tranActivityConfigs = readList<ActivitySceneConfigRecord>;
inline constexpr auto& tranAwardList = readList<PkAwardRecord>;
inline constexpr auto& tranEvents = readList<ActivityEventRecord>;
inline constexpr auto& tranRecivePowerList = readList<ReceivePowerRecord>;
inline constexpr auto& tranJingxiData = readRecord<JingxiRecord>;
inline constexpr auto& tranWasteData = readRecord<WasteRewardRecord>;
inline constexpr auto& tranRewardId = readRecord<RewardStatusRecord>;
inline constexpr auto& tranRewardIdList = readList<RewardStatusRecord>;
inline constexpr auto& tranActivityCollocation = readList<ExchangeOfferRecord>;
}  // namespace DataTranslater

namespace DataManager {

namespace sections {
EventState& events();
}

inline constexpr auto& saveSystemActivityList = saveSent<sections::events, &EventState::activities>;
inline constexpr auto& getSystemActivityList = getValue<sections::events, &EventState::activities>;
const SystemActivityRecord* getSystemActivityListItemById(int id);
// All but one, and but the list itself.
std::vector<const SystemActivityRecord*> getSystemActivityListByFilter(int id);
inline constexpr auto& saveActivityList = saveSent<sections::events, &EventState::names>;
inline constexpr auto& getActivityList = getValue<sections::events, &EventState::names>;
inline constexpr auto& saveActivityConfigs = saveSent<sections::events, &EventState::sceneWindows>;
inline constexpr auto& getActivityConfigs = getValue<sections::events, &EventState::sceneWindows>;
inline constexpr auto& saveAwardList = saveSent<sections::events, &EventState::ladderPrizes>;
inline constexpr auto& getAwardList = getValue<sections::events, &EventState::ladderPrizes>;

// Events of the tables; the second leaves out one, and those without a picture.
using StaticDataManager::getEvents;
std::vector<const StaticEventRecord*> getEventsByFilter(int id);

inline constexpr auto& saveRecivePowerList = saveSent<sections::events, &EventState::meals>;
inline constexpr auto& getRecivePowerList = getValue<sections::events, &EventState::meals>;
bool isShowEventTag();     // a meal is served and buns are left
void setEventTagToDone();  // this one has been eaten up
void saveReceivePowerInfo(const Json& dt);
inline constexpr auto& getReceivePowerInfo = getValue<sections::events, &EventState::mealInfo>;

inline constexpr auto& saveJingcaiList = saveSentOrKeep<sections::events, &EventState::draws>;
inline constexpr auto& getJingcaiDataList = getValue<sections::events, &EventState::draws>;
void updateJingcaiTimes(int drawId);  // drawn once more, free or paid
inline constexpr auto& saveWasteList = saveSentOrKeep<sections::events, &EventState::waste>;
inline constexpr auto& getWasteList = getValue<sections::events, &EventState::waste>;
inline constexpr auto& saveWasteActMoney = saveValue<sections::events, &EventState::wasteMoney>;
inline constexpr auto& getWasteActMoney = getValue<sections::events, &EventState::wasteMoney>;
void updateWasteState(int rewardId);
inline constexpr auto& saveCarnivalGiftList = saveSent<sections::events, &EventState::carnival>;
inline constexpr auto& getCarnivalGiftList = getValue<sections::events, &EventState::carnival>;
bool getGiftListState();  // whether one can be claimed

inline constexpr auto& saveActivityLevelList = saveSent<sections::events, &EventState::level>;
inline constexpr auto& getActivityLevelList = getValue<sections::events, &EventState::level>;
using StaticDataManager::getEventsActLevel;
using StaticDataManager::getEventsTaskReward;

inline constexpr auto& setDrawData = saveValue<sections::events, &EventState::drawData>;
inline constexpr auto& getDrawData = getValue<sections::events, &EventState::drawData>;
inline constexpr auto& setDrawRank = saveValue<sections::events, &EventState::drawRank>;
inline constexpr auto& getDrawRank = getValue<sections::events, &EventState::drawRank>;

}  // namespace DataManager
}  // namespace client
