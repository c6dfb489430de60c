#pragma once

#include <string>
#include <vector>

#include "client/store/Bag.h"
#include "client/store/Record.h"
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
void fields(Fields& field, SystemActivityRecord& activity);

// A meal that gives stamina.
struct ReceivePowerRecord {
  static constexpr int buns = 5;

  int day = 0;
  std::int64_t startTime = 0;
  std::int64_t endTime = 0;
  int times = 0;          // buns eaten
  bool reminded = false;  // the player has looked at it
};
void fields(Fields& field, ReceivePowerRecord& meal);

// A draw for prizes.
struct DrawRecord {
  enum class Money { ingots = 2, tickets = 3 };

  std::string title;
  int id = 0;
  int freeTimes = 0;  // paid draws count too: 0 and below it means none
  Money moneyType = Money::tickets;
  int toolId = 0;   // the ticket
  int toolNum = 0;  // the price of one draw
  std::vector<ItemRef> toolList;
};
void fields(Fields& field, DrawRecord& draw);

enum class ClaimState { notYet = -1, claimable = 0, claimed = 1 };

// A step of an event that rewards spending.
struct WasteRewardRecord {
  int rewardId = 0;
  ClaimState state = ClaimState::notYet;
  std::string title;
  int needMoney = 0;
  std::vector<ItemRef> toolList;
};
void fields(Fields& field, WasteRewardRecord& step);

// A gift for reaching a level.
struct CarnivalGiftRecord {
  std::string name;
  std::string description;
  int needLevel = 0;  // no two gifts have the same
  ClaimState status = ClaimState::notYet;
};
void fields(Fields& field, CarnivalGiftRecord& gift);

// When an activity's scenes may be entered.
struct ActivitySceneConfigRecord {
  ChapterId sceneId;
  std::int64_t openTime = 0;
  std::int64_t endTime = 0;
};
void fields(Fields& field, ActivitySceneConfigRecord& window);

// A prize that points of the ladder buy.
struct PkAwardRecord {
  int awardId = 0;
  std::string awardName;
  int score = 0;
  std::string desc;
  ItemType type = ItemType::none;
  int toolId = 0;
};
void fields(Fields& field, PkAwardRecord& award);

struct ActivityEventRecord {
  int type = 0;
  std::string activityName;
};
void fields(Fields& field, ActivityEventRecord& activity);

// The day's meals as the screen of the meals shows them.
struct ReceivePowerInfo {
  int ts = 0;  // buns left of the meal that is served, or comes next
  int sq = 0;
  std::int64_t st = 0;
  std::int64_t et = 0;
  std::int64_t now = 0;    // server's time
  double delayTime = 0.2;  // seconds until the next steam
  int bunPicture = 5;
  std::int64_t morningSt = 0, morningEt = 0;
  std::int64_t afternoonSt = 0, afternoonEt = 0;
};

// What can be had for being lively.
struct RewardStatusRecord {
  int rewardId = 0;
  int st = 0;  // 1: it can be claimed, 2: it has been
};
void fields(Fields& field, RewardStatusRecord& reward);
struct ActivityLevelRecord {
  int points = 0;
  std::vector<ActivityTaskRecord> tasks;
  std::vector<RewardStatusRecord> rewards;
};
void fields(Fields& field, ActivityLevelRecord& level);

// An exchange that an event offers.
struct ExchangeOfferRecord {
  int exchangeId = 0;
  int times = 0;
  std::vector<ItemRef> preExchangeItems;
  std::vector<ItemRef> postExchangeItems;
};
void fields(Fields& field, ExchangeOfferRecord& offer);

struct EventState {
  std::vector<SystemActivityRecord> activities;
  std::vector<ActivityEventRecord> names;
  std::vector<ActivitySceneConfigRecord> sceneWindows;
  std::vector<PkAwardRecord> ladderPrizes;
  std::vector<ReceivePowerRecord> meals;
  ReceivePowerInfo mealInfo;
  std::vector<DrawRecord> draws;
  int wasteEvent = 0;  // whose steps these are
  std::vector<WasteRewardRecord> waste;
  std::int64_t wasteMoney = 0;
  std::vector<CarnivalGiftRecord> carnival;
  ActivityLevelRecord level;
  Json drawData, drawRank;  // of the thanksgiving draw: whole messages
};

namespace DataTranslator {
std::vector<SystemActivityRecord> tranSystemActivityList(const Json& sent);
std::vector<ActivitySceneConfigRecord> tranActivityConfigs(const Json& sent);
std::vector<PkAwardRecord> tranAwardList(const Json& sent);
std::vector<ActivityEventRecord> tranEvents(const Json& sent);
std::vector<ReceivePowerRecord> tranReceivePowerList(const Json& sent);
DrawRecord tranDrawData(const Json& sent);
WasteRewardRecord tranWasteData(const Json& sent);
RewardStatusRecord tranRewardId(const Json& sent);
std::vector<RewardStatusRecord> tranRewardIdList(const Json& sent);
std::vector<ExchangeOfferRecord> tranActivityCollocation(const Json& sent);
}  // namespace DataTranslator

namespace DataManager {

namespace sections {
EventState& events();
}

void saveSystemActivityList(const Json& sent);
const std::vector<SystemActivityRecord>& getSystemActivityList();
const SystemActivityRecord* getSystemActivityListItemById(int id);
// All but one, and but the list itself.
std::vector<const SystemActivityRecord*> getSystemActivityListByFilter(int id);
void saveActivityList(const Json& sent);
const std::vector<ActivityEventRecord>& getActivityList();
void saveActivityConfigs(const Json& sent);
const std::vector<ActivitySceneConfigRecord>& getActivityConfigs();
void saveAwardList(const Json& sent);
const std::vector<PkAwardRecord>& getAwardList();

// Events of the tables; the second leaves out one, and those without a picture.
using StaticDataManager::getEvents;
std::vector<const StaticEventRecord*> getEventsByFilter(int id);

void saveReceivePowerList(const Json& sent);
const std::vector<ReceivePowerRecord>& getReceivePowerList();
bool isShowEventTag();     // a meal is served and buns are left
void setEventTagToDone();  // this one has been eaten up
void saveReceivePowerInfo(const Json& dt);
const ReceivePowerInfo& getReceivePowerInfo();

void saveDrawList(const Json& sent);
const std::vector<DrawRecord>& getDrawList();
void updateDrawTimes(int drawId);  // drawn once more, free or paid
void saveWasteList(const Json& sent);
const std::vector<WasteRewardRecord>& getWasteList();
void saveWasteActMoney(std::int64_t value);
std::int64_t getWasteActMoney();
void updateWasteState(int rewardId);
void saveCarnivalGiftList(const Json& sent);
const std::vector<CarnivalGiftRecord>& getCarnivalGiftList();
bool getGiftListState();  // whether one can be claimed

void saveActivityLevelList(const Json& sent);
const ActivityLevelRecord& getActivityLevelList();
using StaticDataManager::getEventsActLevel;
using StaticDataManager::getEventsTaskReward;

void setDrawData(Json value);
const Json& getDrawData();
void setDrawRank(Json value);
const Json& getDrawRank();

}  // namespace DataManager
}  // namespace client
