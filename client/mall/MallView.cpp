#include "client/mall/MallView.h"

#include "client/core/Readable.h"
#include "client/events/RechargeEvents.h"
#include "client/store/Profile.h"

namespace client {
namespace {

constexpr Vec2 firstTab{104, 387}, nextTab{114, 0};

}  // namespace

MallView::MallView() : View("MallView", "mall.MallUI", ViewType::panel) {}

void MallView::initUI() {
  bindBack(panel().button("back_btn"));
  bindClose(panel().button("activity_secret_btn"), [] {
    dispatchEvent(Events::Recharge_Controller_RechargeView_Show, {.fromMarket = true});
  });
  tabs_ = panel().add<ToggleBarPanel>(numberedTabs("UIMall/bar_normal", "UIMall/bar_pressed", 2));
  tabs_->setName("tabs");
  tabs_->standAt(firstTab, nextTab);
  tabs_->onToggle([this](int tab) { choose(static_cast<MallTab>(tab)); });
}

void MallView::dispose() {
  market_.Close();
  mystery_.Close();
}

void MallView::update(const ShowMall& ask) {
  showMoney();
  tabs_->select(static_cast<int>(ask.tab));
}

// The mystery shop looks each time what it has.
void MallView::choose(MallTab tab) {
  View& chosen = tab == MallTab::goods ? static_cast<View&>(market_) : mystery_;
  chosen.ShowOn(panel());
  for (View* page : {static_cast<View*>(&market_), static_cast<View*>(&mystery_)})
    if (page->isShow()) page->panel().setVisible(page == &chosen);
  if (tab == MallTab::goods) {
    dispatchEvent(Events::Mall_Controller_MallView_RefreshMarketList);
  } else {
    mystery_.update();
  }
}

void MallView::showMoney() {
  panel().text("txt_gold", shortCount(DataManager::getUserInfoGold()));
  panel().text("txt_copper", shortCount(DataManager::getUserInfoSilver()));
}

void MallView::showGoods() {
  if (market_.isShow()) market_.update();
}

}  // namespace client
