#include "testserver/Growth.h"

#include <algorithm>

#include "client/tables/StaticData.h"
#include "client/tables/TableReader.h"
#include "testserver/Battle.h"

namespace testserver::rules {
namespace {

struct LevelPriceRow {
  int level = 0;
  int heroCopper = 0;
  int heroSouls = 0;
  int pieceCopper = 0;
};
template <class Visitor>
void columns(Visitor& cell, LevelPriceRow& row) {
  cell("level", row.level);
  cell("heroCopper", row.heroCopper);
  cell("heroSouls", row.heroSouls);
  cell("pieceCopper", row.pieceCopper);
}
int keyOf(const LevelPriceRow& row) { return row.level; }

struct GrowthTables {
  explicit GrowthTables(const engine::Files& files)
      : levelPrices(files, "server_data/levelPrices.json", "level") {}
  client::Table<LevelPriceRow> levelPrices;
};

const LevelPriceRow& priceOf(int level) {
  static const LevelPriceRow none;
  const auto* row =
      client::StaticDataManager::tables().more<GrowthTables>().levelPrices.find(level);
  return row ? *row : none;
}

// What he is worth with nothing worn; fights take the same of those who wait in a wave.
Warrior bare(const client::HeroRecord& hero, int level) { return warriorOf(hero.row(), level, 1); }

// Each level of a piece adds this part of its row's values.
constexpr double pieceGrowth = .05;

}  // namespace

int levelAt(std::int64_t playerExp) {
  int level = 1;
  while (true) {
    const auto next = client::StaticDataManager::getExpByUserLevel(level + 1);
    if (next < 0 || next > playerExp) return level;
    ++level;
  }
}

client::HeroRecord newHero(client::HeroRowId row) {
  client::HeroRecord hero;
  hero.systemHeroId = row;
  return fillValues({}, hero);
}
client::EquipmentRecord newPiece(client::EquipRowId row) {
  client::EquipmentRecord piece;
  piece.equipId = row;
  return fillValues(piece);
}

client::HeroRecord& fillValues(const Player& player, client::HeroRecord& hero) {
  const client::StaticHeroRecord& row = hero.row();
  const Warrior own = bare(hero, hero.level);
  hero.life = static_cast<int>(own.life);
  hero.physicalAttack = static_cast<int>(own.attack);
  hero.physicalDefense = static_cast<int>(own.defence);
  hero.hit = row.hit;
  hero.dodge = row.dodge;
  hero.crit = row.crit;
  hero.parry = row.parry;
  hero.sellPrice = row.price;
  if (!hero.userHeroId) return hero;
  for (const client::EquipmentRecord& piece : player.equipment) {
    if (piece.userHeroId != hero.userHeroId) continue;
    hero.life += piece.life;
    hero.physicalAttack += piece.physicalAttack;
    hero.physicalDefense += piece.physicalDefense;
  }
  return hero;
}

client::EquipmentRecord& fillValues(client::EquipmentRecord& piece) {
  const client::StaticEquipmentRecord& row = piece.row();
  const auto grown = [&](int value) {
    return static_cast<int>(value * (1 + pieceGrowth * piece.equipLevel));
  };
  piece.equType = row.equType;
  piece.stoneHoleNum = row.stoneHoleNum;
  piece.life = piece.baseLife = grown(row.life);
  piece.physicalAttack = piece.basePhysicAttack = grown(row.attack);
  piece.physicalDefense = piece.basePhysicDefense = grown(row.defense);
  return piece;
}

client::HeroRecord atLevel(client::HeroRecord hero, int level) {
  const Warrior before = bare(hero, hero.level), after = bare(hero, level);
  const auto added = [](double from, double to) {
    return static_cast<int>(to) - static_cast<int>(from);
  };
  hero.life += added(before.life, after.life);
  hero.physicalAttack += added(before.attack, after.attack);
  hero.physicalDefense += added(before.defence, after.defence);
  hero.level = level;
  return hero;
}

client::EquipmentRecord atLevel(client::EquipmentRecord piece, int level) {
  piece.equipLevel = level;
  return fillValues(piece);
}

client::HeroRecord nextLevel(const client::HeroRecord& hero) {
  const client::HeroRecord next = atLevel(hero, hero.level + 1);
  client::HeroRecord gain;
  gain.userHeroId = hero.userHeroId;
  gain.systemHeroId = hero.systemHeroId;
  gain.level = next.level;
  gain.pos = hero.pos;
  gain.life = next.life - hero.life;
  gain.physicalAttack = next.physicalAttack - hero.physicalAttack;
  gain.physicalDefense = next.physicalDefense - hero.physicalDefense;
  return gain;
}

Price levelPrice(int heroLevel) {
  const LevelPriceRow& row = priceOf(heroLevel);
  return {.copper = row.heroCopper, .martialSouls = row.heroSouls};
}
Price pieceLevelPrice(int pieceLevel) { return {.copper = priceOf(pieceLevel).pieceCopper}; }

}  // namespace testserver::rules
