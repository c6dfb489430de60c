#pragma once

#include <string>
#include <vector>

#include "client/store/Events.h"
#include "client/store/Sections.h"

// Recharging, and the gifts that come with it.
namespace client {

struct GoldSetRecord {
  int gold = 0;
  std::string title;
  std::string description;
  int money = 0;  // in yuan
  int id = 0;
  bool first = false;  // doubled the first time
};
void fields(Fields& field, GoldSetRecord& package);

// A reward for one recharge, or for all of them together.
struct OncePayRewardRecord {
  int rewardId = 0;
  int payMoney = 0;
  GiftBagId giftbagId;
  int times = 0;
  int timesLimit = 0;
  ClaimState status = ClaimState::notYet;
  std::vector<ItemRef> giftList;
  int money = 0;  // recharged so far
};
void fields(Fields& field, OncePayRewardRecord& reward);

// A reward for recharging on so many days.
struct TotalDayPayRewardRecord {
  int rewardId = 0;
  ClaimState st = ClaimState::notYet;
  std::vector<ItemRef> dropToolList;
  int day = 0;
};
void fields(Fields& field, TotalDayPayRewardRecord& reward);

// The gift for the first recharge and the rewards for all together, in one list.
struct MergedPayRewardRecord {
  bool first = false;
  OncePayRewardRecord reward;
};

enum class VipGift { none = 0, claimable = 1, claimed = 2, noVip = 3, neverRecharged = 4 };
enum class FirstCharge { unknown = -1, none = 0, charged = 1, claimed = 2 };

struct PaymentState {
  std::vector<GoldSetRecord> packages;
  VipGift dailyGift = VipGift::none;
  FirstCharge firstCharge = FirstCharge::unknown;
  std::vector<OncePayRewardRecord> once;
  std::vector<OncePayRewardRecord> total;
  std::vector<TotalDayPayRewardRecord> totalDays;
  Json most;  // the reward for the largest recharge, as sent
};

namespace DataTranslater {
inline constexpr auto& tranGoldSetList = readList<GoldSetRecord>;
inline constexpr auto& tranOncePayRewards = readRecord<OncePayRewardRecord>;
inline constexpr auto& oncePayRewards = readList<OncePayRewardRecord>;
inline constexpr auto& tranTotalDayPayRewards = readList<TotalDayPayRewardRecord>;
}  // namespace DataTranslater

namespace DataManager {

namespace sections {
PaymentState& payments();
}

inline constexpr auto& saveGoldSetList = saveSent<sections::payments, &PaymentState::packages>;
std::vector<const GoldSetRecord*> getGoldSetList();  // the cheapest first

void saveVipData(const Json& dt);  // of either gift
inline constexpr auto& getVipData = getValue<sections::payments, &PaymentState::dailyGift>;
void refreshVipData();  // today's gift is claimed
inline constexpr auto& saveVipFirstChargeData =
    saveValue<sections::payments, &PaymentState::firstCharge>;
inline constexpr auto& getVipFirstChargeData =
    getValue<sections::payments, &PaymentState::firstCharge>;
bool isVipFirstChargeData();  // the player has never recharged
bool isGetVipFirstCharge();   // the gift for it is still to be had
std::vector<ItemRef> getVipGiftByVipLevel(int vipLevel);
std::vector<ItemRef> getFirstGiftInfo();

inline constexpr auto& saveUserOncePayRewards = saveSent<sections::payments, &PaymentState::once>;
void setUserOncePayRewards(const Json& reward);
inline constexpr auto& getUserOncePayRewards = getValue<sections::payments, &PaymentState::once>;
inline constexpr auto& saveUserTotalPayRewards = saveSent<sections::payments, &PaymentState::total>;
void setUserTotalPayRewards(const Json& reward);
inline constexpr auto& getUserTotalPayRewards = getValue<sections::payments, &PaymentState::total>;
std::vector<MergedPayRewardRecord> mergeOncePayAndTotalPayRewards();
inline constexpr auto& saveUserTotalDayPayRewards =
    saveSent<sections::payments, &PaymentState::totalDays>;
void setUserTotalDayPayRewards(const Json& reward);
inline constexpr auto& getUserTotalDayPayRewards =
    getValue<sections::payments, &PaymentState::totalDays>;
inline constexpr auto& saveMaxPayment = saveSent<sections::payments, &PaymentState::most>;
inline constexpr auto& getMaxPayment = getValue<sections::payments, &PaymentState::most>;

}  // namespace DataManager
}  // namespace client
