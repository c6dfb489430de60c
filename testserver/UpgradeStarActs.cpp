#include <algorithm>
#include <utility>

#include "client/events/UpgradeStarRequests.h"
#include "testserver/Entry.h"
#include "testserver/Growth.h"
#include "testserver/TestServer.h"

namespace testserver {
namespace {

using client::EatFragments;
using client::EatHeroes;
using client::HeroRecord;
using client::StarRaised;
using client::WireId;
using Event = HeroRecord::StageEvent;

HeroRecord& riser(Player& player, const WireId& id, Event needed) {
  HeroRecord& hero = player.held(id);
  player.must(hero.isFighting() && hero.level >= client::RaiseStar::leastLevel &&
                  hero.heroStar() >= client::RaiseStar::leastStars,
              Code::levelTooLow);
  player.must(hero.stageEvent() == needed, Code::gone);
  return hero;
}

// Experience that heroes were given beyond the last stage of a star. A breakthrough counts copies
// alone, so it waits until they have come through.
struct StarRest {
  WireId hero;
  int experience = 0;
};
void fields(client::Fields& field, StarRest& one) {
  field("hero", one.hero);
  field("experience", one.experience);
}
struct StarRests {
  static constexpr const char* key = "starRests";
  std::vector<StarRest> all;

  int& of(const WireId& hero) { return entryOf(all, &StarRest::hero, hero).experience; }
};
void fields(client::Fields& field, StarRests& rests) { field("all", rests.all); }

// A full stage opens the next one, where the rest counts on.
void feed(Player& player, HeroRecord& hero, int experience) {
  int& rest = player.part<StarRests>().of(hero.userHeroId);
  hero.stageExp += experience + std::exchange(rest, 0);
  while (hero.stageEvent() == Event::rankUp && hero.stageExp >= hero.maxStageExp()) {
    hero.stageExp -= hero.maxStageExp();
    ++hero.stage;
  }
  if (hero.stageEvent() != Event::rankUp) rest = std::exchange(hero.stageExp, 0);
}

// They leave the player half of the souls that their levels took, and what they wore.
client::Drop consume(Player& player, const WireId& eater, const std::vector<WireId>& eaten) {
  std::int64_t souls = 0;
  for (const WireId& id : eaten) {
    const HeroRecord& hero = player.held(id);
    player.must(id != eater && !hero.locked && !hero.isFighting(), Code::gone);
    souls += rules::soulsIn(hero);
    player.release(id);
  }
  return player.give({{client::ItemType::martialSoul, 0, souls / 2}});
}

StarRaised eatHeroes(Player& player, const EatHeroes& ask) {
  int experience = 0;
  riser(player, ask.hero, Event::rankUp);
  for (const WireId& id : ask.eaten) experience += player.held(id).swallowExp;
  auto back = consume(player, ask.hero, ask.eaten);
  HeroRecord& hero = player.held(ask.hero);
  feed(player, hero, experience);
  return {rules::fillValues(player, hero), std::move(back)};
}

StarRaised eatFragments(Player& player, const EatFragments& ask) {
  HeroRecord& hero = riser(player, ask.hero, Event::rankUp);
  int experience = 0;
  for (const int id : ask.stacks) {
    const auto* row = client::StaticDataManager::getFragmentById(id);
    const auto count = player.count(client::ItemType::fragment, id);
    player.must(row && row->isOfHero() && !row->isUniversal() && count > 0, Code::tooFew);
    player.pay({.things = {{client::ItemType::fragment, id, count}}});
    experience += row->swallowExp * static_cast<int>(count);
  }
  feed(player, hero, experience);
  return {rules::fillValues(player, hero)};
}

StarRaised breakThrough(Player& player, const EatHeroes& ask) {
  const client::CharacterId own = riser(player, ask.hero, Event::breakThrough).row().heroId;
  for (const WireId& id : ask.eaten) player.must(player.held(id).row().heroId == own, Code::tooFew);
  auto back = consume(player, ask.hero, ask.eaten);
  HeroRecord& hero = player.held(ask.hero);
  hero.stageExp += static_cast<int>(ask.eaten.size());
  if (hero.stageExp >= hero.maxStageExp()) {
    hero.star = hero.heroStar() + 1;
    hero.stageExp = 0;
    ++hero.stage;
    feed(player, hero, 0);
  }
  return {rules::fillValues(player, hero), std::move(back)};
}

}  // namespace

void UpgradeStarActs(TestServer& on) {
  on.act("Hero.eatHero", eatHeroes);
  on.act("Hero.eatFragment", eatFragments);
  on.act("Hero.heroBreak", breakThrough);
}

}  // namespace testserver
