#include "client/cornucopia/CornucopiaController.h"

#include "client/events/UserEvents.h"

namespace client {

void CornucopiaController::initListeners() {
  addEventListener(Events::Cornucopia_Controller_CornucopiaView_Show,
                   &CornucopiaController::showCornucopiaView);
  addEventListener(Events::Cornucopia_Controller_CornucopiaView_Exchange,
                   &CornucopiaController::openBowl);
  addEventListener(Events::Data_Ready, &CornucopiaController::loggedIn);
}

void CornucopiaController::showCornucopiaView() {
  view_.Show();
  sendReq(Requests::CornucopiaProxy_getExchangeTime, {}, [this](const std::optional<Bowls>& bowls) {
    if (bowls && view_.isShow()) view_.update(*bowls);
  });
}

// After a lost connection nobody knows what became of the last bowl.
void CornucopiaController::loggedIn() {
  if (view_.isShow()) showCornucopiaView();
}

void CornucopiaController::openBowl(const OpenBowl& ask) {
  sendReq(Requests::CornucopiaProxy_getExchangeNum, ask,
          [this, type = ask.type](const std::optional<BowlOpened>& opened) {
            if (opened && view_.isShow()) view_.updateData(type, *opened);
          });
}

}  // namespace client
