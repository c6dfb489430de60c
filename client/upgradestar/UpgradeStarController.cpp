#include "client/upgradestar/UpgradeStarController.h"

#include "client/components/Toast.h"
#include "client/events/HeroEvents.h"
#include "client/events/UserEvents.h"
#include "client/store/Bag.h"
#include "client/store/Heroes.h"

namespace client {

void UpgradeStarController::initListeners() {
  addEventListener(Events::UpgradeStar_Controller_UpgradeStarView_Show,
                   &UpgradeStarController::show);
  addEventListener(Events::UpgradeStar_Controller_UpgradeStarView_Swallow,
                   &UpgradeStarController::swallow);
  addEventListener(Events::UpgradeStar_Controller_UpgradeStarView_BreakHero,
                   &UpgradeStarController::breakThrough);
  refreshes(Events::Data_Ready, view_, &UpgradeStarView::renew);
}

void UpgradeStarController::show(const WireId& hero) {
  if (DataManager::getFightHerosCount() == 0) return Tips("没有上阵英雄");
  view_.Show();
  view_.update(hero);
}

void UpgradeStarController::swallow(const RaiseStar& ask) {
  const auto done = [this, ask](const std::optional<StarRaised>& answer) {
    if (!answer) return;
    Tips("恭喜吞噬成功");
    used(ask);
  };
  if (ask.heroes.empty()) {
    sendReq(Requests::UpgradeStarProxy_swallowFragment, {ask.hero, ask.fragments}, done);
  } else {
    sendReq(Requests::UpgradeStarProxy_swallowHero, {ask.hero, ask.heroes}, done);
  }
}

void UpgradeStarController::breakThrough(const RaiseStar& ask) {
  sendReq(Requests::UpgradeStarProxy_breakHero, {ask.hero, ask.heroes},
          [this, ask](const std::optional<StarRaised>& answer) {
            if (!answer) return;
            used(ask);
            dispatchEvent(Events::Hero_Controller_UpdateHeroEmbattleCenter);
          });
}

// What was used up leaves the store, and whoever shows heroes is told.
void UpgradeStarController::used(const RaiseStar& ask) {
  for (const WireId& hero : ask.heroes) DataManager::RemoveHeroById(hero);
  for (const int stack : ask.fragments) DataManager::removeFragment(stack);
  if (view_.isShow()) view_.renew();
  dispatchEvent(Events::Hero_Controller_HeroListRefresh);
  dispatchEvent(Events::Hero_Controller_HeroEmbattleView_Update);
}

}  // namespace client
