#pragma once

#include <array>
#include <optional>
#include <string>
#include <vector>

#include "client/store/Bag.h"
#include "client/store/Record.h"
#include "client/tables/StaticData.h"

// What coming back and staying is rewarded with.
namespace client {

struct CheckInInfoRecord {
  int day = 0;
  bool checkIn = false;
  int finishDay = 0;
};
void fields(Fields& field, CheckInInfoRecord& info);

struct CheckInDropRecord {
  int day = 0;
  ItemType toolType = ItemType::none;
  int toolId = 0;
  int toolNum = 0;
  int imgId = 0;

  std::string icon() const;
  std::string img() const;        // large
  std::string smallIcon() const;  // of money alone
};
void fields(Fields& field, CheckInDropRecord& drop);

struct OnlineAwardRecord {
  int subType = 0;
  std::int64_t receiveTime = 0;
  int time = 0;
};
void fields(Fields& field, OnlineAwardRecord& award);

struct SevenDayRewardRecord {
  enum class Status { waiting = 0, claimed = 1, missed = 2 };
  std::array<ItemRef, 3> data;
  Status rewardStatus = Status::waiting;
};

struct ThirtyDaysRecord {
  int day = 0;
  int status = 0;
  std::vector<ItemRef> list;
};
void fields(Fields& field, ThirtyDaysRecord& day);

struct LoginRewardState {
  CheckInInfoRecord checkIn;
  std::vector<CheckInDropRecord> checkInDrops;

  OnlineAwardRecord onlineAward;
  std::optional<std::int64_t> onlineSince;  // by the device's clock, in seconds
  std::optional<std::int64_t> onlineUntil;  // when the next gift falls due

  std::vector<SevenDayRewardRecord> sevenDays;
  int sevenDayCount = 0;  // days of logging in
  std::vector<ThirtyDaysRecord> thirtyDays;
  std::vector<ItemRef> limited;
  // As the server tells them
  int sevenDayState = 0;
  int thirtyDayState = 0;
  int limitedState = 0;
};

namespace DataTranslator {
CheckInInfoRecord tranCheckInInfo(const Json& sent);
std::vector<CheckInDropRecord> tranCheckInDropList(const Json& sent);
OnlineAwardRecord tranOnlineAwardInfo(const Json& sent);
ItemRef tranSevenDayData(const Json& sent);
std::vector<ThirtyDaysRecord> tranThirtyDays(const Json& sent);
std::vector<ItemRef> tranLimitedReward(const Json& sent);
}  // namespace DataTranslator

namespace DataManager {

namespace sections {
LoginRewardState& loginRewards();
}

void saveCheckInInfo(const Json& sent);
const CheckInInfoRecord& getCheckInInfo();
void saveCheckInDropList(const Json& sent);
const std::vector<CheckInDropRecord>& getCheckInDropList();
void updateUserCheckInDropList(int day);  // that day has been checked in
bool isCheckedIn(const CheckInDropRecord& drop);

void saveOnlineAwardInfo(const Json& sent);
const OnlineAwardRecord& getOnlineAwardInfo();
inline constexpr auto& getStaticAwardInfo = StaticDataManager::getGetOnlineAwardInfo;
void saveGameStartTime(std::int64_t seconds);  // the first one counts
const std::optional<std::int64_t>& getGameStartTime();
// The next gift comes at a time of the server; counting down began at one of the device.
void saveGameResetTime(std::int64_t serverMs, std::int64_t sinceSeconds);
const std::optional<std::int64_t>& getGameResetTime();

void saveSevenDayLoadData(const Json& tls);  // three items a day
void saveSevenDayLoadStatus(const Json& sts);
void updateSevenDayStatus(std::size_t day);  // from 1; it is claimed
const std::vector<SevenDayRewardRecord>& getSevenDayLoadData();
void saveSevenDayTodayReceive(const Json& sent);
int getSevenDayHowMuchDay();

void saveThirtyDaysData(const Json& sent);
const std::vector<ThirtyDaysRecord>& getThirtyDaysData();
const ThirtyDaysRecord* getThirtyDaysDataByDay(int day);
void saveThirtyDaysStatus(int day, int state);
void saveLimitedRewardList(const Json& sent);
const std::vector<ItemRef>& getLimitedRewardList();

void saveLoginRewardInfo(const Json& sent);
int getLoginRewardInfo();
void saveGetUserLoginRewardInfo(const Json& sent);
int getGetUserLoginRewardInfo();
void saveLimOnlineReward(const Json& sent);
int getLimOnlineReward();

}  // namespace DataManager
}  // namespace client
