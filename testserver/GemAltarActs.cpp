#include <algorithm>
#include <array>

#include "client/events/StoneShopRequests.h"
#include "client/store/Bag.h"
#include "client/store/Vip.h"
#include "testserver/Chance.h"
#include "testserver/Deeds.h"
#include "testserver/Festivals.h"
#include "testserver/TestServer.h"

namespace testserver {
namespace {

using client::GemAltar;

constexpr int steps = 5;
constexpr std::size_t loggedSales = 50;
constexpr int kinds = 9, topLevelSoldAtOnce = 4;

// Of a hundred gems, how many are of level 1, 2 and so on. The dearer a step, the more its ingots
// bring, but never by far.
constexpr std::array<std::array<int, 5>, steps> shares{{{90, 10, 0, 0, 0},
                                                        {30, 65, 5, 0, 0},
                                                        {0, 30, 65, 5, 0},
                                                        {0, 0, 50, 48, 2},
                                                        {0, 0, 0, 70, 30}}};
// Of a hundred prayers at a step, how many open the next one.
constexpr std::array<int, steps> opensNext{50, 45, 35, 25, 0};

struct KeptAltar {
  static constexpr const char* key = "gemAltar";
  GemAltar altar;
  std::int64_t lastStamp = 0;

  auto open(int step) { return std::ranges::find(altar.open, step, &client::OpenAltarStep::step); }
  bool isOpen(int step) { return step == 1 || open(step) != altar.open.end(); }
  bool sellsAtOnce(int level) const {
    return std::ranges::find(altar.soldAtOnce, level) != altar.soldAtOnce.end();
  }
};
void fields(client::Fields& field, KeptAltar& kept) {
  field("altar", kept.altar);
  field("lastStamp", kept.lastStamp);
}

std::int64_t priceOf(int step) {
  const auto& prices = client::DataManager::getStoneStepOpenPrice();
  return std::ranges::find(prices, step, &client::StaticStoneStepPriceRecord::step)->price;
}

const client::StaticStoneRecord& randomGem(engine::Random& random, int step) {
  const auto& ofStep = shares.at(static_cast<std::size_t>(step - 1));
  const auto level = drawByWeight(ofStep, random, std::identity()) - ofStep.begin() + 1;
  const int kind = random.whole(1, kinds);
  const auto& gems = client::StaticDataManager::tables().stones.rows();
  return *std::ranges::find_if(
      gems, [&](const auto& gem) { return gem.stoneType == kind && gem.level == level; });
}

client::Prayed pray(TestServer& on, Player& player, int step) {
  auto& kept = player.part<KeptAltar>();
  player.must(step >= 1 && step <= steps && kept.isOpen(step), Code::gone);
  player.must(kept.altar.gems.size() < GemAltar::room, Code::bagFull);
  player.pay({.ingots = priceOf(step)});
  spent(player, Spending::gemAltar, priceOf(step));
  did(player, Deed::gemAltar);

  const auto& gem = randomGem(on.random(), step);
  kept.lastStamp = std::max(kept.lastStamp + 1, on.now());
  client::Prayed answer{.gem = gem.stoneId, .stamp = kept.lastStamp};
  if (on.random().whole(1, 100) <= opensNext.at(static_cast<std::size_t>(step - 1)) &&
      !kept.isOpen(step + 1)) {
    answer.opened = step + 1;
    kept.altar.open.push_back({step + 1});
  }
  if (step != 1) kept.altar.open.erase(kept.open(step));
  if (!kept.sellsAtOnce(gem.level)) {
    kept.altar.gems.push_back({answer.gem, answer.stamp});
    return answer;
  }
  answer.pills = gem.sellPrice;
  player.give({{client::ItemType::pills, 0, gem.sellPrice}});
  auto& log = kept.altar.log;
  log.insert(log.begin(), {answer.gem, answer.stamp, answer.pills});
  if (log.size() > loggedSales) log.pop_back();
  return answer;
}

void take(Player& player, const client::TakeGem& ask) {
  auto& gems = player.part<KeptAltar>().altar.gems;
  const auto found = std::ranges::find(gems, ask.gem.stamp, &client::AltarGem::stamp);
  player.must(found != gems.end() && found->gem == ask.gem.gem, Code::gone);
  player.give({{client::ItemType::gem, found->gem.value, 1}});
  gems.erase(found);
}

void takeAll(Player& player) {
  auto& gems = player.part<KeptAltar>().altar.gems;
  player.must(!gems.empty(), Code::tooFew);
  for (const client::AltarGem& one : gems) player.give({{client::ItemType::gem, one.gem.value, 1}});
  gems.clear();
}

void setSoldAtOnce(Player& player, const client::GemLevel& ask, bool on) {
  player.must(ask.level >= 1 && ask.level <= topLevelSoldAtOnce, Code::gone);
  auto& levels = player.part<KeptAltar>().altar.soldAtOnce;
  std::erase(levels, ask.level);
  if (on) levels.push_back(ask.level);
}

void breakThrough(Player& player) {
  auto& kept = player.part<KeptAltar>();
  player.must(client::DataManager::getOpenGemBoxByLevel(player.user.vipLevel), Code::levelTooLow);
  player.must(!kept.isOpen(GemAltar::boughtStep), Code::gone);
  player.pay({.ingots = GemAltar::boughtStepPrice});
  spent(player, Spending::gemAltar, GemAltar::boughtStepPrice);
  kept.altar.open.push_back({GemAltar::boughtStep});
}

}  // namespace

void GemAltarActs(TestServer& on) {
  on.act("Gem.show",
         [](Player& player) -> client::AltarShown { return {player.part<KeptAltar>().altar}; });
  on.act("Gem.open", [&on](Player& player, const client::PrayAt& ask) -> client::Prayed {
    return pray(on, player, ask.step);
  });
  on.act("Gem.getStone", take);
  on.act("Gem.getAllStone", takeAll);
  on.act("Gem.openAuto",
         [](Player& player, const client::GemLevel& ask) { setSoldAtOnce(player, ask, true); });
  on.act("Gem.delAuto",
         [](Player& player, const client::GemLevel& ask) { setSoldAtOnce(player, ask, false); });
  on.act("Gem.toPo", breakThrough);
}

}  // namespace testserver
