#include "client/events/Facade.h"
#include "client/stoneshop/StoneShopController.h"
#include "client/store/PlayerState.h"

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
  serve(StoneShopProxy_requestStone, "Gem.open",
        [](const ServerMessage& reply) -> std::optional<Prayed> {
          if (!reply.succeeded()) return std::nullopt;
          return readRecord<Prayed>(reply.dt);
        });
  const auto done = [](const ServerMessage& reply) { return reply.succeeded(); };
  serve(StoneShopProxy_getStone, "Gem.getStone", done);
  serve(StoneShopProxy_getAllStone, "Gem.getAllStone", done);
  serve(StoneShopProxy_openAuto, "Gem.openAuto", done);
  serve(StoneShopProxy_delAuto, "Gem.delAuto", done);
  serve(StoneShopProxy_toPo, "Gem.toPo", done);
}

void StoneShopModule(Facade& facade) {
  facade.provide<StoneShopController, StoneShopProxy>("StoneShop");
}

}  // namespace client
