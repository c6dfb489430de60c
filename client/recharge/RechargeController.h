#pragma once

#include <memory>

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
  void load();
  void refresh();
  void buy(const GoldSetRecord& package);
  using Purchase = std::shared_ptr<const GoldSetRecord>;
  void startPay(const Purchase& purchase, const HttpData& answer);
  void endPay(const JniResult& result);

  RechargeView view_;
  // The one under way. Whoever may still answer holds it: it ends with the last of them.
  std::weak_ptr<const GoldSetRecord> purchase_;
};

}  // namespace client
