#include "client/events/TokenShopRequests.h"
#include "client/store/Bag.h"
#include "tests/net/ServerTest.h"
#include "testserver/ServerTables.h"

namespace testserver {
namespace {

using client::ItemRef;
using client::ItemType;

// Somebody who buys all day, takes apart what he gets, and looks whether he has grown richer.
class ShopTest : public OnePlayer {
 protected:
  ShopTest() {
    player.user.vipLevel = 17;
    player.user.heroBagLimit = player.user.equipBagLimit = 700;
  }
  Json ask(const std::string& act, const Json& dt) {
    Json answer = OnePlayer::ask(act, dt);
    EXPECT_EQ(code, 1000) << act << dt;
    return answer;
  }
  // A new day, a full purse and nothing else.
  void beginRound() {
    player.daily = {};
    player.tools = {{ItemType::material, client::KnownItem::shopToken, 100'000}};
    player.gems.clear();
    player.heroes.clear();
    player.equipment.clear();
    player.user.gold = 100'000;
    player.user.copper = 100'000;
  }
  // Ingots, and what tokens save of them in the mystery shop.
  double ingots() {
    return static_cast<double>(player.user.gold) +
           3.2 *
               static_cast<double>(player.count(ItemType::material, client::KnownItem::shopToken));
  }
  double copper() { return static_cast<double>(player.user.copper); }

  void takeApart() {
    for (const ItemRef& stack : std::vector(player.tools)) {
      if (stack.type == ItemType::chest)
        for (int i = 0; i < stack.count; ++i) ask("Tool.openGiftBox", {{"tid", stack.id}});
      if (stack.type == ItemType::fragment &&
          stack.count >= client::StaticDataManager::getFragmentById(stack.id)->mergeNeedNum)
        ask("Hero.merge", {{"fid", stack.id}});
    }
    Json heroes = Json::array(), pieces = Json::array();
    for (const auto& hero : player.heroes) heroes.push_back(hero.userHeroId.sent());
    for (const auto& piece : player.equipment) pieces.push_back(piece.userEquipID.sent());
    if (!heroes.empty()) ask("Hero.sell", {{"uhids", heroes}});
    if (!pieces.empty()) ask("Equipment.sell", {{"ueids", pieces}});
  }
};

TEST_F(ShopTest, NoCircleOfTheMarketMakesMoney) {
  const Json goods = ask("Mall.getMallList", {{"tp", 1}})["ml"];
  ASSERT_FALSE(goods.empty());
  for (const Json& good : goods) {
    beginRound();
    const double before = ingots(), copperBefore = copper();
    ask("Mall.buy", {{"mid", good["mid"]}, {"nm", 1}, {"dc", 100}});
    takeApart();
    EXPECT_LE(ingots(), before) << good["nm"];
    if (good["mt"] == 2) EXPECT_LT(copper(), copperBefore) << good["nm"];
  }
}

TEST_F(ShopTest, NobodyGrowsRichByRecruiting) {
  beginRound();
  for (const int kind : {0, 1}) ask("Tavern.draw", {{"tp", kind}, {"ts", 1}});  // these are free
  struct Way {
    int kind, times;
  };
  for (const Way& way : {Way{0, 1}, Way{1, 1}, Way{1, 10}}) {
    double paid = 0, back = 0;
    for (int round = 0; round < 1000; ++round) {
      beginRound();
      const double before = ingots();
      ask("Tavern.draw", {{"tp", way.kind}, {"ts", way.times}});
      paid += before - ingots();
      const double left = ingots();
      takeApart();
      back += ingots() - left;
    }
    EXPECT_LT(back, 0.9 * paid) << way.kind << " " << way.times;
  }
}

// Of the token shops.
struct Offer {
  static constexpr const char *file = "server_data/offers.json", *column = "shop";
  client::TokenShop shop = client::TokenShop::none;
  std::vector<ItemRef> thing;
};
template <class Visitor>
void columns(Visitor& cell, Offer& row) {
  cell("shop", row.shop);
  cell("thing", row.thing);
}
client::TokenShop keyOf(const Offer& row) { return row.shop; }

// Players are sent there for whomever the expedition does not have.
TEST_F(ShopTest, EveryHerosFragmentsCanBeExchanged) {
  std::set<int> offered;
  for (const client::TokenShop shop : {client::TokenShop::mystery, client::TokenShop::expedition})
    for (const Offer* offer : serverTable<Offer>().all(shop))
      offered.insert(offer->thing.front().id);
  for (const auto& fragment : tables.fragments.rows())
    if (fragment.isOfHero() && !fragment.isUniversal())
      EXPECT_TRUE(offered.contains(fragment.fragmentId)) << fragment.name;
}

TEST_F(ShopTest, NobodyGrowsRichInTheMysteryShop) {
  for (int round = 0; round < 300; ++round) {
    beginRound();
    const Json offers = ask("MysteryMall.refresh", {{"mt", 1}, {"tp", 0}})["mls"];
    ASSERT_EQ(offers.size(), 8);
    for (const Json& offer : offers) {
      const double before = ingots();
      // Enough of it for a whole one.
      const auto* fragment = client::StaticDataManager::getFragmentById(offer["tid"]);
      ask("MysteryMall.exchange", {{"mt", 1}, {"sid", offer["sid"]}, {"type", 2}});
      if (fragment) player.give({{ItemType::fragment, offer["tid"], fragment->mergeNeedNum - 5}});
      takeApart();
      const double parts = fragment ? fragment->mergeNeedNum / 5.0 : 1;
      EXPECT_LT(ingots() - before + 3.2 * offer["nm"].get<double>(),
                3.2 * parts * offer["nm"].get<double>())
          << offer;
    }
  }
}

}  // namespace
}  // namespace testserver
