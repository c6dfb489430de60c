#include <algorithm>

#include "client/events/MallRequests.h"
#include "client/store/Bag.h"
#include "client/store/OpenLevels.h"
#include "client/tables/StaticData.h"
#include "testserver/Chance.h"
#include "testserver/Festivals.h"
#include "testserver/Growth.h"
#include "testserver/ServerTables.h"
#include "testserver/TestServer.h"

namespace testserver {
namespace {

using client::HeroRecord;
using client::ItemType;
using client::TavernRecord;

constexpr std::int64_t minute = 60'000, thirdWayOpenFor = 24 * 60 * minute;
// A screen says that a draw is free when less than a second is left, and the clocks differ.
constexpr std::int64_t tolerance = 3000;
constexpr int certainAfter = 10, tensToOpen = 3;
constexpr const char* badge = "201";

struct StarChance {
  int star = 0;
  int weight = 0;
};
template <class Visitor>
void columns(Visitor& cell, StarChance& chance) {
  cell("star", chance.star);
  cell("weight", chance.weight);
}
// One way to recruit.
struct WayRow {
  static constexpr const char *file = "server_data/recruiting.json", *column = "kind";
  int kind = 0;
  int free = 0;    // minutes from one free draw to the next; 0: none is free
  int day = 0;     // draws a day; 0: as many as one likes
  int orders = 0;  // recruit orders that pay for a draw
  std::vector<StarChance> stars;
  int sure = 0;  // so many of ten come from the better heroes
  std::vector<StarChance> sureStars;
};
template <class Visitor>
void columns(Visitor& cell, WayRow& row) {
  cell("kind", row.kind);
  cell("free", row.free);
  cell("day", row.day);
  cell("orders", row.orders);
  cell("stars", row.stars);
  cell("sure", row.sure);
  cell("sureStars", row.sureStars);
}
int keyOf(const WayRow& row) { return row.kind; }
client::Table<WayRow>& ways() { return serverTable<WayRow>(); }

struct Tavern {
  static constexpr const char* key = "tavern";
  std::int64_t free0 = 0, free1 = 0;  // when the next draw is free
  std::int64_t told = -1;             // up to when he knows which are
  int untilCertain = certainAfter;    // draws of the second way
  int tens = 0;                       // of the second way, since the third one was last opened
  std::int64_t closes = 0;            // the third way
  bool met = false;                   // the one who always comes first

  std::int64_t& free(int kind) { return kind == 0 ? free0 : free1; }
  std::int64_t free(int kind) const { return kind == 0 ? free0 : free1; }
};
void fields(client::Fields& field, Tavern& tavern) {
  field("free0", tavern.free0);
  field("free1", tavern.free1);
  field("told", tavern.told, -1);
  field("untilCertain", tavern.untilCertain, certainAfter);
  field("tens", tavern.tens);
  field("closes", tavern.closes);
  field("met", tavern.met);
}
struct DrawsToday {
  static constexpr const char* key = "tavern";
  int done = 0;
};
void fields(client::Fields& field, DrawsToday& today) { field("done", today.done); }

TavernRecord stateOf(const Player& player, const WayRow& way) {
  const auto& tavern = player.part<Tavern>();
  TavernRecord state{.type = way.kind};
  if (way.free) state.coolTime = tavern.free(way.kind);
  if (way.day) state.times = std::max(0, way.day - player.today<DrawsToday>().done);
  if (way.kind == 1) state.amt = tavern.untilCertain;
  return state;
}
std::vector<TavernRecord> stateOf(const Player& player) {
  std::vector<TavernRecord> states;
  for (const WayRow& way : ways().rows()) states.push_back(stateOf(player, way));
  return states;
}

bool isFree(const Player& player, const WayRow& way, std::int64_t now) {
  return way.free && now + tolerance >= player.part<Tavern>().free(way.kind) &&
         (!way.day || player.today<DrawsToday>().done < way.day);
}
// A free draw of which he has not been told.
bool hasNews(const Player& player, std::int64_t now) {
  const auto& tavern = player.part<Tavern>();
  return player.user.level >= client::Config::tavernMinLevel &&
         std::ranges::any_of(ways().rows(), [&](const WayRow& way) {
           return isFree(player, way, now) && tavern.free(way.kind) > tavern.told;
         });
}

int pickStar(const std::vector<StarChance>& chances, engine::Random& random) {
  return drawByWeight(chances, random, &StarChance::weight)->star;
}

client::HeroRowId pickHero(int star, engine::Random& random) {
  std::vector<client::HeroRowId> known;
  for (const auto& row : client::StaticDataManager::tables().heroes.rows())
    if (row.heroStar == star && row.color == 0) known.push_back(row.systemHeroId);
  return known.at(static_cast<std::size_t>(random.whole(0, static_cast<int>(known.size()) - 1)));
}

// Everybody's first guest asks nobody whether he may come.
client::HeroRowId firstGuest() {
  const auto& rows = client::StaticDataManager::tables().heroes.rows();
  return std::ranges::find(rows, "毛遂", &client::StaticHeroRecord::heroName)->systemHeroId;
}

void pay(Player& player, const WayRow& way, const client::RecruitHeroes& ask, std::int64_t now) {
  const client::ItemRef orders{ItemType::material, client::KnownItem::recruitOrder, way.orders};
  if (ask.times == 1 && isFree(player, way, now)) {
    player.part<Tavern>().free(way.kind) = now + way.free * minute;
  } else if (ask.times == 1 && way.orders && player.count(orders.type, orders.id) >= orders.count) {
    player.pay({.things = {orders}});
  } else {
    player.pay({.ingots = ask.price()});
    spent(player, Spending::recruiting, ask.price());
  }
}

// Who comes, one after the other. Of the second way, one of five stars does so at the tenth time
// at the latest.
std::vector<client::HeroRowId> drawn(Player& player, const WayRow& way, int times,
                                     engine::Random& random) {
  auto& tavern = player.part<Tavern>();
  if (way.kind == 0 && !std::exchange(tavern.met, true)) return {firstGuest()};
  std::vector<int> stars;
  for (int i = 0; i < times; ++i) {
    int star = pickStar(way.stars, random);
    if (way.kind == 1) {
      if (--tavern.untilCertain <= 0) star = pickStar(way.sureStars, random);
      if (star >= 5) tavern.untilCertain = certainAfter;
    }
    stars.push_back(star);
  }
  for (int left = way.sure; left > 0;) {
    int& star = stars.at(static_cast<std::size_t>(random.whole(0, times - 1)));
    if (star >= 5) continue;  // taken already
    star = pickStar(way.sureStars, random);
    --left;
  }
  std::vector<client::HeroRowId> heroes;
  for (const int star : stars) heroes.push_back(pickHero(star, random));
  return heroes;
}

client::HeroesRecruited draw(TestServer& on, Player& player, const client::RecruitHeroes& ask) {
  const WayRow* way = ways().find(ask.kind);
  player.must(way && ask.price(), Code::gone);
  // Only a full bag stops them: of ten heroes, some may stand in the door.
  player.must(static_cast<int>(player.heroes.size()) < player.user.heroBagLimit, Code::bagFull);
  auto& tavern = player.part<Tavern>();
  if (way->kind == 2) {
    player.must(player.user.vipLevel >= client::RecruitHeroes::thirdWayVip, Code::levelTooLow);
    player.must(tavern.closes + tolerance > on.now(), Code::gone);
    tavern.closes = 0;
  }
  int& today = player.today<DrawsToday>().done;
  player.must(!way->day || today < way->day, Code::usedUp);
  pay(player, *way, ask, on.now());  // the last one of a day may be free as well
  if (way->day) ++today;

  client::HeroesRecruited answer;
  for (const client::HeroRowId hero : drawn(player, *way, ask.times, on.random()))
    answer.heroes.push_back(player.add(rules::newHero(hero)));
  answer.kind = stateOf(player, *way);
  if (way->kind == 1 && ask.times == 10 && ++tavern.tens >= tensToOpen &&
      tavern.closes <= on.now()) {
    tavern.tens = 0;
    tavern.closes = on.now() + thirdWayOpenFor;
    answer.kind.open = true;
  }
  player.setBadge(badge, false);
  return answer;
}

}  // namespace

void TavernActs(TestServer& on) {
  on.atLogin([&on](Player& player, Json& dt) {
    dt["tis"] = client::writeRecord(stateOf(player));
    dt["time"] = player.part<Tavern>().closes;
    std::int64_t& told = player.part<Tavern>().told;
    told = -1;
    const bool news = hasNews(player, on.now());
    player.setBadge(badge, news);
    if (news) told = on.now();
  });
  on.atMidnight([](Player& player, Json& /*dt*/) {
    player.push("Tavern.pushTavernInfo", Json{{"tif", client::writeRecord(stateOf(player))}});
  });
  on.whenTimePasses([&on] {
    for (const std::string& id : on.playing()) {
      if (!hasNews(on.players().at(id), on.now())) continue;
      Player& player = on.player(id);
      player.part<Tavern>().told = on.now();
      player.light(badge);
    }
  });
  on.act("Tavern.draw",
         [&on](Player& player, const client::RecruitHeroes& ask) { return draw(on, player, ask); });
}

}  // namespace testserver
