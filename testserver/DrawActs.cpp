#include <algorithm>

#include "client/events/ActivitiesRequests.h"
#include "client/store/Festivities.h"
#include "client/tables/StaticData.h"
#include "testserver/Chance.h"
#include "testserver/ServerTables.h"
#include "testserver/TestServer.h"

// Draws for prizes, some of them free each day.
namespace testserver {
namespace {

using client::DrawRecord;
using client::ItemRef;

struct PrizeRow {
  std::vector<ItemRef> thing;
  int weight = 0;
};
template <class Visitor>
void columns(Visitor& cell, PrizeRow& row) {
  cell("thing", row.thing);
  cell("weight", row.weight);
}
struct DrawRow {
  static constexpr const char *file = "server_data/draws.json", *column = "id";
  int id = 0;
  std::string title;
  int free = 0;  // a day
  DrawRecord::Money money = DrawRecord::Money::ingots;
  int ticket = 0;
  int price = 0;
  std::vector<PrizeRow> prizes;
};
template <class Visitor>
void columns(Visitor& cell, DrawRow& row) {
  cell("id", row.id);
  cell("title", row.title);
  cell("free", row.free);
  cell("money", row.money);
  cell("ticket", row.ticket);
  cell("price", row.price);
  cell("prizes", row.prizes);
}
int keyOf(const DrawRow& row) { return row.id; }
client::Table<DrawRow>& allPools() { return serverTable<DrawRow>(); }

struct Draws {
  static constexpr const char* key = "draws";
  std::vector<int> free;  // pools, once for each draw
};
void fields(client::Fields& field, Draws& draws) { field("free", draws.free); }

int freeLeft(Player& player, const DrawRow& pool) {
  return pool.free - static_cast<int>(std::ranges::count(player.today<Draws>().free, pool.id));
}

std::vector<DrawRecord> poolsOf(Player& player) {
  std::vector<DrawRecord> pools;
  for (const DrawRow& row : allPools().rows()) {
    DrawRecord& pool = pools.emplace_back(DrawRecord{.title = row.title,
                                                     .id = row.id,
                                                     .freeTimes = freeLeft(player, row),
                                                     .moneyType = row.money,
                                                     .toolId = row.ticket,
                                                     .toolNum = row.price});
    for (const PrizeRow& prize : row.prizes) pool.toolList.push_back(prize.thing.front());
  }
  return pools;
}

client::Drop draw(TestServer& on, Player& player, int id) {
  const DrawRow* pool = allPools().find(id);
  player.must(pool, Code::gone);
  const ItemRef tickets{client::ItemType::material, pool->ticket, pool->price};
  if (freeLeft(player, *pool) > 0) {
    player.today<Draws>().free.push_back(id);
  } else if (pool->money == DrawRecord::Money::ingots) {
    player.pay({.ingots = pool->price});
  } else {
    player.pay({.things = {tickets}});
  }
  const auto prize = drawByWeight(pool->prizes, on.random(), &PrizeRow::weight);
  const client::Drop drop = player.give(prize->thing);
  // The client reckons by what it has asked for, which midnight may have made free.
  player.tellCounts({tickets});
  return drop;
}

}  // namespace

void DrawActs(TestServer& on) {
  on.act("Activity.getDrawList", [](Player& player) -> Json {
    return {{"list", client::writeRecord(poolsOf(player))}};
  });
  on.act("Activity.draw", [&on](Player& player, const client::DrawPrize& ask) -> Json {
    return {{"dr", client::writeRecord(draw(on, player, ask.pool))}};
  });
}

}  // namespace testserver
