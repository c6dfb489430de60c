#include "client/hero/HeroController.h"

#include "client/core/Toast.h"
#include "client/events/HeroRequests.h"

namespace client {

void HeroController::initListeners() {
  opens(Events::Hero_Controller_HeroListView_Show, list_);
  refreshes(Events::Hero_Controller_HeroListRefresh, list_);
  opens(Events::Hero_Controller_HeroInfoView_Show, info_);
  addEventListener(Events::Hero_Controller_HeroProxy_Advance, &HeroController::advance);
}

void HeroController::advance(const AdvanceHero& ask) {
  sendReq(Requests::HeroProxy_advance, ask, [this](const HeroAdvanced& answer) {
    constexpr int tooFewSouls = 2001;
    if (answer.code == tooFewSouls) return Tips("武魂数量不足");
    if (answer.code != DATA_SUCC || answer.step != AdvanceHero::Step::take) return;
    Tips("升级成功！");
    if (list_.isShow()) list_.update();
    if (info_.isShow()) info_.updateInfo(answer.now.userHeroId);
  });
}

}  // namespace client
