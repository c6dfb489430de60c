#include "client/fusion/GemFusionProxy.h"

#include "client/store/Bag.h"

namespace client {

std::optional<GemsFused> bookFusion(const ServerMessage& reply, const FuseGems& ask) {
  if (!reply.succeeded()) return std::nullopt;
  const auto answer = readRecord<GemsFused>(reply.dt);
  if (answer.result == GemsFused::Result::succeeded)
    DataManager::updateStoneNum(ask.gem, DataManager::Fusion::succeeded);
  if (answer.result == GemsFused::Result::failed && !ask.guarded)
    DataManager::updateStoneNum(ask.gem, DataManager::Fusion::failed);
  const auto* row = DataManager::getStoneById(ask.gem);
  if (ask.guarded && row)  // charms are used up either way
    DataManager::saveProtectNum(DataManager::getProtectNum() - row->protectNum);
  return answer;
}

}  // namespace client
