#pragma once

#include "client/core/Controller.h"
#include "client/events/MallEvents.h"
#include "client/mall/MallPopupView.h"

namespace client {

// The only road into the shop, for its own screens and for all others.
class MallController : public Controller {
 public:
  void initListeners() override;

 private:
  void showMallPopupView(const int& good);
  void openPopup(int good);
  void buyGoods(const BuyGoods& ask);

  MallPopupView popup_;
  int listedOn_ = 0;  // the day of the month: limits begin anew at midnight
};

}  // namespace client
