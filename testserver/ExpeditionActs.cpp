#include <algorithm>
#include <array>
#include <cmath>
#include <set>

#include "client/events/ExpeditionRequests.h"
#include "client/store/OpenLevels.h"
#include "client/tables/StaticData.h"
#include "engine/base/Json.h"
#include "testserver/Deeds.h"
#include "testserver/Entry.h"
#include "testserver/TestServer.h"

namespace testserver {
namespace {

using client::CampBox;
using client::HeroRecord;
using client::WireId;
namespace data = client::StaticDataManager;

constexpr int fallen = 2001, twice = 2002;  // "Expedition.changePos"
constexpr std::size_t fullTeam = 6;
// The countries through which the road leads, camp by camp: from the peach wood to the drums.
constexpr std::array<int, client::expeditionCamps> grounds{1, 1, 1, 1, 3, 5, 5, 8,
                                                           8, 8, 6, 6, 7, 7, 15};

// What fights have left of somebody. Whoever is whole is not listed.
struct Walker {
  WireId hero;
  int place = 0;  // in the line-up, or among the enemies
  double left = 1;
  double rage = 50;
};
void fields(client::Fields& field, Walker& walker) {
  field("hero", walker.hero);
  field("place", walker.place);
  field("left", walker.left, 1);
  field("rage", walker.rage, 50);
}

// As much as one of the player's best six had when he set out: enemies are measured by it.
struct Strength {
  double life = 0, attack = 0, defence = 0;
};
void fields(client::Fields& field, Strength& strength) {
  field("life", strength.life);
  field("attack", strength.attack);
  field("defence", strength.defence);
}
Strength meanOf(const std::vector<const HeroRecord*>& heroes) {
  Strength mean;
  for (const HeroRecord* hero : heroes) {
    mean.life += hero->life;
    mean.attack += hero->physicalAttack;
    mean.defence += hero->physicalDefense;
  }
  const auto count = static_cast<double>(std::max<std::size_t>(1, heroes.size()));
  return {mean.life / count, mean.attack / count, mean.defence / count};
}

struct Expedition {
  static constexpr const char* key = "expedition";

  int number = 0;  // of all that he has begun
  int camp = 1;
  bool won = false;                 // its box can be opened
  bool over = false;                // all boxes are empty
  std::vector<std::string> rivals;  // who waits at each camp
  Strength begun;
  std::vector<Walker> heroes;
  std::vector<Walker> enemies;  // at this camp

  int mark() const { return 100 * number + camp; }
  Walker& of(const WireId& hero) { return entryOf(heroes, &Walker::hero, hero); }
};
void fields(client::Fields& field, Expedition& march) {
  field("number", march.number);
  field("camp", march.camp);
  field("won", march.won);
  field("over", march.over);
  field("rivals", march.rivals);
  field("begun", march.begun);
  field("heroes", march.heroes);
  field("enemies", march.enemies);
}

struct ExpeditionResets {
  static constexpr const char* key = "expeditionResets";
  int used = 0;
};
void fields(client::Fields& field, ExpeditionResets& resets) { field("used", resets.used); }

// The hero as the expedition sees him.
HeroRecord woundedHero(HeroRecord hero, const Walker& walker) {
  hero.expeditionLife = hero.life;
  hero.life = static_cast<int>(std::ceil(hero.life * walker.left));
  hero.expeditionAngle = static_cast<int>(std::lround(walker.rage));
  hero.pos = walker.place;
  return hero;
}
Warrior fit(Warrior warrior, const Walker& walker) {
  warrior.left = walker.left;
  warrior.rage = walker.rage;
  return warrior;
}
// After a fight, by the places in it.
void keepWounds(std::vector<Walker>& walkers, const std::vector<Warrior>& after) {
  for (Walker& walker : walkers) {
    if (walker.place == 0 || walker.left <= 0) continue;
    const auto one = std::ranges::find(after, walker.place, &Warrior::place);
    const bool stands = one != after.end() && one->left > 0;
    walker.left = stands ? one->left : 0;
    walker.rage = stands ? one->rage : 0;
  }
}

class Expeditions {
 public:
  explicit Expeditions(TestServer& on) : on_(on) {}

  Json show(Player& player) const {
    Expedition& march = marchOf(player);
    Json heroes = Json::array();
    for (const HeroRecord& hero : player.heroes) {
      const auto known = std::ranges::find(march.heroes, hero.userHeroId, &Walker::hero);
      heroes.push_back(client::writeRecord(
          woundedHero(hero, known == march.heroes.end() ? Walker{hero.userHeroId} : *known)));
    }
    return {{"bo",
             {{"step", client::writeRecord(stateOf(march))},
              {"hero", std::move(heroes)},
              {"num", player.today<ExpeditionResets>().used}}}};
  }

  client::MonsterEmbattleRecord enemyOf(Player& player, int mark) const {
    Expedition& march = marchOf(player);
    player.must(mark == march.mark(), Code::gone);
    const Player& rival = rivalOf(march);
    client::MonsterEmbattleRecord enemy{
        .name = rival.user.username, .level = rival.user.level, .id = rival.user.playerId};
    for (const HeroRecord& hero : teamAt(march))
      enemy.heroes.push_back(
          woundedHero(hero, *std::ranges::find(march.enemies, hero.pos, &Walker::place)));
    return enemy;
  }

  void move(Player& player, const client::MoveInExpedition& ask) const {
    Expedition& march = marchOf(player);
    const auto place = [&](const WireId& hero, int to) {
      player.held(hero);
      Walker& walker = march.of(hero);
      player.must(to >= 0 && to <= static_cast<int>(fullTeam), Code::cannotFight);
      player.must(to == 0 || walker.left > 0, fallen);
      walker.place = to;
    };
    place(ask.hero, ask.place);
    if (ask.other) place(*ask.other, ask.otherPlace.value_or(0));
    std::set<int> places;
    std::set<client::CharacterId> characters;
    for (const Walker& walker : lineUp(player, march)) {
      player.must(places.insert(walker.place).second, Code::cannotFight);
      player.must(characters.insert(player.held(walker.hero).row().heroId).second, twice);
    }
  }

  client::ExpeditionStateRecord openBox(Player& player, int mark) const {
    Expedition& march = marchOf(player);
    player.must(mark == march.mark() && march.won, Code::gone);
    player.give(data::getExpeditionBox(march.camp)->boxInfo);
    march.won = false;
    if (march.camp == client::expeditionCamps) {
      march.over = true;
    } else {
      ++march.camp;
      meetEnemies(march);
    }
    return stateOf(march);
  }

  void beginAnew(Player& player) const {
    int& used = player.today<ExpeditionResets>().used;
    player.must(used < data::getVipByLevel(player.user.vipLevel).expeditionResetTimes,
                client::ExpeditionReset::noneLeft);
    if (used++ > 0)
      player.pay({.ingots = client::expeditionResetPrice},
                 {.ingots = client::ExpeditionReset::tooFewIngots});
    begin(player, player.part<Expedition>());
  }

  // The expedition has a line-up of its own: whom the client names is of no account.
  Encounter meet(Player& player, const Json& asked) const {
    Expedition& march = marchOf(player);
    player.must(engine::json::small(asked, "exId") == march.mark() && !march.won && !march.over,
                Code::cannotFight);
    Encounter encounter{.defender = rivalOf(march).user.username,
                        .ground = grounds.at(static_cast<std::size_t>(march.camp) - 1)};
    for (const Walker& walker : lineUp(player, march))
      encounter.attackers.push_back(
          fit(warriorOf(player, player.held(walker.hero), walker.place), walker));
    player.must(!encounter.attackers.empty(), Code::cannotFight);
    for (const HeroRecord& hero : teamAt(march)) {
      const Walker& walker = *std::ranges::find(march.enemies, hero.pos, &Walker::place);
      if (walker.left > 0) encounter.defenders.push_back(fit(warriorOf(hero, hero.pos), walker));
    }
    return encounter;
  }

  void settle(Player& player, const Outcome& outcome) const {
    Expedition& march = marchOf(player);
    keepWounds(march.heroes, outcome.attackers);
    keepWounds(march.enemies, outcome.defenders);
    for (Walker& walker : march.heroes)
      if (walker.left <= 0) walker.place = 0;
    march.won = outcome.result == client::FightOutcome::attackerWon;
    if (march.won) did(player, Deed::expedition);
  }

 private:
  Expedition& marchOf(Player& player) const {
    player.must(player.user.level >= client::Config::expeditionMinLevel, Code::levelTooLow);
    auto& march = player.part<Expedition>();
    const bool rivalsAreThere = std::ranges::all_of(
        march.rivals, [this](const std::string& id) { return on_.players().contains(id); });
    if (march.rivals.empty() || !rivalsAreThere) begin(player, march);
    return march;
  }

  // The same people as in the other contests, the strongest last.
  void begin(Player& player, Expedition& march) const {
    march = {.number = march.number + 1};
    std::vector<std::string> rivals;
    for (const std::string& id : on_.neighbours())
      if (teamOf(on_.players().at(id)).size() == fullTeam) rivals.push_back(id);
    while (std::ssize(rivals) > client::expeditionCamps)
      rivals.erase(rivals.begin() + on_.random().whole(0, static_cast<int>(rivals.size()) - 1));
    std::ranges::sort(rivals, {},
                      [this](const std::string& id) { return on_.players().at(id).user.level; });
    march.rivals = std::move(rivals);

    std::vector<const HeroRecord*> best;
    best.reserve(player.heroes.size());
    for (const HeroRecord& hero : player.heroes) best.push_back(&hero);
    std::ranges::sort(best, std::greater(), [](const HeroRecord* hero) { return hero->sword(); });
    best.resize(std::min(best.size(), fullTeam));
    march.begun = meanOf(best);
    for (const HeroRecord& hero : player.heroes)  // the formation leads the way
      if (hero.isFighting()) march.heroes.push_back({.hero = hero.userHeroId, .place = hero.pos});
    meetEnemies(march);
  }

  void meetEnemies(Expedition& march) const {
    march.enemies.clear();
    for (const HeroRecord& hero : rivalOf(march).heroes)
      if (hero.isFighting()) march.enemies.push_back({.hero = hero.userHeroId, .place = hero.pos});
  }

  const Player& rivalOf(const Expedition& march) const {
    return on_.players().at(march.rivals.at(static_cast<std::size_t>(march.camp) - 1));
  }

  // Each camp asks for more of what the player had at the beginning.
  std::vector<HeroRecord> teamAt(const Expedition& march) const {
    constexpr double atFirst = .2, more = .04;
    const double share = atFirst + more * (march.camp - 1);
    std::vector<const HeroRecord*> heroes;
    for (const HeroRecord& hero : rivalOf(march).heroes)
      if (hero.isFighting()) heroes.push_back(&hero);
    const Strength own = meanOf(heroes);
    std::vector<HeroRecord> team;
    for (const HeroRecord* hero : heroes) {
      HeroRecord& one = team.emplace_back(*hero);
      const auto measure = [&](int& value, double owned, double wanted) {
        value = std::max(1, static_cast<int>(std::lround(value * share * wanted / owned)));
      };
      measure(one.life, own.life, march.begun.life);
      measure(one.physicalAttack, own.attack, march.begun.attack);
      measure(one.physicalDefense, own.defence, march.begun.defence);
    }
    return team;
  }

  // Whoever has been sold since is gone.
  static std::vector<Walker> lineUp(const Player& player, const Expedition& march) {
    std::vector<Walker> team;
    for (const Walker& walker : march.heroes)
      if (walker.place > 0 && std::ranges::find(player.heroes, walker.hero,
                                                &HeroRecord::userHeroId) != player.heroes.end())
        team.push_back(walker);
    return team;
  }

  client::ExpeditionStateRecord stateOf(const Expedition& march) const {
    const auto team = rivalOf(march).heroes;
    const auto leader = std::ranges::find_if(team, &HeroRecord::isFighting);
    return {.exId = march.mark(),
            .boxState = static_cast<int>(march.won ? CampBox::ready : CampBox::locked),
            .index = march.camp,
            .bone = std::to_string(leader->row().modelId),
            .monsterState = march.over};
  }

  TestServer& on_;
};

}  // namespace

void ExpeditionActs(TestServer& on) {
  const Expeditions marches(on);
  on.act("Expedition.show", [marches](Player& player) -> Json { return marches.show(player); });
  on.act("Expedition.showHero",
         [marches](Player& player, const client::ShowCamp& ask) -> client::MonsterEmbattleRecord {
           return marches.enemyOf(player, ask.exId);
         });
  on.act("Expedition.changePos", [marches](Player& player, const client::MoveInExpedition& ask) {
    marches.move(player, ask);
  });
  on.act("Expedition.getGift", [marches](Player& player, const client::ShowCamp& ask) -> Json {
    return {{"setp", client::writeRecord(marches.openBox(player, ask.exId))}};
  });
  on.act("Expedition.replace", [marches](Player& player) { marches.beginAnew(player); });
  on.battlefield().kinds[client::FightKind::expeditionFight] = {
      .meet = [marches](Player& player, const Json& asked) { return marches.meet(player, asked); },
      .settle = [marches](Player& player, const Json&, const Outcome& outcome,
                          client::FightResultRecord&) { marches.settle(player, outcome); }};
}

}  // namespace testserver
