#include "client/mall/MallMarketView.h"

#include <fmt/format.h>

#include "client/components/ItemIcon.h"
#include "client/components/ScrollGridView.h"
#include "client/events/MallEvents.h"
#include "client/events/WarnEvents.h"
#include "client/layer/Entrances.h"
#include "client/store/Equipment.h"
#include "client/store/Heroes.h"
#include "client/store/Items.h"
#include "client/store/Profile.h"
#include "client/store/Shop.h"

namespace client {
namespace {

// The server may name another picture than the thing's own.
ItemView shown(const ProductRecord& good) {
  auto view = getToolsInfoByToolTypeAndId(good.item).value_or(ItemView{.ref = good.item});
  if (good.img) view.icon = good.smallIcon();
  return view;
}

void showGood(ScrollItem& cell, const ProductRecord& good) {
  cell.text("name", good.goodName);
  const auto icon = cell.add<ToolIcon>(shown(good));
  icon->setPosition(cell.node("icon").position());
  if (good.item.count > 1) icon->setToolNumText(good.item.count);
  if (good.item.type == ItemType::equipment) icon->setStar(icon->data().star);

  const bool reduced = good.isDiscounted();
  const bool ingots = good.moneyType == ProductRecord::Money::ingots;
  for (const char* name : {"discount", "percent", "line", "goodsprice"})
    cell.node(name).setVisible(reduced);
  const bool isFree = reduced && good.moneyNum == 0;
  cell.node("free").setVisible(isFree);
  if (isFree) cell.node("percent").setVisible(false);
  cell.node("vicon").setVisible(ingots);
  cell.node("silver").setVisible(!ingots);
  cell.text("percent", fmt::format("{:g}折", good.discounts / 10.));
  cell.text("goodsprice", std::to_string(good.moneyNum));
  cell.text("goodsdiscount", std::to_string(good.discountsNum()));
}

void openGood(const ProductRecord& good) {
  if (good.item.type == ItemType::hero && DataManager::isReachHeroBagLimit())
    return dispatchEvent(Events::Warn_Controller_HeroBagReminder_Show);
  if (good.item.type == ItemType::equipment && DataManager::isReachEquipBagLimit())
    return dispatchEvent(Events::Warn_Controller_EquipBagReminder_Show);
  dispatchEvent(Events::Mall_Controller_MallPopupView_Show, good.goodId);
}

}  // namespace

MallMarketView::MallMarketView() : View("MallMarketView", "mall.MallMarketUI", ViewType::none) {}

void MallMarketView::update() {
  const bool first = !panel().listIfMade();
  const int vip = DataManager::getVipLevel();
  std::vector<ProductRecord> goods;
  for (const ProductRecord* good : DataManager::getGoodListByVipLevel(vip))
    if (good->ovl <= vip) goods.push_back(*good);
  panel().list().fill(std::move(goods), showGood,
                      [](ScrollItem&, const ProductRecord& good, Vec2) { openGood(good); });
  if (first) listEntrance(panel());
}

}  // namespace client
