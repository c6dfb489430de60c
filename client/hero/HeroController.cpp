#include "client/hero/HeroController.h"

#include "client/core/Toast.h"
#include "client/events/HeroRequests.h"

namespace client {

void HeroController::initListeners() {
  addEventListener(Events::Hero_Controller_HeroListView_Show, &HeroController::showHeroList);
  addEventListener(Events::Hero_Controller_HeroListRefresh, &HeroController::refreshHeroList);
  addEventListener(Events::Hero_Controller_HeroInfoView_Show, &HeroController::showHeroInfo);
  addEventListener(Events::Hero_Controller_HeroProxy_Advance, &HeroController::advance);
}

void HeroController::showHeroList() {
  list_.update();
  list_.Show();
}
void HeroController::refreshHeroList() {
  if (list_.isShow()) list_.update();
}

void HeroController::showHeroInfo(const ShowHeroInfo& request) {
  info_.Show();
  info_.update(request);
}

void HeroController::advance(const AdvanceHero& ask) {
  sendReq(Requests::HeroProxy_advance, ask, [this](const HeroAdvanced& answer) {
    constexpr int tooFewSouls = 2001;
    if (answer.code == tooFewSouls) return Tips("武魂数量不足");
    if (answer.code != DATA_SUCC || answer.step != AdvanceHero::Step::take) return;
    Tips("升级成功！");
    refresh(answer.now.userHeroId);
  });
}

void HeroController::refresh(const WireId& hero) {
  refreshHeroList();
  if (info_.isShow()) info_.updateInfo(hero);
}

}  // namespace client
