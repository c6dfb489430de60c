// The expedition as the server keeps it.
#include <set>

#include "client/events/ExpeditionRequests.h"
#include "tests/net/TwoPlayers.h"
#include "testserver/Makers.h"

namespace testserver {
namespace {

using client::readRecord;

class ExpeditionTest : public TwoPlayers {
 protected:
  Player& me() { return server.player(one.id()); }
  Json answer(const std::string& act) { return one.heard[act + "Rq"].back(); }
  client::ExpeditionStateRecord state() {
    ask(one, "Expedition.show");
    return readRecord<client::ExpeditionStateRecord>(answer("Expedition.show")["bo"]["step"]);
  }
  std::vector<client::HeroRecord> heroes() {
    ask(one, "Expedition.show");
    return readRecord<std::vector<client::HeroRecord>>(answer("Expedition.show")["bo"]["hero"]);
  }
  // A player with so many heroes, each of them dressed.
  void gather(int level, int count, int choice) {
    Player& player = me();
    player.heroes.clear();
    player.equipment.clear();
    player.user.level = level;
    player.user.heroBagLimit = player.user.equipBagLimit = 200;
    while (std::ssize(player.heroes) < count) makers::gatherTeam(player, choice += 5);
    player.heroes.resize(count);
    for (client::HeroRecord& hero : player.heroes) hero.pos = 0;  // both teams had the same places
  }
  // The best six who still stand.
  bool lineUp() {
    auto all = heroes();
    for (const auto& hero : all)
      if (hero.pos) ask(one, "Expedition.changePos", {{"hId1", hero.userHeroId.sent()}, {"p1", 0}});
    std::ranges::sort(all, std::greater(), [](const auto& hero) { return hero.sword(); });
    int place = 0;
    for (const auto& hero : all)
      if (hero.life > 0 && place < 6 &&
          ask(one, "Expedition.changePos", {{"hId1", hero.userHeroId.sent()}, {"p1", place + 1}}) ==
              1000)
        ++place;
    return place > 0;
  }
  int march() {
    while (true) {
      const auto now = state();
      if (isOver(now)) return 16;
      if (boxOf(now) == client::CampBox::ready) {
        EXPECT_EQ(ask(one, "Expedition.getGift", {{"exId", now.exId}}), 1000);
        continue;
      }
      if (!lineUp()) return now.index;
      EXPECT_EQ(ask(one, "Battle.fight", {{"tp", 13}, {"exId", now.exId}}), 1000);
    }
  }
};

// With six heroes one comes far; with twelve one may come to the end.
TEST_F(ExpeditionTest, ItAsksForMoreThanOneTeam) {
  const auto camps = [this](int level, int heroes) {
    constexpr int marches = 5;
    int sum = 0;
    for (int i = 0; i < marches; ++i) {
      gather(level, heroes, i);
      server.moveClock(24 * 60 * minute);
      server.passTime();
      EXPECT_EQ(ask(one, "Expedition.replace"), 1000);
      sum += march();
    }
    return sum / marches;
  };
  for (const int level : {30, 45}) {
    const int alone = camps(level, 6), relieved = camps(level, 12);
    EXPECT_GE(alone, 8) << level;
    EXPECT_LE(alone, 15) << level;
    EXPECT_GE(relieved, 11) << level;
  }
}

TEST_F(ExpeditionTest, AMarchOutlastsTheServer) {
  ASSERT_TRUE(lineUp());
  ASSERT_EQ(ask(one, "Battle.fight", {{"tp", 13}, {"exId", state().exId}}), 1000);
  ask(one, "Expedition.show");
  const Json before = answer("Expedition.show");
  me() = readRecord<Player>(client::writeRecord(me()));  // as its file keeps him
  ask(one, "Expedition.show");
  EXPECT_EQ(answer("Expedition.show"), before);
}

// Whose fragments the game says are to be had there.
TEST_F(ExpeditionTest, TheShopHasTheTravellers) {
  std::set<int> sold;
  for (int day = 0; day < 40; ++day) {
    ASSERT_EQ(ask(one, "MysteryMall.refresh", {{"mt", 2}, {"tp", -1}}), 1000);
    const Json shop = answer("MysteryMall.refresh");
    for (const Json& offer : shop["mls"]) sold.insert(offer["tid"].get<int>());
    server.moveClock(24 * 60 * minute);
  }
  for (const int fragment : {50011, 50041, 50191, 50241, 50251})
    EXPECT_TRUE(sold.contains(fragment)) << fragment;
}

TEST_F(ExpeditionTest, TheLineUpTakesWhoCanFight) {
  for (client::HeroRecord& hero : me().heroes) hero.pos = 0;  // else they lead the way
  const auto all = heroes();
  const auto place = [&](std::size_t hero, int to) {
    return ask(one, "Expedition.changePos", {{"hId1", all.at(hero).userHeroId.sent()}, {"p1", to}});
  };
  EXPECT_EQ(place(0, 1), 1000);
  EXPECT_EQ(place(1, 1), Code::cannotFight) << "somebody stands there";
  EXPECT_EQ(place(1, 7), Code::cannotFight);
  client::HeroRecord double_ = me().heroes.at(0);
  double_.userHeroId = {};
  me().give(double_);
  EXPECT_EQ(
      ask(one, "Expedition.changePos", {{"hId1", me().heroes.back().userHeroId.sent()}, {"p1", 2}}),
      2002);
  setStrength(one, weak);
  const auto now = state();
  EXPECT_EQ(ask(one, "Battle.fight", {{"tp", 13}, {"exId", now.exId + 1}}), Code::cannotFight);
  EXPECT_EQ(ask(one, "Battle.fight", {{"tp", 13}, {"exId", now.exId}}), 1000);
  EXPECT_EQ(place(0, 1), 2001) << "he has fallen";
  EXPECT_EQ(ask(one, "Expedition.getGift", {{"exId", now.exId}}), Code::gone);
}

}  // namespace
}  // namespace testserver
