#include "client/carnival/CarnivalController.h"

#include "client/events/CarnivalRequests.h"
#include "client/events/CommonEvents.h"

namespace client {

void CarnivalController::initListeners() {
  opens(Events::Carnival_Controller_CarnivalView_Show, gifts_);
  refreshes(Events::Carnival_Controller_CarnivalView_Update, gifts_);
  addEventListener(Events::Carnival_Controller_CarnivalView_GetGift, &CarnivalController::claim);
  opens(Events::Carnival_Controller_FormView_Show, form_);
  addEventListener(Events::Carnival_Controller_UploadInfo, &CarnivalController::upload);
}

void CarnivalController::claim(const ClaimLevelGift& ask) {
  sendReq(Requests::CarnivalProxy_getGift, ask, [this](const std::optional<Drop>& drop) {
    if (!drop) return;
    dispatchEvent(Events::Common_Controller_BoxView_Show,
                  DataManager::TransGiftList(itemsOf(*drop)));
    if (gifts_.isShow()) gifts_.update();
  });
}

// The form stays until the server has taken what it holds.
void CarnivalController::upload(const Contact& contact) {
  sendReq(Requests::CarnivalProxy_upLoad, contact, [this](const bool& saved) {
    if (saved) form_.Close();
  });
}

}  // namespace client
