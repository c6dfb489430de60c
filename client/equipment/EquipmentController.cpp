#include "client/equipment/EquipmentController.h"

#include "client/events/EquipmentEvents.h"
#include "client/store/PlayerState.h"

namespace client {

void EquipmentController::initListeners() {
  addEventListener(Events::Equipment_Controller_EquipmentInfoView_Show,
                   &EquipmentController::showInfo);
  closes(Events::Equipment_Controller_EquipInfoView_Close, info_);
}

void EquipmentController::showInfo(const ShowEquipment& request) {
  if (DataManager::getFromId() == FromDailyTask::equipmentLevel) return;
  if (!EquipInfoView::pieceOf(request)) return;
  info_.Show();
  info_.update(request);
}

}  // namespace client
