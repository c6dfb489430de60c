#include "client/events/HeroRequests.h"
#include "client/store/Bag.h"
#include "testserver/Growth.h"
#include "testserver/TestServer.h"

namespace testserver {
namespace {

constexpr int fights = 2001;

client::HeroesDismantled dismantle(Player& player, const client::DismantleHeroes& ask) {
  player.must(!ask.heroes.empty(), Code::gone);
  std::int64_t tokens = 0, souls = 0;
  for (const client::WireId& id : ask.heroes) {
    player.must(!player.held(id).isFighting(), fights);
    const client::HeroRecord hero = player.release(id);
    tokens += hero.sellOrders;
    souls += rules::soulsIn(hero);
  }
  return {ask.heroes,
          player.give({{client::ItemType::material, client::KnownItem::shopToken, tokens},
                       {client::ItemType::martialSoul, 0, souls}})};
}

}  // namespace

void HeroActs(TestServer& on) { on.act("Hero.sell", dismantle); }

}  // namespace testserver
