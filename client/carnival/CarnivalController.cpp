#include "client/carnival/CarnivalController.h"

#include <utility>

#include "client/events/CarnivalRequests.h"
#include "client/events/CommonEvents.h"

namespace client {

void CarnivalController::initListeners() {
  opens(Events::Carnival_Controller_CarnivalView_Show, gifts_);
  refreshes(Events::Carnival_Controller_CarnivalView_Update, gifts_);
  addEventListener(Events::Carnival_Controller_CarnivalView_GetGift, &CarnivalController::claim);
  addEventListener(Events::Carnival_Controller_FormView_Show, &CarnivalController::askContact);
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

void CarnivalController::askContact(const AskContact& ask) {
  form_.Show();
  afterForm_ = ask.then;
}

// The form stays until the server has taken what it holds.
void CarnivalController::upload(const Contact& contact) {
  sendReq(Requests::CarnivalProxy_upLoad, contact, [this](const bool& saved) {
    if (!saved) return;
    form_.Close();
    if (const auto then = std::exchange(afterForm_, nullptr)) then();
  });
}

}  // namespace client
