#include "client/cornucopia/CornucopiaProxy.h"

namespace client {

ItemType currencyOf(Bowl bowl) {
  switch (bowl) {
    case Bowl::copper:
      return ItemType::copper;
    case Bowl::martialSouls:
      return ItemType::martialSoul;
    case Bowl::pills:
      return ItemType::pills;
    default:
      return ItemType::none;
  }
}

CornucopiaProxy::CornucopiaProxy() {
  serve(Requests::CornucopiaProxy_getExchangeTime, "Treasure.show",
        [](const ServerMessage& reply) -> std::optional<Bowls> {
          if (!engine::json::has(reply.dt, "userData")) return std::nullopt;
          return readRecord<Bowls>(reply.dt);
        });
  serve(Requests::CornucopiaProxy_getExchangeNum, &CornucopiaProxy::openBowl,
        &CornucopiaProxy::openBowlRq);
}

int CornucopiaProxy::openBowl(const OpenBowl& ask) {
  price_ = ask.price;
  return NetReqAct("Treasure.open", writeRecord(ask));
}
std::optional<BowlOpened> CornucopiaProxy::openBowlRq(const ServerMessage& reply) {
  const Json& result = engine::json::at(reply.dt, "returnData");
  if (!reply.succeeded() || !result.is_object()) return std::nullopt;
  const auto opened = readRecord<BowlOpened>(result);
  const Bowl bowl = readRecord<OpenBowl>(reply.reqData).type;
  book(reply, {{ItemType::ingots, 0, -price_}, {currencyOf(bowl), 0, opened.gained}});
  return opened;
}

}  // namespace client
