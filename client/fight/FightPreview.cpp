#include "client/fight/FightPreview.h"

#include "client/components/Toast.h"
#include "client/core/Sound.h"
#include "client/fight/FightLogic.h"
#include "client/layer/ViewManager.h"

namespace client {

void FightPreview::onEnter() {
  if (std::exchange(entered_, true)) return;
  const auto fight = add<FightLogic>(FightLogic::Host{.controls = FightStateView::Controls::preview,
                                                      .fightOver = [] { Tips("播放结束"); }});
  views().initScene(*this);  // for the doors, which close above the fight
  views().removeRollLayer();
  playSoundEffect("fight_go_in");
  fight->startFight({.reportData = DataManager::getTestFightReport().value_or("")});
}

}  // namespace client
