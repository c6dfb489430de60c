#include <algorithm>

#include "client/events/HeroRequests.h"
#include "client/store/Vip.h"
#include "testserver/Deeds.h"
#include "testserver/Festivals.h"
#include "testserver/Growth.h"
#include "testserver/TestServer.h"

namespace testserver {
namespace {

using client::AdvanceHero;
using client::HeroAdvanced;
using client::HeroRecord;
using client::ItemRef;
using client::LightNode;
using client::RaiseHero;

constexpr std::size_t nodesOfAQuality = 6;

HeroAdvanced told(const HeroRecord& hero, AdvanceHero::Step step) {
  const Price next = rules::levelPrice(hero.level);
  return {.step = step,
          .now = hero,
          .next = rules::nextLevel(hero),
          .copper = static_cast<int>(next.copper),
          .martialSouls = static_cast<int>(next.martialSouls)};
}

void gainLevel(Player& player, HeroRecord& hero) {
  player.must(hero.level < player.user.level, HeroAdvanced::asHighAsThePlayer);
  player.pay(rules::levelPrice(hero.level),
             {.copper = HeroAdvanced::tooLittleCopper, .martialSouls = HeroAdvanced::tooFewSouls});
  hero = rules::atLevel(hero, hero.level + 1);
}

bool canGainLevel(const Player& player, const HeroRecord& hero) {
  const Price price = rules::levelPrice(hero.level);
  return hero.level < player.user.level && player.user.copper >= price.copper &&
         player.user.exploit >= price.martialSouls;
}

// Takes what the node asks for. Ingots stand in for missing items, never for copper.
std::vector<client::UsedItem> payNode(Player& player, const LightNode& ask) {
  std::vector<client::UsedItem> used;
  Price price;
  for (const auto* need : client::DataManager::getToolListByNodeId(ask.node)) {
    ItemRef item{need->toolType, need->toolId, need->needNum};
    if (item.type != client::ItemType::copper) {
      const auto held = std::min(item.count, player.count(item.type, item.id));
      if (ask.pay == LightNode::Pay::ingots) {
        const auto* row = client::StaticDataManager::getToolById(item.id);
        price.ingots += (item.count - held) * (row ? row->goldMerge : 0);
        item.count = held;
      }
      used.push_back({item.id, static_cast<int>(item.count)});
    }
    price.things.push_back(item);
  }
  player.pay(price);
  spent(player, Spending::heroNodes, price.ingots);
  return used;
}

}  // namespace

void HeroGrowthActs(TestServer& on) {
  on.act("Hero.advance", [](Player& player, const AdvanceHero& ask) -> HeroAdvanced {
    HeroRecord& hero = player.held(ask.hero);
    if (ask.step == AdvanceHero::Step::take) {
      gainLevel(player, hero);
      did(player, Deed::heroLevel);
    }
    return told(hero, ask.step);
  });
  on.act("Hero.autoAdvance", [](Player& player, const RaiseHero& ask) -> HeroAdvanced {
    HeroRecord& hero = player.held(ask.hero);
    const int before = hero.level;
    do gainLevel(player, hero);
    while (canGainLevel(player, hero));
    did(player, Deed::heroLevel, hero.level - before);
    return told(hero, AdvanceHero::Step::take);
  });
  on.act("Hero.lightNode", [](Player& player, const LightNode& ask) -> client::NodeLit {
    HeroRecord& hero = player.held(ask.hero);
    const auto nodes = client::DataManager::getHeroNodes(hero.row().color, hero.row().career);
    const std::string node = std::to_string(ask.node.value);
    player.must(client::DataManager::getHeroUpgradeNodeInfoById(ask.node) &&
                    std::ranges::count(nodes, ask.node) == 1 &&
                    std::ranges::count(hero.nodeList(), node) == 0,
                Code::gone);
    if (ask.pay == LightNode::Pay::ingots)
      player.must(client::DataManager::getOpenGoldUpgradeByLevel(player.user.vipLevel) == 1,
                  Code::levelTooLow);
    auto used = payNode(player, ask);
    hero.litNodes += (hero.litNodes.empty() ? "" : ",") + node;
    return {rules::fillValues(player, hero), std::move(used)};
  });
  on.act("Hero.upgrade", [](Player& player, const RaiseHero& ask) -> client::HeroRaised {
    HeroRecord& hero = player.held(ask.hero);
    const client::HeroRowId next = hero.upgradeRow().upgradeHeroId;
    player.must(next && hero.nodeList().size() == nodesOfAQuality, Code::tooFew);
    player.must(hero.level >= hero.upgradeLevel, Code::levelTooLow);
    hero.systemHeroId = next;
    hero.litNodes.clear();
    did(player, Deed::heroQuality);
    return {rules::fillValues(player, hero)};
  });
}

}  // namespace testserver
