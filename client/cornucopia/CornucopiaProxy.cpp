/*
 * Serves the two bowl requests by turning server replies into records. Opening a bowl also books
 * what was paid and gained before the answer is passed on.
 */
#include "client/cornucopia/CornucopiaProxy.h"

namespace client {
namespace {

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

std::optional<Bowls> shown(const ServerMessage& reply) {
  // Without this part the caller gets no bowls.
  if (!engine::json::has(reply.dt, "userData")) return std::nullopt;
  return readRecord<Bowls>(reply.dt);
}

}  // namespace

CornucopiaProxy::CornucopiaProxy() {
  serve(Requests::CornucopiaProxy_getExchangeTime, "Treasure.show", shown);
  serve(Requests::CornucopiaProxy_getExchangeNum, "Treasure.open", opened);
}

std::optional<BowlOpened> CornucopiaProxy::opened(const ServerMessage& reply,
                                                  const OpenBowl& asked) {
  const Json& result = engine::json::at(reply.dt, "returnData");
  if (!reply.succeeded() || !result.is_object()) return std::nullopt;
  const auto answer = readRecord<BowlOpened>(result);
  // The price is the one asked with, not one from the reply: copper for 20 that yields 5000 books
  // -20 ingots and +5000 copper.
  book(reply, {{ItemType::ingots, 0, -asked.price}, {currencyOf(asked.type), 0, answer.gained}});
  return answer;
}

}  // namespace client
