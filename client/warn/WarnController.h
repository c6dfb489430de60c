#pragma once

#include "client/events/Controller.h"
#include "client/warn/LatestNewsView.h"
#include "client/warn/WarnDialogs.h"

namespace client {

// Owns the dialogs that any feature opens by notification. One of each kind: a second notification
// refills the open one.
class WarnController : public Controller {
 public:
  void initListeners() override;

 private:
  void showHeroBagReminder();
  void showEquipBagReminder();

  WarnView warn_;
  ConsumeWarnView consume_;
  MessageTipView messageTip_;
  CommonTipsView commonTips_;
  ReminderWarnView reminder_;
  LatestNewsView news_;
};

}  // namespace client
