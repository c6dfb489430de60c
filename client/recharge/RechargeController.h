#pragma once

#include "client/events/Controller.h"
#include "client/events/RechargeEvents.h"
#include "client/native/Jni.h"
#include "client/net/WebApi.h"
#include "client/recharge/RechargeView.h"

namespace client {

// Sells ingots for real money. The game's server takes the order and the partner's service the
// money; what was bought comes with the player's next profile, also when he has left the screen.
class RechargeController : public Controller {
 public:
  void initListeners() override;

 private:
  void showRechargeView(const OpenRecharge& from);
  void refresh();
  void buy(const GoldSetRecord& package);
  void startPay(const GoldSetRecord& package, const HttpData& answer);
  void endPay(const JniResult& result);

  RechargeView view_;
  bool paying_ = false;  // from the tap until the payment has ended, one way or another
};

}  // namespace client
