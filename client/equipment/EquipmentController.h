#pragma once

#include "client/core/Controller.h"
#include "client/equipment/EquipInfoView.h"

namespace client {

// Owns the screens about equipment.
class EquipmentController : public Controller {
 public:
  void initListeners() override;

 private:
  void showInfo(const ShowEquipment& request);

  EquipInfoView info_;
};

}  // namespace client
