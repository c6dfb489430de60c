#include "client/events/Facade.h"
#include "client/stoneshop/StoneShopController.h"
#include "client/store/Bag.h"

namespace client {

StoneShopProxy::StoneShopProxy() {
  using namespace Requests;  // NOLINT(google-build-using-namespace)
  serve(StoneShopProxy_show, "Gem.show", [](const ServerMessage& reply) -> std::optional<GemAltar> {
    if (!reply.succeeded()) return std::nullopt;
    GemAltar altar = readRecord<AltarShown>(reply.dt).altar;
    std::array<bool, 4> sold{};
    for (const int level : altar.soldAtOnce)
      if (level >= 1 && level <= static_cast<int>(sold.size()))
        sold.at(static_cast<std::size_t>(level - 1)) = true;
    DataManager::saveStoneShopAutoList(sold);
    return altar;
  });
  serve(StoneShopProxy_requestStone, "Gem.open");
  serve(StoneShopProxy_getStone, "Gem.getStone");
  serve(StoneShopProxy_getAllStone, "Gem.getAllStone");
  serve(StoneShopProxy_openAuto, "Gem.openAuto");
  serve(StoneShopProxy_delAuto, "Gem.delAuto");
  serve(StoneShopProxy_toPo, "Gem.toPo");
}

void StoneShopModule(Facade& facade) {
  facade.provide<StoneShopController, StoneShopProxy>("StoneShop");
}

}  // namespace client
