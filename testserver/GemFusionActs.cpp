#include "client/events/FusionRequests.h"
#include "client/store/Bag.h"
#include "testserver/TestServer.h"

namespace testserver {

using client::GemsFused;
using client::ItemType;

// Four of a kind may become one of the next level. A failure breaks one of them, unless charms
// guard it; these are used up either way.
void GemFusionActs(TestServer& on) {
  on.act("Stone.upgradeStone", [&on](Player& player, const client::FuseGems& ask) -> GemsFused {
    const auto* gem = client::StaticDataManager::getStoneById(ask.gem);
    player.must(gem && gem->upgradeId, Code::gone);
    const auto take = [&](int count) {
      player.pay({.things = {{ItemType::gem, ask.gem.value, count}}});
    };
    player.must(player.count(ItemType::gem, ask.gem.value) >= client::FuseGems::count,
                Code::tooFew);
    constexpr int charm = client::KnownItem::protectCharm;
    const bool guarded = ask.guarded && player.count(ItemType::material, charm) >= gem->protectNum;
    if (guarded) player.pay({.things = {{ItemType::material, charm, gem->protectNum}}});
    if (on.random().whole(1, 10000) > gem->succeedMax) {
      if (!guarded) take(1);
      return {GemsFused::Result::failed};
    }
    take(client::FuseGems::count);
    player.give({{ItemType::gem, gem->upgradeId.value, 1}});
    return {GemsFused::Result::succeeded, gem->upgradeId};
  });
}

}  // namespace testserver
