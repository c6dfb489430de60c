#pragma once

#include "client/events/MailEvents.h"
#include "client/layer/View.h"

namespace client {

// One mail of the game, with what it encloses.
class SystemMailView : public View {
 public:
  SystemMailView();
  void update(const MailRef& mail);
  void showGoods();

 private:
  MailRef mail_;
};

}  // namespace client
