#include "client/store/Payments.h"

#include "client/store/Lists.h"
#include "client/store/PlayerState.h"

namespace client::DataManager {

PaymentState& sections::payments() { return current().payments; }

namespace {

PaymentState& payments() { return sections::payments(); }

// How often it was claimed, and whether it can be again.
void update(std::vector<OncePayRewardRecord>& rewards, const Json& sent) {
  const auto now = DataTranslator::tranOncePayRewards(sent);
  if (auto* reward = findBy(rewards, now.rewardId, &OncePayRewardRecord::rewardId)) {
    reward->times = now.times;
    reward->status = now.status;
  }
}

// What is in the last bag of the kind that has the value.
std::vector<ItemRef> giftOf(int type, int value, int StaticGiftbagRecord::*member) {
  GiftBagId bag;
  for (const auto* row : StaticDataManager::tables().giftBags.all(type))
    if (row->*member == value) bag = row->giftBagId;
  return StaticDataManager::getGiftbagItems(bag);
}

}  // namespace

std::vector<const GoldSetRecord*> getGoldSetList() {
  auto list = select(payments().packages, [](const auto&) { return true; });
  orderBy(list, &GoldSetRecord::money);
  return list;
}

void saveVipData(const Json& dt) {
  const int status = engine::json::small(dt, "st");
  switch (engine::json::small(dt, "tp")) {
    case StaticGiftbagRecord::vipDaily:
      payments().dailyGift = static_cast<VipGift>(status);
      break;
    case StaticGiftbagRecord::firstRecharge:
      payments().firstCharge = static_cast<FirstCharge>(status);
      break;
    default:
      break;
  }
}
void refreshVipData() {
  if (payments().dailyGift != VipGift::none) payments().dailyGift = VipGift::claimed;
}
bool isVipFirstChargeData() { return payments().firstCharge == FirstCharge::none; }
bool isGetVipFirstCharge() { return payments().firstCharge != FirstCharge::claimed; }
std::vector<ItemRef> getVipGiftByVipLevel(int vipLevel) {
  return giftOf(StaticGiftbagRecord::vipDaily, vipLevel, &StaticGiftbagRecord::vipLevel);
}
std::vector<ItemRef> getFirstGiftInfo() {
  return giftOf(StaticGiftbagRecord::firstRecharge, 0, &StaticGiftbagRecord::subType);
}

void setUserOncePayRewards(const Json& reward) { update(payments().once, reward); }
void setUserTotalPayRewards(const Json& reward) { update(payments().total, reward); }
std::vector<MergedPayRewardRecord> mergeOncePayAndTotalPayRewards() {
  std::vector<MergedPayRewardRecord> merged;
  if (auto gift = getFirstGiftInfo(); !gift.empty()) {
    merged.push_back({.first = true});
    merged.back().reward.giftList = std::move(gift);
  }
  for (const OncePayRewardRecord& reward : payments().total) merged.push_back({.reward = reward});
  return merged;
}
void setUserTotalDayPayRewards(const Json& reward) {
  const auto now = readRecord<TotalDayPayRewardRecord>(reward);
  if (auto* held = findBy(payments().totalDays, now.rewardId, &TotalDayPayRewardRecord::rewardId))
    held->st = now.st;
}

}  // namespace client::DataManager

namespace client {

void fields(Fields& field, GoldSetRecord& package) {
  field("gd", package.gold);
  field("ti", package.title);
  field("des", package.description);
  field("mo", package.money);
  field("id", package.id);
  field("isd", package.first);
}
void fields(Fields& field, OncePayRewardRecord& reward) {
  field("rid", reward.rewardId);
  field("pm", reward.payMoney);
  field("gid", reward.giftbagId);
  field("ts", reward.times);
  field("tlm", reward.timesLimit);
  field("st", reward.status, ClaimState::notYet);
  field("tls", reward.giftList);
  field("hpm", reward.money);
}
void fields(Fields& field, TotalDayPayRewardRecord& reward) {
  field("rid", reward.rewardId);
  field("st", reward.st, ClaimState::notYet);
  field("tls", reward.dropToolList);
  field("day", reward.day);
}

namespace DataTranslator {
std::vector<GoldSetRecord> tranGoldSetList(const Json& sent) {
  return readList<GoldSetRecord>(sent);
}
OncePayRewardRecord tranOncePayRewards(const Json& sent) {
  return readRecord<OncePayRewardRecord>(sent);
}
std::vector<OncePayRewardRecord> oncePayRewards(const Json& sent) {
  return readList<OncePayRewardRecord>(sent);
}
std::vector<TotalDayPayRewardRecord> tranTotalDayPayRewards(const Json& sent) {
  return readList<TotalDayPayRewardRecord>(sent);
}
}  // namespace DataTranslator

namespace DataManager {
void saveGoldSetList(const Json& sent) { Fields::read(sent, sections::payments().packages); }
const VipGift& getVipData() { return sections::payments().dailyGift; }
void saveVipFirstChargeData(FirstCharge value) {
  sections::payments().firstCharge = std::move(value);
}
const FirstCharge& getVipFirstChargeData() { return sections::payments().firstCharge; }
void saveUserOncePayRewards(const Json& sent) { Fields::read(sent, sections::payments().once); }
const std::vector<OncePayRewardRecord>& getUserOncePayRewards() {
  return sections::payments().once;
}
void saveUserTotalPayRewards(const Json& sent) { Fields::read(sent, sections::payments().total); }
const std::vector<OncePayRewardRecord>& getUserTotalPayRewards() {
  return sections::payments().total;
}
void saveUserTotalDayPayRewards(const Json& sent) {
  Fields::read(sent, sections::payments().totalDays);
}
const std::vector<TotalDayPayRewardRecord>& getUserTotalDayPayRewards() {
  return sections::payments().totalDays;
}
void saveMaxPayment(const Json& sent) { Fields::read(sent, sections::payments().most); }
const Json& getMaxPayment() { return sections::payments().most; }
}  // namespace DataManager

}  // namespace client
