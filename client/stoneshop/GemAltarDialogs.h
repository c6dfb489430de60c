#pragma once

#include <vector>

#include "client/events/StoneShopEvents.h"
#include "client/layer/View.h"

namespace client {

// Gems of which levels the altar sells as soon as they come, and for how much.
class AutoSaleView : public View {
 public:
  AutoSaleView();
  void update();

 protected:
  void initUI() override;
};

class AltarRulesView : public View {
 public:
  AltarRulesView();
  void update();

 protected:
  void initUI() override;
};

// The gems that were sold when they came, the latest first.
class SaleLogView : public View {
 public:
  SaleLogView();
  void update(const std::vector<SoldGem>& log);

 protected:
  void initUI() override;
};

}  // namespace client
