#pragma once

#include <array>
#include <optional>
#include <string>
#include <vector>

#include "client/store/Record.h"
#include "client/tables/Ids.h"

// Events, the check-in and rewards that time brings.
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
  int times = 0;  // buns eaten
};
template <class Visitor>
void fields(Visitor& field, ReceivePowerRecord& meal) {
  field("sq", meal.day);
  field("st", meal.startTime);
  field("et", meal.endTime);
  field("ts", meal.times);
}

struct CheckInInfoRecord {
  int day = 0;
  bool checkIn = false;
  int finishDay = 0;
};
template <class Visitor>
void fields(Visitor& field, CheckInInfoRecord& info) {
  field("day", info.day);
  field("ci", info.checkIn);
  field("fd", info.finishDay);
}

struct CheckInDropRecord {
  int day = 0;
  ItemType toolType = ItemType::none;
  int toolId = 0;
  int toolNum = 0;
  int imgId = 0;

  std::string icon() const;
};
template <class Visitor>
void fields(Visitor& field, CheckInDropRecord& drop) {
  field("day", drop.day);
  field("tt", drop.toolType);
  field("tid", drop.toolId);
  field("tn", drop.toolNum);
  field("img", drop.imgId);
}

struct OnlineAwardRecord {
  int subType = 0;
  std::int64_t reciveTime = 0;
  int time = 0;
};
template <class Visitor>
void fields(Visitor& field, OnlineAwardRecord& award) {
  field("stp", award.subType);
  field("rt", award.reciveTime);
  field("min", award.time);
}

struct SevenDayRewardRecord {
  enum class Status { waiting = 0, claimed = 1, missed = 2 };
  std::array<ItemRef, 3> data;
  Status rewardStatus = Status::waiting;
};

struct ThirtyDaysRecord {
  int day = 0;
  int statu = 0;
  std::vector<ItemRef> list;
};
template <class Visitor>
void fields(Visitor& field, ThirtyDaysRecord& day) {
  field("day", day.day);
  field("rs", day.statu);
  field("dr", day.list);
}

// A draw for prizes.
struct JingxiRecord {
  std::string title;
  int id = 0;
  int freeTimes = 0;
  ItemType moneyType = ItemType::none;
  int toolId = 0;
  int toolNum = 0;
  std::vector<ItemRef> toolList;
};
template <class Visitor>
void fields(Visitor& field, JingxiRecord& draw) {
  field("title", draw.title);
  field("id", draw.id);
  field("ft", draw.freeTimes);
  field("mt", draw.moneyType);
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
  int id = 0;
  std::string name;
  std::string description;
  int needLevel = 0;
  ClaimState status = ClaimState::notYet;
  std::vector<ItemRef> tls;
};
template <class Visitor>
void fields(Visitor& field, CarnivalGiftRecord& gift) {
  field("id", gift.id);
  field("name", gift.name);
  field("description", gift.description);
  field("needLevel", gift.needLevel);
  field("status", gift.status, ClaimState::notYet);
  field("tls", gift.tls);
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

struct EventState {
  std::vector<SystemActivityRecord> activities;
  std::vector<ActivitySceneConfigRecord> sceneWindows;
  std::vector<ReceivePowerRecord> meals;
  CheckInInfoRecord checkIn;
  std::vector<CheckInDropRecord> checkInDrops;
  OnlineAwardRecord onlineAward;
  std::vector<SevenDayRewardRecord> sevenDays;
  int sevenDayCount = 0;  // days of logging in
  std::vector<ThirtyDaysRecord> thirtyDays;
  int thirtyDayState = 0;
  int sevenDayState = 0;
  int limitedState = 0;
  std::vector<JingxiRecord> draws;
  std::vector<WasteRewardRecord> waste;
  std::int64_t wasteMoney = 0;
  std::vector<CarnivalGiftRecord> carnival;
};

namespace DataManager {

const EventState& getEvents();
void saveSystemActivityList(const Json& acl);
const SystemActivityRecord* getSystemActivityListItemById(int id);
// All but one, and but the list itself.
std::vector<const SystemActivityRecord*> getSystemActivityListByFilter(int id);
void saveActivityConfigs(const Json& ac);

void saveRecivePowerList(const Json& rpl);
bool isShowEventTag();     // a meal is served and buns are left
void setEventTagToDone();  // this one has been eaten up

void saveCheckInInfo(const Json& ciif);
void saveCheckInDropList(const Json& cidr);
void updateUserCheckInDropList(int day);
bool isCheckedIn(const CheckInDropRecord& drop);

void saveOnlineAwardInfo(const Json& olgb);
void saveLoginRewardStates(const Json& dt);
void saveSevenDays(const Json& dt);          // three items a day, and what became of each day
void updateSevenDayStatus(std::size_t day);  // from 1
void saveThirtyDaysData(const Json& slrl);
void saveThirtyDaysStatu(int day, int state);

void saveJingcaiList(const Json& list);
void updateJingcaiTimes(int drawId);
void saveWasteList(const Json& bo);
void updateWasteState(int rewardId);
void saveCarnivalGiftList(const Json& bos);
bool getGiftListState();  // whether one can be claimed

}  // namespace DataManager
}  // namespace client
