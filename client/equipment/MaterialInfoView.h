#pragma once

#include "client/core/View.h"
#include "client/events/HeroEvents.h"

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
