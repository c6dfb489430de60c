#include <algorithm>

#include "client/events/HeroRequests.h"
#include "client/tables/StaticData.h"
#include "testserver/Growth.h"
#include "testserver/TestServer.h"

namespace testserver {
namespace {

using client::EquipmentRecord;
using client::HeroRecord;
using client::WireId;

constexpr int places = 6;
constexpr int sameCharacter = 2001, allPlacesTaken = 2002, otherHeroes = 2001;

HeroRecord* standingAt(Player& player, int place) {
  const auto found = std::ranges::find(player.heroes, place, &HeroRecord::pos);
  return place == 0 || found == player.heroes.end() ? nullptr : &*found;
}

bool suits(const EquipmentRecord& piece, const HeroRecord& hero) {
  return piece.row().career == client::anyCareer || piece.row().career == hero.row().career;
}

// A hero enters the formation, takes another's place there, or leaves it.
Json place(Player& player, const client::PlaceHero& ask) {
  HeroRecord& hero = player.held(ask.hero);
  player.must(ask.place >= 0 && ask.place <= places, Code::gone);
  HeroRecord* const before = standingAt(player, ask.place);
  Json changed = Json::array(), worn = Json::array();
  int weaponsOff = 0;
  if (ask.place > 0 && before != &hero) {
    const auto fighting = std::ranges::count_if(player.heroes, &HeroRecord::isFighting);
    const bool joins = !before && !hero.isFighting();
    player.must(
        !joins || fighting < client::StaticDataManager::getBattleNumByUserLevel(player.user.level),
        allPlacesTaken);
    for (const HeroRecord& other : player.heroes)
      player.must(&other == &hero || &other == before || !other.isFighting() ||
                      other.row().heroId != hero.row().heroId,
                  sameCharacter);
  }
  if (before && before != &hero) {
    // Whoever takes a place takes over what was worn there.
    for (EquipmentRecord& piece : player.equipment) {
      if (piece.userHeroId == hero.userHeroId) {
        piece.userHeroId = {};
      } else if (piece.userHeroId == before->userHeroId) {
        piece.userHeroId = suits(piece, hero) ? hero.userHeroId : WireId();
        if (!piece.userHeroId) weaponsOff = 1;
      } else {
        continue;
      }
      worn.push_back({{"userEquipId", piece.userEquipID.sent()},
                      {"userHeroId", piece.userHeroId ? piece.userHeroId.sent() : Json()}});
    }
    before->pos = hero.pos;
    changed.push_back(client::writeRecord(rules::fillValues(player, *before)));
  }
  hero.pos = ask.place;
  changed.push_back(client::writeRecord(rules::fillValues(player, hero)));
  return {{"hl", changed}, {"ueids", worn}, {"st", weaponsOff}};
}

}  // namespace

void EmbattleActs(TestServer& on) {
  on.act("Embattle.change", place);
  on.act("Embattle.amend", [](Player& player, const Json& ask) {
    std::vector<std::pair<HeroRecord*, int>> asked;
    for (int place = 1; place <= places; ++place) {
      const WireId id(engine::json::at(ask, "p" + std::to_string(place)));
      if (id) asked.emplace_back(&player.held(id), place);
    }
    // The same heroes as before, each once.
    player.must(std::ranges::count_if(player.heroes, &HeroRecord::isFighting) == std::ssize(asked),
                otherHeroes);
    for (auto& [hero, place] : asked) player.must(hero->isFighting(), otherHeroes);
    for (auto& [hero, place] : asked) hero->pos = 0;
    for (auto& [hero, place] : asked) {
      player.must(hero->pos == 0, otherHeroes);
      hero->pos = place;
    }
  });
}

}  // namespace testserver
