#pragma once

#include "client/layer/View.h"

namespace client {

// What one may buy for ingots or copper; a page of the market.
class MallMarketView : public View {
 public:
  MallMarketView();
  void update();
};

}  // namespace client
