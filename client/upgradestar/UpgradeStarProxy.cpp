#include "client/upgradestar/UpgradeStarProxy.h"

#include "client/events/ShowReward.h"
#include "client/events/UpgradeStarRequests.h"
#include "client/store/Heroes.h"
#include "client/store/Items.h"

namespace client {

UpgradeStarProxy::UpgradeStarProxy() {
  const auto raised = [](const ServerMessage& reply) -> std::optional<StarRaised> {
    if (!reply.succeeded()) return std::nullopt;
    auto answer = readRecord<StarRaised>(reply.dt);
    DataManager::replaceHero(answer.hero);
    if (answer.back) {
      DataManager::applyDrop(*answer.back);
      showReward(*answer.back);
    }
    return answer;
  };
  serve(Requests::UpgradeStarProxy_swallowHero, "Hero.eatHero", raised);
  serve(Requests::UpgradeStarProxy_swallowFragment, "Hero.eatFragment", raised);
  serve(Requests::UpgradeStarProxy_breakHero, "Hero.heroBreak", raised);
}

}  // namespace client
