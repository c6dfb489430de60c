#pragma once

#include <vector>

#include "client/layer/View.h"
#include "client/tables/Ids.h"

namespace client {

// Where a hero, a piece of equipment or a gem can be had, and the way there. A touch outside closes
// it.
class WhereToObtainView : public View {
 public:
  WhereToObtainView();
  void update(const ItemRef& item);
  void renew() { update(item_); }  // attempts may have been used up

 protected:
  void initUI() override;

 private:
  struct Way;
  static std::vector<const Way*> waysTo(const ItemRef& item);
  void showIcon(const ItemRef& item);
  void showWays(const std::vector<const Way*>& ways);
  void go(const Way& way);
  void showStages(const ItemRef& item);

  ItemRef item_;
};

}  // namespace client
