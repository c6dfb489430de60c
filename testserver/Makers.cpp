#include "testserver/Makers.h"

#include <algorithm>

#include "client/store/Growth.h"
#include "client/tables/StaticData.h"

namespace testserver::makers {
namespace {

using client::EquipmentRecord;
using client::EquipSlot;
using client::HeroRecord;

client::StaticTables& tables() { return client::StaticDataManager::tables(); }

constexpr int topQuality = 9;

}  // namespace

int leastLevel(const client::StaticHeroRecord& row) {
  const client::HeroRowId before(row.systemHeroId.value - 1);
  const auto* upgrade = client::StaticDataManager::getHeroUpgradesById(before);
  return row.color > 0 && upgrade ? upgrade->needLevel : 1;
}

client::HeroRowId bestRow(client::CharacterId hero, int level) {
  client::HeroRowId best;
  for (const auto* row : tables().heroesByCharacter.all(hero.value))
    if (leastLevel(*row) <= level) best = row->systemHeroId;
  return best;
}

HeroRecord hero(client::HeroRowId row, int level) {
  HeroRecord hero = rules::newHero(row);
  hero.level = level;
  hero.exp = client::StaticDataManager::getExpByHeroLevel(level);
  const auto nodes = client::DataManager::getHeroNodes(hero.row().color, hero.row().career);
  for (int lit = 0; lit < level % 6; ++lit)
    hero.litNodes += (lit ? "," : "") + std::to_string(nodes[static_cast<std::size_t>(lit)].value);
  hero.stageExp = hero.stageRow().needExp / 3;
  return hero;
}

const client::StaticEquipmentRecord* bestPiece(const HeroRecord& hero, EquipSlot slot,
                                               int quality) {
  const client::StaticEquipmentRecord* best = nullptr;
  const auto worth = [&](const client::StaticEquipmentRecord& row) {
    return row.equipStar + (row.relationHero == hero.row().heroId ? 10 : 0);
  };
  for (const auto& row : tables().equipment.rows()) {
    const bool suits = row.career == client::anyCareer || row.career == hero.row().career;
    const bool comesSoFar = row.equipStar <= 1 + hero.level / 12;  // as in the campaign
    if (row.equipType == slot && row.equipColor == quality && suits && comesSoFar &&
        (!best || worth(row) > worth(*best)))
      best = &row;
  }
  return best;
}

EquipmentRecord piece(client::EquipRowId row, int level) {
  EquipmentRecord piece = rules::newPiece(row);
  return rules::atLevel(piece, std::max(1, level));
}

void setGems(EquipmentRecord& piece) {
  for (int socket = 1; socket <= piece.stoneHoleNum; ++socket) {
    const client::StaticStoneRecord* best = nullptr;
    for (const auto& gem : tables().stones.rows())
      if (gem.stoneType == socket && gem.colorLimit <= piece.row().equipColor &&
          (!best || gem.level > best->level))
        best = &gem;
    if (best) piece.stoneList.push_back({best->stoneId, socket});
  }
  rules::fillValues(piece);
}

void dress(Player& player, HeroRecord& hero) {
  const int quality = std::max(0, hero.row().color - 1);
  for (const EquipSlot slot : {EquipSlot::weapon, EquipSlot::armour, EquipSlot::mount}) {
    const auto* row = bestPiece(hero, slot, quality);
    if (!row) continue;
    EquipmentRecord& worn = player.give(piece(row->equipId, hero.level));
    worn.userHeroId = hero.userHeroId;
    for (int kind = 1; kind <= rules::openRefineKinds(worn); ++kind)
      rules::setRefineLevel(player, worn, kind, std::min(5, hero.level / (8 * kind)));
    setGems(worn);
  }
  rules::fillValues(player, hero);
}

void gatherTeam(Player& player, int choice) {
  const auto& rows = tables().heroes.rows();
  constexpr std::size_t qualities = topQuality + 1, step = 7;
  const std::size_t characters = rows.size() / qualities;
  const int fighters = client::StaticDataManager::getBattleNumByUserLevel(player.user.level);
  for (int place = 1; place <= fighters && characters > 0; ++place) {
    const std::size_t who =
        (static_cast<std::size_t>(choice) + step * static_cast<std::size_t>(place)) % characters;
    const int level = std::max(1, player.user.level - place);
    HeroRecord& fighter = player.give(hero(bestRow(rows[who * qualities].heroId, level), level));
    fighter.pos = place;
    dress(player, fighter);
  }
}

}  // namespace testserver::makers
