#pragma once

#include <array>
#include <optional>
#include <string>
#include <vector>

#include "client/store/Bag.h"
#include "client/store/Sections.h"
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
  std::string img() const;         // large
  std::string small_icon() const;  // of money alone
};
void fields(Fields& field, CheckInDropRecord& drop);

struct OnlineAwardRecord {
  int subType = 0;
  std::int64_t reciveTime = 0;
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
  int statu = 0;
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

namespace DataTranslater {
inline constexpr auto& tranCheckInInfo = readRecord<CheckInInfoRecord>;
inline constexpr auto& tranCheckInDropList = readList<CheckInDropRecord>;
inline constexpr auto& tranOnlineAwardInfo = readRecord<OnlineAwardRecord>;
inline constexpr auto& tranSevenDayData = readRecord<ItemRef>;
inline constexpr auto& tranThirtyDays = readList<ThirtyDaysRecord>;
inline constexpr auto& tranLimitedReward = readList<ItemRef>;
}  // namespace DataTranslater

namespace DataManager {

namespace sections {
LoginRewardState& loginRewards();
}

inline constexpr auto& saveCheckInInfo =
    saveSent<sections::loginRewards, &LoginRewardState::checkIn>;
inline constexpr auto& getCheckInInfo =
    getValue<sections::loginRewards, &LoginRewardState::checkIn>;
inline constexpr auto& saveCheckInDropList =
    saveSent<sections::loginRewards, &LoginRewardState::checkInDrops>;
inline constexpr auto& getCheckInDropList =
    getValue<sections::loginRewards, &LoginRewardState::checkInDrops>;
void updateUserCheckInDropList(int day);  // that day has been checked in
bool isCheckedIn(const CheckInDropRecord& drop);

inline constexpr auto& saveOnlineAwardInfo =
    saveSent<sections::loginRewards, &LoginRewardState::onlineAward>;
inline constexpr auto& getOnlineAwardInfo =
    getValue<sections::loginRewards, &LoginRewardState::onlineAward>;
inline constexpr auto& getStaticAwardInfo = StaticDataManager::getGetOnlineAwardInfo;
void saveGameStartTime(std::int64_t seconds);  // the first one counts
inline constexpr auto& getGameStartTime =
    getValue<sections::loginRewards, &LoginRewardState::onlineSince>;
// The next gift comes at a time of the server; counting down began at one of the device.
void saveGameResetTime(std::int64_t serverMs, std::int64_t sinceSeconds);
inline constexpr auto& getGameResetTime =
    getValue<sections::loginRewards, &LoginRewardState::onlineUntil>;

void saveSevenDayLoadData(const Json& tls);  // three items a day
void saveSevenDayLoadStatus(const Json& sts);
void updateSevenDayStatus(std::size_t day);  // from 1; it is claimed
inline constexpr auto& getSevenDayLoadData =
    getValue<sections::loginRewards, &LoginRewardState::sevenDays>;
inline constexpr auto& saveSevenDayTodayRecieve =
    saveSentOrKeep<sections::loginRewards, &LoginRewardState::sevenDayCount>;
inline constexpr auto& getSevenDayHowMuchDay =
    getValue<sections::loginRewards, &LoginRewardState::sevenDayCount>;

inline constexpr auto& saveThirtyDaysData =
    saveSent<sections::loginRewards, &LoginRewardState::thirtyDays>;
inline constexpr auto& getThirtyDaysData =
    getValue<sections::loginRewards, &LoginRewardState::thirtyDays>;
const ThirtyDaysRecord* getThirtyDaysDataByDay(int day);
void saveThirtyDaysStatu(int day, int state);
inline constexpr auto& saveLimitedRewardList =
    saveSent<sections::loginRewards, &LoginRewardState::limited>;
inline constexpr auto& getLimitedRewardList =
    getValue<sections::loginRewards, &LoginRewardState::limited>;

inline constexpr auto& savaLoginRewardInfo =
    saveSent<sections::loginRewards, &LoginRewardState::sevenDayState>;
inline constexpr auto& getLoginRewardInfo =
    getValue<sections::loginRewards, &LoginRewardState::sevenDayState>;
inline constexpr auto& savaGetUserLoginRewardInfo =
    saveSent<sections::loginRewards, &LoginRewardState::thirtyDayState>;
inline constexpr auto& getGetUserLoginRewardInfo =
    getValue<sections::loginRewards, &LoginRewardState::thirtyDayState>;
inline constexpr auto& saveLimOnlineReward =
    saveSent<sections::loginRewards, &LoginRewardState::limitedState>;
inline constexpr auto& getLimOnlineReward =
    getValue<sections::loginRewards, &LoginRewardState::limitedState>;

}  // namespace DataManager
}  // namespace client
