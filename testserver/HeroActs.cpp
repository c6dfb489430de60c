#include "client/events/HeroRequests.h"
#include "client/store/Bag.h"
#include "testserver/TestServer.h"

namespace testserver {
namespace {

constexpr int fights = 2001;

client::HeroesDismantled dismantle(Player& player, const client::DismantleHeroes& ask) {
  player.must(!ask.heroes.empty(), Code::gone);
  std::int64_t tokens = 0;
  for (const client::WireId& id : ask.heroes) {
    player.must(!player.held(id).isFighting(), fights);
    tokens += player.release(id).sellOrders;
  }
  return {ask.heroes,
          player.give({{client::ItemType::material, client::KnownItem::shopToken, tokens}})};
}

}  // namespace

void HeroActs(TestServer& on) { on.act("Hero.sell", dismantle); }

}  // namespace testserver
