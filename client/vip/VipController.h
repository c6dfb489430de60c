#pragma once

#include "client/events/Controller.h"
#include "client/vip/VipView.h"

namespace client {

class VipController : public Controller {
 public:
  void initListeners() override;

 private:
  void showVipView();
  void refreshGift();
  void receiveGift();

  VipView view_;
};

}  // namespace client
