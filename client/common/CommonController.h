#pragma once

#include "client/events/CommonEvents.h"
#include "client/events/Controller.h"
#include "client/layer/View.h"

namespace client {

// A row of things that the player has received.
class BoxView : public View {
 public:
  BoxView();
  void update(const std::vector<ItemView>& items);

 protected:
  void initUI() override;
};

class CommonController : public Controller {
 public:
  void initListeners() override;

 private:
  BoxView box_;
};

}  // namespace client
