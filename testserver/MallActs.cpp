#include <algorithm>

#include "client/events/MallRequests.h"
#include "client/store/Shop.h"
#include "client/tables/StaticData.h"
#include "testserver/Entry.h"
#include "testserver/ServerTables.h"
#include "testserver/TestServer.h"

namespace testserver {
namespace {

using client::ItemType;
using client::mostBagPlaces;
using client::ProductRecord;

constexpr int mostADay = 1'000'000;  // of any good, also of those that have no limit of their own

struct GoodRow {
  static constexpr const char *file = "server_data/goods.json", *column = "id";
  int id = 0;
  ItemType type = ItemType::none;
  int thing = 0;
  int count = 1;
  std::string name, text;
  ProductRecord::Money money = ProductRecord::Money::ingots;
  int price = 0;
  int percent = 100;
  int day = -1;  // how many a day; below 0: as many as one likes
  int vip = 0;
};
template <class Visitor>
void columns(Visitor& cell, GoodRow& row) {
  cell("id", row.id);
  cell("type", row.type);
  cell("thing", row.thing);
  cell("count", row.count);
  cell("name", row.name);
  cell("text", row.text);
  cell("money", row.money);
  cell("price", row.price);
  cell("percent", row.percent);
  cell("day", row.day);
  cell("vip", row.vip);
}
int keyOf(const GoodRow& row) { return row.id; }
client::Table<GoodRow>& goods() { return serverTable<GoodRow>(); }

// What a player has bought today.
struct Purchase {
  int good = 0;
  int count = 0;
};
void fields(client::Fields& field, Purchase& purchase) {
  field("good", purchase.good);
  field("count", purchase.count);
}
struct Purchases {
  static constexpr const char* key = "purchases";
  std::vector<Purchase> list;

  int& of(int good) { return entryOf(list, &Purchase::good, good).count; }
};
void fields(client::Fields& field, Purchases& purchases) { field("list", purchases.list); }

ProductRecord offer(Player& player, const GoodRow& row) {
  ProductRecord good;
  good.goodId = row.id;
  good.goodName = row.name;
  good.goodDesc = row.text;
  good.item = {row.type, row.thing, row.count};
  good.moneyType = row.money;
  good.moneyNum = row.price;
  good.tag = std::to_string(static_cast<int>(client::Shelf::items));
  good.discounts = row.percent;
  good.needVipLevel = row.vip;
  good.ovl = -1;
  if (row.day >= 0)
    good.dailyRemainder = std::max(0, row.day - player.today<Purchases>().of(row.id));
  return good;
}

struct GoodsList {
  std::vector<ProductRecord> goods;
  int type = 1;
};
void fields(client::Fields& field, GoodsList& list) {
  field("ml", list.goods);
  field("tp", list.type);
}

GoodsList list(Player& player) {
  GoodsList found;
  for (const GoodRow& row : goods().rows()) found.goods.push_back(offer(player, row));
  return found;
}

// The price is the market's own, whatever was asked for.
client::Bought buy(Player& player, const client::BuyGoods& ask) {
  const GoodRow* row = goods().find(ask.good);
  player.must(row, Code::gone);
  player.must(ask.count > 0, Code::tooFew);
  const ProductRecord good = offer(player, *row);
  player.must(player.user.vipLevel >= good.needVipLevel, Code::levelTooLow);
  player.must(good.dailyRemainder < 0 || ask.count <= good.dailyRemainder, Code::usedUp);
  const std::int64_t price = std::int64_t{good.discountsNum()} * ask.count;
  if (good.moneyType == ProductRecord::Money::ingots) {
    player.pay({.ingots = price});
  } else {
    player.pay({.copper = price});
  }
  int& boughtToday = player.today<Purchases>().of(ask.good);
  player.must(ask.count <= mostADay - boughtToday, Code::usedUp);
  boughtToday += ask.count;
  const std::int64_t places = std::int64_t{client::placesInOne} * ask.count;
  constexpr int bagAtItsLargest = 2001;
  player.must(row->type != ItemType::heroBag || player.user.heroBagLimit + places <= mostBagPlaces,
              bagAtItsLargest);
  player.must(
      row->type != ItemType::equipmentBag || player.user.equipBagLimit + places <= mostBagPlaces,
      bagAtItsLargest);
  return {player.give({{row->type, row->thing, good.item.count * ask.count}})};
}

}  // namespace

void MallActs(TestServer& on) {
  on.act("Mall.getMallList", list);
  on.act("Mall.buy", buy);
}

}  // namespace testserver
