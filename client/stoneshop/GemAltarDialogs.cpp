#include "client/stoneshop/GemAltarDialogs.h"

#include <fmt/format.h>

#include "client/components/ScrollGridView.h"
#include "client/store/Bag.h"

namespace client {

AutoSaleView::AutoSaleView()
    : View("StoneShopHelperView", "stoneshop.StoneShopHelperUI", ViewType::dialog) {
  manner_.popIn = true;
}

void AutoSaleView::initUI() {
  bindClose(panel().button("close_btn"));
  bindClose(panel().button("sure_btn"));
  const auto prices = DataManager::getAllLevelStoneSellPrice();
  for (std::size_t i = 0; i < DataManager::getStoneShopAutoList().size(); ++i) {
    const int level = static_cast<int>(i) + 1;
    panel().text(fmt::format("cost_{}", level), fmt::to_string(prices.at(i)));
    panel().button(fmt::format("icon_{}_btn", level)).onTap([i, level] {
      const bool on = DataManager::getStoneShopAutoList().at(i);
      dispatchEvent(Events::StoneShop_Controller_StoneShopHelperView_Setting, {level, !on});
    });
  }
}

void AutoSaleView::update() {
  int level = 0;
  for (const bool on : DataManager::getStoneShopAutoList())
    panel().node(fmt::format("tick_{}", ++level)).setVisible(on);
}

AltarRulesView::AltarRulesView()
    : View("StoneShopLawView", "stoneshop.StoneShopLawUI", ViewType::dialog) {
  manner_.popIn = true;
}

void AltarRulesView::initUI() { bindClose(panel().button("close_btn")); }

void AltarRulesView::update() {
  panel().list().fill(1, [](ScrollItem&) {});
}

SaleLogView::SaleLogView()
    : View("StoneShopRecordView", "stoneshop.StoneShopRecordUI", ViewType::dialog) {
  manner_.popIn = true;
}

void SaleLogView::initUI() { bindClose(panel().button("close_btn")); }

void SaleLogView::update(const std::vector<SoldGem>& log) {
  panel().node("null").setVisible(log.empty());
  panel().list().fill(log, [](ScrollItem& cell, const SoldGem& sold) {
    const auto* gem = DataManager::getStoneById(sold.gem);
    cell.text("content", fmt::format("卖出{}，获得{}金丹", gem ? gem->name : "", sold.pills));
  });
}

}  // namespace client
