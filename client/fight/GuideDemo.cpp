#include "client/events/FightEvents.h"
#include "client/fight/FightLogic.h"
#include "client/tables/FightData.h"

namespace client {

void playGuideDemo(Node& layer, std::function<void()> ended) {
  const auto fight = std::make_shared<std::weak_ptr<FightLogic>>();
  const auto over = [fight, ended = std::move(ended)] {
    const auto shown = fight->lock();
    if (shown) shown->remove();  // what it has loaded goes first
    if (ended) ended();
  };
  *fight = layer.add<FightLogic>(FightLogic::Host{
      .controls = FightStateView::Controls::none, .doors = false, .fightOver = over});
  fight->lock()->startFight({.reportData = DataManager::getDemoFightReport().value_or(""),
                             .forcesId = ForcesStory::getGuideForces(),
                             .defUsername = "项羽",
                             .atkUsername = "吕布"});
}

}  // namespace client
