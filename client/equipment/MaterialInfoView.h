#pragma once

#include "client/events/HeroEvents.h"
#include "client/layer/View.h"

namespace client {

// A material that pieces need, with the stages that drop it.
class MaterialInfoView : public View {
 public:
  MaterialInfoView();
  void update(const ShowDropPlaces& material);

 protected:
  void initUI() override;
};

}  // namespace client
