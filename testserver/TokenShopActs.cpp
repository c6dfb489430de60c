#include <algorithm>

#include "client/events/TokenShopRequests.h"
#include "client/store/Shop.h"
#include "client/tables/StaticData.h"
#include "testserver/Calendar.h"
#include "testserver/Chance.h"
#include "testserver/Entry.h"
#include "testserver/ServerTables.h"
#include "testserver/TestServer.h"

namespace testserver {
namespace {

using client::ItemRef;
using client::ItemType;
using client::MysteryMallItemRecord;
using client::MysteryMallRecord;
using client::TokenShop;
using client::TokenShopShown;
using Refresh = client::RefreshTokenShop::Kind;

// What a shop may have.
struct OfferRow {
  static constexpr const char *file = "server_data/offers.json", *column = "shop";
  TokenShop shop = TokenShop::none;
  std::vector<ItemRef> thing;
  std::string name;
  int price = 0;
  int weight = 0;
  bool rare = false;
};
template <class Visitor>
void columns(Visitor& cell, OfferRow& row) {
  cell("shop", row.shop);
  cell("thing", row.thing);
  cell("name", row.name);
  cell("price", row.price);
  cell("weight", row.weight);
  cell("rare", row.rare);
}
TokenShop keyOf(const OfferRow& row) { return row.shop; }

// How a shop is run. The first refreshes of a day cost copper, where there is a price for it.
struct ShopRule {
  TokenShop shop;
  ItemType token;
  int offers;              // at a time
  std::vector<int> hours;  // at which there are others
  int copper;
  ItemType money;  // of all later refreshes
  int price;       // of the first of them; each costs that much more
  int most;        // refreshes a day
};
constexpr int copperRefreshes = 3, fiveStarPrice = 100;

const ShopRule* ruleOf(TokenShop shop) {
  static const ShopRule rules[] = {
      {TokenShop::mystery, ItemType::material, 8, {9, 12, 18, 21}, 2000, ItemType::ingots, 20, 20},
      {TokenShop::expedition, ItemType::jade, 8, {9, 21}, 0, ItemType::jade, 20, 20},
      {TokenShop::prestige, ItemType::prestige, 8, {9, 21}, 2000, ItemType::ingots, 20, 20},
      {TokenShop::honour, ItemType::honour, 8, {9, 21}, 2000, ItemType::ingots, 20, 20}};
  const auto* const found = std::ranges::find(rules, shop, &ShopRule::shop);
  return found == std::end(rules) ? nullptr : found;
}

struct Shelf {
  TokenShop shop = TokenShop::none;
  std::int64_t until = 0;
  std::vector<MysteryMallItemRecord> offers;
};
void fields(client::Fields& field, Shelf& shelf) {
  field("shop", shelf.shop);
  field("until", shelf.until);
  field("offers", shelf.offers);
}
struct Shelves {
  static constexpr const char* key = "tokenShops";
  std::vector<Shelf> all;
  int made = 0;  // offers in all: none has the number of another

  Shelf& of(TokenShop shop) { return entryOf(all, &Shelf::shop, shop); }
};
void fields(client::Fields& field, Shelves& shelves) {
  field("all", shelves.all);
  field("made", shelves.made);
}

struct Refreshes {
  TokenShop shop = TokenShop::none;
  int normal = 0, fiveStar = 0;
};
void fields(client::Fields& field, Refreshes& refreshes) {
  field("shop", refreshes.shop);
  field("normal", refreshes.normal);
  field("fiveStar", refreshes.fiveStar);
}
struct RefreshesToday {
  static constexpr const char* key = "tokenShops";
  std::vector<Refreshes> all;

  Refreshes& of(TokenShop shop) { return entryOf(all, &Refreshes::shop, shop); }
};
void fields(client::Fields& field, RefreshesToday& today) { field("all", today.all); }

ItemRef priceOf(const ShopRule& rule, int refreshes) {
  if (rule.copper && refreshes < copperRefreshes) return {ItemType::copper, 0, rule.copper};
  const int dear = refreshes - (rule.copper ? copperRefreshes : 0);
  return {rule.money, 0, std::int64_t{rule.price} * (dear + 1)};
}

std::int64_t nextHour(const engine::Clock& clock, const std::vector<int>& hours) {
  constexpr std::int64_t hour = 3'600'000;
  const auto next = std::ranges::upper_bound(hours, clock.local(clock.wallMs()).hour);
  return lastMidnight(clock) + (next == hours.end() ? 24 + hours.front() : *next) * hour;
}

// Something else each, as long as there is. Where something rare must be among them, it lies in
// front.
void fill(TestServer& on, Shelves& shelves, const ShopRule& rule, bool withRare) {
  auto rows = serverTable<OfferRow>().all(rule.shop);
  Shelf& shelf = shelves.of(rule.shop);
  shelf.offers.clear();
  while (static_cast<int>(shelf.offers.size()) < rule.offers && !rows.empty()) {
    const bool mustBeRare = withRare && shelf.offers.empty();
    const auto weight = [&](const OfferRow* row) {
      return mustBeRare && !row->rare ? 0 : row->weight;
    };
    const auto row = drawByWeight(rows, on.random(), weight);
    const ItemRef& thing = (*row)->thing.front();
    shelf.offers.push_back({.sid = ++shelves.made,
                            .item = thing,
                            .name = (*row)->name,
                            .price = (*row)->price,
                            .rare = (*row)->rare});
    rows.erase(row);
  }
}

MysteryMallRecord refresh(TestServer& on, Player& player, const client::RefreshTokenShop& ask) {
  const ShopRule* rule = ruleOf(ask.shop);
  player.must(rule, Code::gone);
  auto& shelves = player.part<Shelves>();
  Shelf& shelf = shelves.of(ask.shop);
  Refreshes& today = player.today<RefreshesToday>().of(ask.shop);
  const bool fiveStar = ask.kind == Refresh::fiveStar && ask.shop == TokenShop::mystery;
  if (ask.kind != Refresh::look) {
    player.must(today.normal + today.fiveStar < rule->most, TokenShopShown::noneLeft);
    const ItemRef price =
        fiveStar ? ItemRef{ItemType::ingots, 0, fiveStarPrice} : priceOf(*rule, today.normal);
    player.pay({.things = {price}},
               {.ingots = TokenShopShown::tooFewIngots, .copper = TokenShopShown::tooLittleCopper});
    ++(fiveStar ? today.fiveStar : today.normal);
  }
  if (ask.kind != Refresh::look || on.now() >= shelf.until) {
    fill(on, shelves, *rule, fiveStar);
    shelf.until = nextHour(on.clock(), rule->hours);
  }
  const ItemRef next = priceOf(*rule, today.normal);
  return {.offers = shelf.offers,
          .nextOffers = shelf.until,
          .normalMoney = next.type,
          .normalPrice = next.count,
          .fiveStarMoney = ItemType::ingots,
          .fiveStarPrice = fiveStarPrice,
          .refreshes = today.normal + today.fiveStar,
          .mostRefreshes = rule->most,
          .normalRefreshes = today.normal,
          .now = on.now()};
}

client::OfferExchanged exchange(Player& player, const client::ExchangeOffer& ask) {
  const ShopRule* rule = ruleOf(ask.shop);
  player.must(rule, Code::gone);
  auto& offers = player.part<Shelves>().of(ask.shop).offers;
  const auto offer = std::ranges::find(offers, ask.sid, &MysteryMallItemRecord::sid);
  player.must(offer != offers.end() && !offer->exchanged, Code::gone);
  if (ask.shop == TokenShop::mystery && ask.type == client::ExchangeOffer::forIngots) {
    player.pay({.ingots = client::ingotsFor(offer->price)});
  } else {
    const int id = rule->token == ItemType::material ? client::KnownItem::shopToken : 0;
    player.pay({.things = {{rule->token, id, offer->price}}},
               {.things = client::ExchangeOffer::tooFewTokens});
  }
  offer->exchanged = true;
  client::OfferExchanged answer{player.give({offer->item}), std::nullopt};
  if (ask.shop == TokenShop::prestige) answer.prestige = player.user.prestige;
  return answer;
}

}  // namespace

void TokenShopActs(TestServer& on) {
  on.act("MysteryMall.refresh", [&on](Player& player, const client::RefreshTokenShop& ask) {
    return refresh(on, player, ask);
  });
  on.act("MysteryMall.exchange", exchange);
}

}  // namespace testserver
