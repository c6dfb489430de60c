#include "client/mall/MallPopupView.h"

#include <fmt/format.h>

#include <algorithm>
#include <limits>

#include "client/components/ItemIcon.h"
#include "client/components/Toast.h"
#include "client/events/MallEvents.h"
#include "client/store/Equipment.h"
#include "client/store/Heroes.h"
#include "client/store/Profile.h"
#include "client/store/Shop.h"

namespace client {
namespace {

using Money = ProductRecord::Money;

constexpr Vec2 iconPlace{248, 306};
constexpr Color enough{72, 47, 0}, tooLittle{184, 40, 28};

std::int64_t purse(Money money) {
  return money == Money::ingots ? DataManager::getUserInfoGold() : DataManager::getUserInfoSilver();
}

// Some servers tell that a good is more room for a bag by its number alone.
ItemType kindOf(const ItemRef& item) {
  for (const ItemType bag : {ItemType::heroBag, ItemType::equipmentBag})
    if (item.id == static_cast<int>(bag)) return bag;
  return item.type;
}

// How many more fit into the bag for which the good is meant.
int room(const ItemRef& item) {
  const int most = DataManager::getMaxBagNum();
  switch (kindOf(item)) {
    case ItemType::heroBag:
      return (most - DataManager::getHeroBagLimit()) / placesInOne;
    case ItemType::equipmentBag:
      return (most - DataManager::getEquipBagLimit()) / placesInOne;
    case ItemType::hero:
      return DataManager::getHeroBagLimit() - DataManager::getHeroBagNum();
    case ItemType::equipment:
      return DataManager::getEquipBagLimit() - DataManager::getEquipBagNum();
    default:
      return std::numeric_limits<int>::max();
  }
}

}  // namespace

int MallPopupView::buyMaxNum(const ProductRecord& good) {
  if (good.needVipLevel > DataManager::getVipLevel()) return 0;
  std::int64_t most = room(good.item);
  if (const int price = good.discountsNum(); price > 0)
    most = std::min(most, purse(good.moneyType) / price);
  for (const int left : {good.dailyRemainder, good.totalRemainder})
    if (left >= 0) most = std::min<std::int64_t>(most, left);
  return static_cast<int>(std::max<std::int64_t>(0, most));
}

MallPopupView::MallPopupView() : View("MallPopupView", "mall.MallPopupUI", ViewType::dialog) {
  manner_.popIn = true;
}

void MallPopupView::initUI() {
  bindClose(panel().button("close_btn"));
  struct Step {
    const char* button;
    int by;
  };
  for (const Step& step : {Step{"minus_ten_btn", -10},
                           {"minus_one_btn", -1},
                           {"plus_one_btn", 1},
                           {"plus_ten_btn", 10}})
    panel().button(step.button).onTap([this, by = step.by] { choose(count_ + by); });
  panel().button("sure_btn").onTap([this] { buy(); });
}

void MallPopupView::update(int good) {
  const ProductRecord* known = DataManager::getGoodsInfoById(good);
  if (!known) return Close();
  good_ = *known;
  most_ = buyMaxNum(good_);
  const auto icon = std::make_shared<GameIcon>(good_.item);
  icon->setPosition(iconPlace);
  panel().setChild("icon", icon, 1);
  panel().text("goodname", good_.goodName);
  panel().text("detail", good_.goodDesc);
  panel().node("vicon").setVisible(good_.moneyType == Money::ingots);
  panel().node("silver").setVisible(good_.moneyType == Money::copper);
  choose(1);
}

void MallPopupView::choose(int count) {
  count_ = std::clamp(count, 1, std::max(1, most_));
  const std::int64_t price = std::int64_t{good_.discountsNum()} * count_;
  panel().text("buynum", std::to_string(count_));
  panel().text("price", std::to_string(price));
  panel().textColor("price", price > purse(good_.moneyType) ? tooLittle : enough);
}

void MallPopupView::buy() {
  if (good_.needVipLevel > DataManager::getVipLevel())
    return Tips(fmt::format("需要VIP{}才能购买", good_.needVipLevel));
  const BuyGoods ask{good_.goodId, count_, good_.discounts};
  Close();
  dispatchEvent(Events::Mall_Controller_MallProxy_Goods, ask);
}

}  // namespace client
