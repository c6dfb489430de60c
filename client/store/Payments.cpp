#include "client/store/Payments.h"

#include "client/store/Lists.h"
#include "client/store/PlayerState.h"

namespace client::DataManager {
namespace {

PaymentState& payments() {
  return current().payments;
}

void update(std::vector<OncePayRewardRecord>& rewards, const Json& sent) {
  const int id = engine::json::small(sent, "rid");
  if (auto* reward = findBy(rewards, id, &OncePayRewardRecord::rewardId)) {
    reward->times = engine::json::small(sent, "ts");
    reward->status = static_cast<ClaimState>(engine::json::small(sent, "st"));
  }
}

}  // namespace

const PaymentState& getPayments() {
  return payments();
}
void saveGoldSetList(const Json& gss) {
  payments().packages = readList<GoldSetRecord>(gss);
}
std::vector<const GoldSetRecord*> getGoldSetList() {
  auto list = select(payments().packages, [](const auto&) { return true; });
  sortBy(list, [](const GoldSetRecord& package) { return package.money; });
  return list;
}
void saveVipData(const Json& dt) {
  if (engine::json::whole(dt, "tp") == 1)
    payments().dailyGift = static_cast<VipGift>(engine::json::small(dt, "st"));
}
void refreshVipData() {
  payments().dailyGift = VipGift::claimed;
}
void saveVipFirstChargeData(FirstCharge status) {
  payments().firstCharge = status;
}
std::vector<ItemRef> getVipGiftByVipLevel(int vipLevel) {
  const auto* bag = StaticDataManager::getVipGiftbag(vipLevel);
  return bag ? StaticDataManager::getGiftbagItems(bag->giftBagId) : std::vector<ItemRef>();
}
std::vector<ItemRef> getFirstGiftInfo() {
  for (const auto* bag :
       StaticDataManager::tables().giftBags.all(StaticGiftbagRecord::firstRecharge))
    if (bag->subType == 0) return StaticDataManager::getGiftbagItems(bag->giftBagId);
  return {};
}

void saveUserOncePayRewards(const Json& uprl) {
  payments().once = readList<OncePayRewardRecord>(uprl);
}
void setUserOncePayRewards(const Json& reward) {
  update(payments().once, reward);
}
void saveUserTotalPayRewards(const Json& uprl) {
  payments().total = readList<OncePayRewardRecord>(uprl);
}
void setUserTotalPayRewards(const Json& reward) {
  update(payments().total, reward);
}

}  // namespace client::DataManager
