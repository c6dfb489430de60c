#pragma once

#include "client/events/Controller.h"
#include "client/net/Proxy.h"
#include "client/stoneshop/GemAltarDialogs.h"
#include "client/stoneshop/GemAltarView.h"

namespace client {

class StoneShopController : public Controller {
 public:
  void initListeners() override;

 private:
  void show();
  void loggedIn();
  void pray(const PrayAt& ask);
  void take(const AltarGem& gem);
  void takeAll();
  void buyStep();
  void setAutoSale(const SellAtOnce& wish);
  void taken(const std::vector<AltarGem>& gems);

  GemAltarView altar_;
  AutoSaleView autoSale_;
  AltarRulesView rules_;
  SaleLogView log_;
};

class StoneShopProxy : public Proxy {
 public:
  StoneShopProxy();
};

}  // namespace client
