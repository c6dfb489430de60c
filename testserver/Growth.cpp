#include "testserver/Growth.h"

#include <algorithm>
#include <array>

#include "client/tables/StaticData.h"
#include "client/tables/TableReader.h"
#include "testserver/Battle.h"

namespace testserver::rules {
namespace {

// What the next level takes.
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

struct PieceRow {
  client::EquipRowId equipId;
  int advanceLevel = 0;  // that it must reach before its next quality
  int price = 0;         // in copper, when it is sold
};
template <class Visitor>
void columns(Visitor& cell, PieceRow& row) {
  cell("equipId", row.equipId);
  cell("advanceLevel", row.advanceLevel);
  cell("price", row.price);
}
int keyOf(const PieceRow& row) { return row.equipId.value; }

struct GrowthTables {
  explicit GrowthTables(const engine::Files& files)
      : levelPrices(files, "server_data/levelPrices.json", "level"),
        pieces(files, "server_data/pieces.json", "equipId") {}
  client::Table<LevelPriceRow> levelPrices;
  client::Table<PieceRow> pieces;
};

template <class Row>
Row rowOf(client::Table<Row> GrowthTables::*table, int key) {
  const Row* row = (client::StaticDataManager::tables().more<GrowthTables>().*table).find(key);
  return row ? *row : Row();
}
LevelPriceRow priceOf(int level) { return rowOf(&GrowthTables::levelPrices, level); }

// What he is worth with nothing worn; fights take the same of those who wait in a wave.
Warrior bare(const client::HeroRecord& hero, int level) { return warriorOf(hero.row(), level, 1); }

// In the order in which gems number them.
std::array<int*, 9> valuesOf(client::HeroRecord& hero) {
  return {&hero.physicalAttack, &hero.physicalDefense, &hero.life, &hero.hit,      &hero.dodge,
          &hero.bogey,          &hero.parry,           &hero.crit, &hero.toughness};
}

}  // namespace

int levelAt(std::int64_t playerExp) {
  int level = 1;
  while (true) {
    const auto next = client::StaticDataManager::getExpByUserLevel(level + 1);
    if (next < 0 || next > playerExp) return level;
    ++level;
  }
}

bool rest(client::UserInfoRecord& user, std::int64_t now) {
  const std::int64_t interval = user.power_add_interval;
  if (interval <= 0) return false;
  const int most = client::StaticDataManager::staminaLimit(user.level);
  if (user.power >= most) {  // the time begins when he spends some
    user.power_add_time = now + interval;
    return false;
  }
  if (now < user.power_add_time) return false;
  const std::int64_t points = 1 + (now - user.power_add_time) / interval;
  user.power_add_time += points * interval;
  user.power = static_cast<int>(std::min<std::int64_t>(most, user.power + points));
  return true;
}

client::HeroRecord newHero(client::HeroRowId row) {
  client::HeroRecord hero;
  hero.systemHeroId = row;
  hero.stage = std::max(1, hero.stageLimit().minStage);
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
  const auto values = valuesOf(hero);
  const double plain[] = {own.attack,
                          own.defence,
                          own.life,
                          static_cast<double>(row.hit),
                          static_cast<double>(row.dodge),
                          0,
                          static_cast<double>(row.parry),
                          static_cast<double>(row.crit),
                          0};
  for (std::size_t i = 0; i < values.size(); ++i) *values[i] = static_cast<int>(plain[i]);
  hero.upgrade_Level = hero.upgradeRow().needLevel;
  hero.sellPrice = row.price;
  if (!hero.userHeroId) return hero;

  std::array<double, 9> worn{}, share{};  // of which some gems raise all by a share
  for (const client::EquipmentRecord& piece : player.equipment) {
    if (piece.userHeroId != hero.userHeroId) continue;
    worn[0] += piece.physicalAttack;
    worn[1] += piece.physicalDefense;
    worn[2] += piece.life;
    for (const client::RefineBonus& bonus : piece.refineProperty)
      worn[bonus.type == 1 ? 0 : 2] += bonus.value;
    for (std::size_t i = 0; i < std::min(worn.size(), piece.stoneProperty.size()); ++i) {
      worn[i] += piece.stoneProperty[i];
      share[i] += piece.addVal[i];
    }
  }
  for (std::size_t i = 0; i < values.size(); ++i)
    *values[i] += static_cast<int>(worn[i] * (1 + share[i]));
  return hero;
}

client::EquipmentRecord& fillValues(client::EquipmentRecord& piece) {
  const client::StaticEquipmentRecord& row = piece.row();
  const auto grown = [&](int value) {
    constexpr double perLevel = .05;
    return static_cast<int>(value * (1 + perLevel * piece.equipLevel));
  };
  piece.equType = row.equType;
  piece.stoneHoleNum = row.stoneHoleNum;
  piece.life = piece.baseLife = grown(row.life);
  piece.physicalAttack = piece.basePhysicAttack = grown(row.attack);
  piece.physicalDefense = piece.basePhysicDefense = grown(row.defense);
  const PieceRow more = rowOf(&GrowthTables::pieces, row.equipId.value);
  piece.upgradeLevel = more.advanceLevel;
  piece.recyclePrice = more.price;
  piece.stoneProperty.assign(9, 0);
  piece.addVal.assign(9, 0);
  for (const client::SetGem& set : piece.stoneList) {
    const auto* gem = client::StaticDataManager::getStoneById(set.sid);
    if (!gem) continue;
    const auto kind = static_cast<std::size_t>(std::clamp(gem->stoneType, 1, 9) - 1);
    piece.stoneProperty[kind] += gem->property;
    if (gem->color > 2) piece.addVal[kind] += gem->stoneValuePercent;
  }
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
  const LevelPriceRow row = priceOf(heroLevel);
  return {.copper = row.heroCopper, .martialSouls = row.heroSouls};
}
Price pieceLevelPrice(int pieceLevel) { return {.copper = priceOf(pieceLevel).pieceCopper}; }

}  // namespace testserver::rules
