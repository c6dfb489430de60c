#include <algorithm>

#include "client/events/MeridianRequests.h"
#include "testserver/Growth.h"
#include "testserver/TestServer.h"

namespace testserver {
namespace {

using client::HeroRecord;
using client::MeridianRecord;
using client::MeridianTrained;
using client::TrainMeridian;

struct MeridianList {
  std::vector<MeridianRecord> nodes;
};
void fields(client::Fields& field, MeridianList& list) { field("list", list.nodes); }

MeridianRecord* find(Player& player, const TrainMeridian& ask) {
  for (MeridianRecord& node : player.part<rules::Meridians>().nodes)
    if (node.userHeroId == ask.hero && node.meridianType == ask.type &&
        node.meridianNode == ask.node)
      return &node;
  return nullptr;
}

// The open nodes of one of his meridians, and how many of these he has begun.
int openNodes(Player& player, const client::WireId& hero, int type) {
  return static_cast<int>(
      std::ranges::count_if(player.part<rules::Meridians>().nodes, [&](const MeridianRecord& node) {
        return node.userHeroId == hero && node.meridianType == type && node.level > 0;
      }));
}
int kindsBegun(Player& player, const client::WireId& hero) {
  int begun = 0;
  for (int type = 1; type <= 9; ++type) begun += openNodes(player, hero, type) > 0;
  return begun;
}

MeridianTrained open(Player& player, engine::Random& random, const TrainMeridian& ask) {
  HeroRecord& hero = player.held(ask.hero);
  const int open = openNodes(player, ask.hero, ask.type);
  const auto* next = client::DataManager::getMeridianInfoByTypeNodeIdHeroCareer(ask.type, open + 1,
                                                                                hero.row().career);
  player.must(next && next->nodeId == ask.node, Code::gone);  // in their order
  player.must(hero.level >= TrainMeridian::heroLevel, Code::levelTooLow);
  player.must(open > 0 || kindsBegun(player, ask.hero) < TrainMeridian::mostBegun, Code::usedUp);
  player.must(hero.row().color >= next->needColor, MeridianTrained::qualityTooLow);
  const client::ItemRef stones{client::ItemType::material, client::KnownItem::taiChiStone,
                               next->consume};
  player.must(player.count(stones.type, stones.id) >= stones.count, MeridianTrained::stoneMissing);
  player.pay({.martialSouls = next->muhonNeed, .pills = next->mingwenNeed});
  MeridianRecord* node = find(player, ask);
  if (!node)
    node = &player.part<rules::Meridians>().nodes.emplace_back(
        MeridianRecord{ask.hero, ask.type, ask.node});
  const int most = std::max(1, next->maxLuck);
  const bool opens = node->luck >= most || random.whole(1, 100) <= 20 + 60 * node->luck / most;
  if (opens) {
    node->level = 1;
    player.pay({.things = {stones}});  // an attempt that fails takes none
    player.tellCounts({stones});       // the answer says nothing of them
  } else {
    node->luck = std::min(most, node->luck + next->luckAdd + random.whole(0, next->luckAdd));
  }
  return {.node = *node,
          .result = opens ? MeridianTrained::Result::opened : MeridianTrained::Result::failed,
          .hero = rules::fillValues(player, hero)};
}

MeridianTrained raise(Player& player, const TrainMeridian& ask) {
  HeroRecord& hero = player.held(ask.hero);
  MeridianRecord* node = find(player, ask);
  player.must(node && node->level > 0, Code::tooFew);
  player.must(
      node->level <= openNodes(player, ask.hero, ask.type) && node->level < TrainMeridian::topLevel,
      Code::levelTooLow);
  const auto* row = client::DataManager::getMeridianInfoByTypeOpenLevel(ask.type, ask.node);
  const auto* step =
      client::DataManager::getMeridianInfoByTypeNodeLevel(ask.type, ask.node, node->level);
  player.must(row && step, Code::gone);
  player.pay({.martialSouls = row->muhonNeed, .soulPower = step->increment},
             {.soulPower = MeridianTrained::tooLittleSoulPower});
  ++node->level;
  return {.node = *node, .hero = rules::fillValues(player, hero)};
}

}  // namespace

void MeridianActs(TestServer& on) {
  on.act("Meridian.show",
         [](Player& player) -> MeridianList { return {player.part<rules::Meridians>().nodes}; });
  on.act("Meridian.open", [&on](Player& player, const TrainMeridian& ask) -> MeridianTrained {
    return open(player, on.random(), ask);
  });
  on.act("Meridian.upLevel", raise);
}

}  // namespace testserver
