#include "client/common/CommonController.h"

#include "client/events/CommonEvents.h"

namespace client {

void CommonController::initListeners() { opens(Events::Common_Controller_BoxView_Show, box_); }

}  // namespace client
