#pragma once

#include "client/layer/View.h"
#include "client/store/PointsMode.h"

namespace client {

class PointsRulesView : public View {
 public:
  PointsRulesView();
  void update();
};

// What rounds and weeks have brought, to be claimed.
class PointsPacksView : public View {
 public:
  PointsPacksView();
  void update();

 protected:
  void initUI() override;
};

// What is in one of them.
class PackContentsView : public View {
 public:
  PackContentsView();
  void update(const ThousandAwardRecord& pack);
};

}  // namespace client
