#pragma once

#include "client/events/RechargeEvents.h"
#include "client/layer/View.h"

namespace client {

// Ingots for real money, and how far it is to the next VIP level.
class RechargeView : public View {
 public:
  RechargeView();
  void comesFrom(const OpenRecharge& from) { from_ = from; }
  void update();
  void showVip();  // how far the player is

 protected:
  void initUI() override;

 private:
  void goBack();
  void openVip();

  OpenRecharge from_;
};

}  // namespace client
