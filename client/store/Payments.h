#pragma once

#include <map>
#include <optional>
#include <string>
#include <vector>

#include "client/store/Events.h"
#include "client/store/Record.h"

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
template <class Visitor>
void fields(Visitor& field, GoldSetRecord& package) {
  field("gd", package.gold);
  field("ti", package.title);
  field("des", package.description);
  field("mo", package.money);
  field("id", package.id);
  field("isd", package.first);
}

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
template <class Visitor>
void fields(Visitor& field, OncePayRewardRecord& reward) {
  field("rid", reward.rewardId);
  field("pm", reward.payMoney);
  field("gid", reward.giftbagId);
  field("ts", reward.times);
  field("tlm", reward.timesLimit);
  field("st", reward.status, ClaimState::notYet);
  field("tls", reward.giftList);
  field("hpm", reward.money);
}

enum class VipGift { none = 0, claimable = 1, claimed = 2, noVip = 3, neverRecharged = 4 };
enum class FirstCharge { unknown = -1, none = 0, charged = 1, claimed = 2 };

struct PaymentState {
  std::vector<GoldSetRecord> packages;
  VipGift dailyGift = VipGift::none;
  FirstCharge firstCharge = FirstCharge::unknown;
  std::vector<OncePayRewardRecord> once;
  std::vector<OncePayRewardRecord> total;
};

namespace DataManager {

const PaymentState& getPayments();
void saveGoldSetList(const Json& gss);
std::vector<const GoldSetRecord*> getGoldSetList();  // the cheapest first
void saveVipData(const Json& dt);
void refreshVipData();  // today's gift is claimed
void saveVipFirstChargeData(FirstCharge status);
std::vector<ItemRef> getVipGiftByVipLevel(int vipLevel);
std::vector<ItemRef> getFirstGiftInfo();

void saveUserOncePayRewards(const Json& uprl);
void setUserOncePayRewards(const Json& reward);
void saveUserTotalPayRewards(const Json& uprl);
void setUserTotalPayRewards(const Json& reward);

}  // namespace DataManager
}  // namespace client
