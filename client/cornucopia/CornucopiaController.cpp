/*
 * Connects the bowls' events to the view and the server. Showing the view also asks for the bowls,
 * and a tap that the view passes on as an event becomes a request; both answers go back to the
 * view.
 */
#include "client/cornucopia/CornucopiaController.h"

#include "client/events/HomeEvents.h"

namespace client {

void CornucopiaController::initListeners() {
  addEventListener(Events::Cornucopia_Controller_CornucopiaView_Show,
                   &CornucopiaController::showCornucopiaView);
  addEventListener(Events::Cornucopia_Controller_CornucopiaView_Exchange,
                   &CornucopiaController::openBowl);
  keepsCurrent(view_, &CornucopiaController::showCornucopiaView);
  refreshes(Events::Home_Controller_HomeView_Update, view_, &CornucopiaView::showMoney);
}

void CornucopiaController::showCornucopiaView() {
  view_.Show();
  sendReq(Requests::CornucopiaProxy_getExchangeTime, {}, [this](const std::optional<Bowls>& bowls) {
    // The view may have closed meanwhile, and updating it would build its panel again.
    if (bowls && view_.isShow()) view_.update(*bowls);
  });
}

void CornucopiaController::openBowl(const OpenBowl& ask) {
  // The bowl's type is copied, as `ask` is only a reference and the answer comes later.
  sendReq(Requests::CornucopiaProxy_getExchangeNum, ask,
          [this, type = ask.type](const std::optional<BowlOpened>& opened) {
            if (opened && view_.isShow()) view_.updateData(type, *opened);
          });
}

}  // namespace client
