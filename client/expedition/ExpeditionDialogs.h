#pragma once

#include "client/events/ExpeditionEvents.h"
#include "client/layer/View.h"

namespace client {

class ExpeditionRulesView : public View {
 public:
  ExpeditionRulesView();

 protected:
  void initUI() override;
};

// What the box of a camp holds, and how it is opened.
class CampBoxView : public View {
 public:
  CampBoxView();
  void update(const ShowCampBox& box);

 protected:
  void initUI() override;

 private:
  void showContent(const ShowCampBox& box);
};

}  // namespace client
