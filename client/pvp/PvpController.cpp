#include "client/pvp/PvpController.h"

namespace client {

void PvpController::initListeners() { opens(Events::Pvp_Controller_PvpView_Show, hall_); }

}  // namespace client
