#include "client/equipment/EquipmentProxy.h"

#include "client/events/EquipmentRequests.h"
#include "client/store/Bag.h"
#include "client/store/Equipment.h"
#include "client/store/Heroes.h"

namespace client {
namespace {

using Store = void (*)(const ServerMessage&);

// Reads an answer once the store has taken what it brings; a refusal is no answer.
template <class Answer>
std::function<Agreed<Answer>(const ServerMessage&)> agreed(Store store) {
  return [store](const ServerMessage& reply) -> Agreed<Answer> {
    if (!reply.succeeded()) return std::nullopt;
    store(reply);
    return readRecord<Answer>(reply.dt);
  };
}

void storePieceAndWearer(const ServerMessage& reply) {
  DataManager::UpdateEquipmentAndHeroInfoAfterUpgrade(reply.dt);
}
void storeAdvance(const ServerMessage& reply) {
  storePieceAndWearer(reply);
  for (const UsedItem& item : readList<UsedItem>(engine::json::at(reply.dt, "tr")))
    DataManager::removeToolListAfterMerge(item.id, item.count);
}
void storeGem(const ServerMessage& reply, SocketChange change) {
  DataManager::updateStone(readRecord<GemChanged>(reply.dt).gem, change);
  DataManager::UpdateEquipment(engine::json::at(reply.dt, "eq"));
  DataManager::UpdateHeroInfo(engine::json::at(reply.dt, "hero"));
}

}  // namespace

EquipmentProxy::EquipmentProxy() {
  using namespace Requests;  // NOLINT(google-build-using-namespace)
  serve(EquipmentProxy_dress, "Equipment.dress", agreed<PieceDressed>([](const auto& reply) {
          DataManager::UpdateEquipmentInfoAfterDress(reply.dt);
        }));
  serve(EquipmentProxy_upgradePre, "Equipment.upgradePre");
  serve(EquipmentProxy_upgrade, "Equipment.upgrade", agreed<PieceRaised>(storePieceAndWearer));
  serve(EquipmentProxy_autoUpgrade, "Equipment.autoUpgrade",
        agreed<PieceRaised>(storePieceAndWearer));
  serve(EquipmentProxy_mergePre, "Equipment.mergePre");
  serve(EquipmentProxy_merge, "Equipment.merge", agreed<PieceRaised>(storeAdvance));
  serve(EquipmentProxy_addStone, "Stone.dressStone",
        agreed<GemChanged>([](const auto& reply) { storeGem(reply, SocketChange::set); }));
  serve(EquipmentProxy_removeStone, "Stone.undressStone",
        agreed<GemChanged>([](const auto& reply) { storeGem(reply, SocketChange::takenOut); }));
  serve(EquipmentProxy_refinePre, "Equipment.refinePre", agreed<PieceRefined>(storePieceAndWearer));
  serve(EquipmentProxy_refine, "Equipment.refine", agreed<PieceRefined>(storePieceAndWearer));
  serve(EquipmentProxy_refineSoulPre, "Equipment.refineSoulPre",
        agreed<SoulOffer>(storePieceAndWearer));
  serve(EquipmentProxy_refineSoul, "Equipment.refineSoul");
  takePush("Equipment.pushEquipList", &EquipmentProxy::pushEquip);
}

void EquipmentProxy::pushEquip(const ServerMessage& push) {
  DataManager::saveEquipmentList(engine::json::at(push.dt, "eqls"));
  dispatchEvent(Events::Equipment_Controller_EquipList_Changed);
}

}  // namespace client
