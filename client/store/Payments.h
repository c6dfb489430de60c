#pragma once

#include <string>
#include <vector>

#include "client/store/Festivities.h"
#include "client/store/Record.h"

// Recharging, and the gifts that come with it.
namespace client {

struct GoldSetRecord {
  static constexpr int monthCard = 25;  // in yuan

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

namespace DataTranslator {
std::vector<GoldSetRecord> tranGoldSetList(const Json& sent);
OncePayRewardRecord tranOncePayRewards(const Json& sent);
std::vector<OncePayRewardRecord> oncePayRewards(const Json& sent);
std::vector<TotalDayPayRewardRecord> tranTotalDayPayRewards(const Json& sent);
}  // namespace DataTranslator

namespace DataManager {

namespace sections {
PaymentState& payments();
}

void saveGoldSetList(const Json& sent);
std::vector<const GoldSetRecord*> getGoldSetList();  // the cheapest first

void saveVipData(const Json& dt);  // of either gift
const VipGift& getVipData();
void refreshVipData();  // today's gift is claimed
void saveVipFirstChargeData(FirstCharge value);
const FirstCharge& getVipFirstChargeData();
bool isVipFirstChargeData();  // the player has never recharged
bool isGetVipFirstCharge();   // the gift for it is still to be had
std::vector<ItemRef> getVipGiftByVipLevel(int vipLevel);
std::vector<ItemRef> getFirstGiftInfo();

void saveUserOncePayRewards(const Json& sent);
void setUserOncePayRewards(const Json& reward);
const std::vector<OncePayRewardRecord>& getUserOncePayRewards();
void saveUserTotalPayRewards(const Json& sent);
void setUserTotalPayRewards(const Json& reward);
const std::vector<OncePayRewardRecord>& getUserTotalPayRewards();
std::vector<MergedPayRewardRecord> mergeOncePayAndTotalPayRewards();
void saveUserTotalDayPayRewards(const Json& sent);
void setUserTotalDayPayRewards(const Json& reward);
const std::vector<TotalDayPayRewardRecord>& getUserTotalDayPayRewards();
void saveMaxPayment(const Json& sent);
const Json& getMaxPayment();

}  // namespace DataManager
}  // namespace client
