#pragma once

#include <memory>

#include "client/components/Tabs.h"
#include "client/events/MallEvents.h"
#include "client/mall/MallMarketView.h"
#include "client/mall/MysteryShopView.h"

namespace client {

// The market with its pages, and how much money one has. A page is built when it is first chosen.
class MallView : public View {
 public:
  MallView();
  void update(const ShowMall& ask);
  void showMoney();
  void showGoods();  // they have come

 protected:
  void initUI() override;
  void dispose() override;

 private:
  void choose(MallTab tab);

  std::shared_ptr<ToggleBarPanel> tabs_;
  MallMarketView market_;
  MysteryShopView mystery_;
};

}  // namespace client
