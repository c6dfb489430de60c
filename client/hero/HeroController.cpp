#include "client/hero/HeroController.h"

#include "client/store/PlayerState.h"

namespace client {

void HeroController::initListeners() {
  opens(Events::Hero_Controller_HeroListView_Show, list_);
  refreshes(Events::Hero_Controller_HeroListRefresh, list_);
  opens(Events::Hero_Controller_HeroInfoView_Show, info_);
  formation_.initListeners();
  growth_.initListeners();
}

void HeroController::refresh(const WireId& id) {
  const HeroRecord* hero = DataManager::getHeroById(id);
  if (!hero) return;
  const int place = hero->pos;
  if (list_.isShow()) list_.update();
  if (info_.isShow()) info_.updateInfo(id);
  dispatchEvent(Events::Hero_Controller_HeroEmbattleView_Update, place);
}

}  // namespace client
