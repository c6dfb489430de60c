#include "testserver/Battlefield.h"

#include <algorithm>
#include <set>

#include "client/tables/StaticData.h"
#include "engine/base/Json.h"
#include "testserver/Makers.h"
#include "testserver/PointsMode.h"

namespace testserver {

namespace data = client::StaticDataManager;

Warrior warriorOf(const Player& player, const client::HeroRecord& hero, int place) {
  Warrior warrior = warriorOf(hero, place);
  for (const client::EquipmentRecord& piece : player.equipment)
    if (piece.userHeroId == hero.userHeroId) warrior.wears.push_back(piece.row().predestinedId);
  return warrior;
}

std::vector<Warrior> teamOf(const Player& player) {
  std::vector<Warrior> team;
  for (const client::HeroRecord& hero : player.heroes)
    if (hero.isFighting()) team.push_back(warriorOf(player, hero, hero.pos));
  return team;
}

std::vector<Warrior> heroesSent(Player& player, const Json& asked) {
  std::vector<Warrior> sent;
  std::set<client::CharacterId> characters;
  for (int place = 1; place <= 6; ++place) {
    const client::WireId id(engine::json::at(asked, "p" + std::to_string(place)));
    if (!id) continue;
    const client::HeroRecord& hero = player.held(id);
    Player::must(characters.insert(hero.row().heroId).second, Code::cannotFight);
    sent.push_back(warriorOf(player, hero, place));
  }
  const auto most = static_cast<std::size_t>(data::getBattleNumByUserLevel(player.user.level));
  Player::must(!sent.empty() && sent.size() <= most, Code::cannotFight);
  return sent;
}

Outcome Battlefield::decide(const Encounter& encounter) {
  return fight(data::tables().more<BattleRules>(), random_, encounter.attackers,
               encounter.defenders);
}

client::FightResultRecord Battlefield::told(client::FightKind kind, const Player& player,
                                            const Encounter& encounter, const Outcome& outcome) {
  return {.dropList = client::Drop(),
          .type = kind,
          .result = outcome.result,
          .reportData = engine::json::write(outcome.report),
          .forcesId = encounter.wave,
          .backgroundId = encounter.ground,
          .defUsername = encounter.defender,
          .atkUsername = player.user.username};
}

client::FightResultRecord Battlefield::pushed(client::FightKind kind, const Player& player) {
  Encounter encounter{
      .attackers = teamOf(player), .defenders = strangers(player.user.level), .defender = "过路人"};
  const Outcome outcome = decide(encounter);
  client::FightResultRecord record = told(kind, player, encounter, outcome);
  if (kind == client::FightKind::thousandFight) record.point = pointsFor(record.result);
  return record;
}

std::vector<Warrior> Battlefield::strangers(int level) {
  std::vector<client::CharacterId> everybody;
  for (const auto& hero : data::tables().heroes.rows())
    if (hero.color == 0) everybody.push_back(hero.heroId);
  std::vector<Warrior> found;
  for (int place = 1; place <= data::getBattleNumByUserLevel(level); ++place) {
    const auto one = everybody.begin() + random_.whole(0, static_cast<int>(everybody.size()) - 1);
    const auto* row = data::getHeroBySystemHeroId(makers::bestRow(*one, level));
    found.push_back(warriorOf(*row, level, place));
    everybody.erase(one);
  }
  return found;
}

}  // namespace testserver
