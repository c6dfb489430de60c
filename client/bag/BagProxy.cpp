#include "client/bag/BagProxy.h"

#include "client/events/BagRequests.h"
#include "client/store/Bag.h"
#include "client/store/Equipment.h"
#include "client/store/Items.h"

namespace client {
namespace {

Gained gain(const Drop& drop) {
  DataManager::applyDrop(drop);
  return drop;
}

Gained opened(const ServerMessage& reply) {
  if (!reply.succeeded()) return std::nullopt;
  const auto answer = readRecord<ItemUsed>(reply.dt);
  DataManager::insertToolById(answer.item, -1);
  gain(answer.drop);
  DataManager::takeAway(engine::json::at(reply.dt, "ldr"), "cnt");
  return answer.drop;
}

Gained sold(const ServerMessage& reply) {
  if (!reply.succeeded()) return std::nullopt;
  DataManager::removeEquipmentSellListAfterSell(reply.dt);
  return gain(readRecord<PiecesSold>(reply.dt).drop);
}

Gained merged(const ServerMessage& reply) {
  if (!reply.succeeded()) return std::nullopt;
  return gain(readRecord<FragmentsMerged>(reply.dt).drop);
}

}  // namespace

BagProxy::BagProxy() {
  serve(Requests::BagProxy_openGiftBox, "Tool.openGiftBox", opened);
  serve(Requests::BagProxy_sell, "Equipment.sell", sold);
  serve(Requests::BagProxy_mergeFragment, "Hero.merge", merged);
  serve(Requests::BagProxy_sellStone, "Stone.sellStone",
        [](const ServerMessage& reply) -> std::optional<GemsSold> {
          if (!reply.succeeded()) return std::nullopt;
          const auto answer = readRecord<GemsSold>(reply.dt);
          book(reply, {{ItemType::pills, 0, answer.pills}});
          return answer;
        });
  serve(Requests::BagProxy_userCard, "Tool.useCard");
}

}  // namespace client
