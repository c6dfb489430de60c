#include "client/battle/Stamina.h"

#include "client/events/UserEvents.h"
#include "client/events/WarnEvents.h"

namespace client {

void offerStamina() {
  dispatchEvent(Events::Warn_Controller_CommonTipsView_Show,
                {.viewType = CommonTipsRecord::ViewType::cost,
                 .labelString = "当前体力不足!" + powerOffer(),
                 .leftBtnEvents = Events::User_Controller_UserProxy_resumePower});
}

}  // namespace client
