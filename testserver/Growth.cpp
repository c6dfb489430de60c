#include "testserver/Growth.h"

#include <algorithm>
#include <array>
#include <cmath>

#include "client/store/Growth.h"
#include "client/tables/StaticData.h"
#include "testserver/Battle.h"
#include "testserver/Entry.h"
#include "testserver/ServerTables.h"

namespace testserver::rules {
namespace {

// What the next level takes.
struct LevelPriceRow {
  static constexpr const char *file = "server_data/levelPrices.json", *column = "level";
  int level = 0;
  int heroCopper = 0;
  int heroSouls = 0;
  int pieceCopper = 0;
  int refineCrystals = 0;
  int refineCopper = 0;
};
template <class Visitor>
void columns(Visitor& cell, LevelPriceRow& row) {
  cell("level", row.level);
  cell("heroCopper", row.heroCopper);
  cell("heroSouls", row.heroSouls);
  cell("pieceCopper", row.pieceCopper);
  cell("refineCrystals", row.refineCrystals);
  cell("refineCopper", row.refineCopper);
}
int keyOf(const LevelPriceRow& row) { return row.level; }

struct PieceRow {
  static constexpr const char *file = "server_data/pieces.json", *column = "equipId";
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

// Beyond the last row nothing costs or brings anything.
template <class Row>
Row rowOf(int key) {
  const Row* row = serverTable<Row>().find(key);
  return row ? *row : Row();
}
LevelPriceRow priceOf(int level) { return rowOf<LevelPriceRow>(level); }

// How much a star stage makes of him, beside the one he came with.
double shareOf(const client::HeroRecord& hero) {
  const auto ratio = [&](int stage) {
    const auto* row = client::StaticDataManager::getHeroStageList(hero.row().career, stage);
    return row ? row->ratio : 0;
  };
  return 1 + std::max(0, ratio(hero.stage) - ratio(hero.stageLimit().minStage)) / 1000.;
}

constexpr double pieceGainPerLevel = .05;

// What he is worth with nothing worn or lit; fights take the same of those who wait in a wave.
Warrior bare(const client::HeroRecord& hero, int level) {
  Warrior own = warriorOf(hero.row(), level, 1);
  for (double* value : {&own.life, &own.attack, &own.defence}) *value *= shareOf(hero);
  return own;
}

// In the order in which gems number them.
std::array<int*, 9> valuesOf(client::HeroRecord& hero) {
  return {&hero.physicalAttack, &hero.physicalDefense, &hero.life, &hero.hit,      &hero.dodge,
          &hero.bogey,          &hero.parry,           &hero.crit, &hero.toughness};
}

// What advancement and meridians add, in the same order.
std::array<int, 9> trained(const Player& player, const client::HeroRecord& hero) {
  const auto& row = hero.row();
  const client::NodeProperty lit =
      client::DataManager::getNodeTotalAddPropByColor(row.color, row.career, hero.nodeList());
  std::array sum{lit.att,   lit.def,   lit.life, lit.hit,      lit.dodge,
                 lit.bogey, lit.parry, lit.crit, lit.toughness};
  constexpr std::array<std::size_t, 9> placeOfMeridian{0, 1, 2, 3, 8, 6, 5, 4, 7};
  for (const client::MeridianRecord& node : player.part<Meridians>().nodes) {
    if (node.userHeroId != hero.userHeroId || node.meridianType < 1) continue;
    const auto* level = client::DataManager::getMeridianInfoByTypeNodeLevel(
        node.meridianType, node.meridianNode, node.level);
    if (level)
      sum[placeOfMeridian.at(static_cast<std::size_t>(node.meridianType) - 1)] += level->value;
  }
  return sum;
}

void fillStages(client::HeroRecord& hero) {
  const Warrior now = bare(hero, hero.level);
  client::HeroRecord higher = hero;
  ++higher.stage;
  const Warrior next = bare(higher, hero.level);
  const auto added = [](double from, double to) {
    return static_cast<int>(to) - static_cast<int>(from);
  };
  hero.nextStageAttack = added(now.attack, next.attack);
  hero.nextStageDefence = added(now.defence, next.defence);
  hero.nextStageLife = added(now.life, next.life);
  hero.swallowExp = hero.stageRow().swallowExp;
}

}  // namespace

void fields(client::Fields& field, Meridians& meridians) { field("nodes", meridians.nodes); }

int levelAt(std::int64_t playerExp) {
  int level = 1;
  while (true) {
    const auto next = client::StaticDataManager::getExpByUserLevel(level + 1);
    if (next < 0 || next > playerExp) return level;
    ++level;
  }
}

bool rest(client::UserInfoRecord& user, std::int64_t now) {
  const std::int64_t interval = user.staminaInterval;
  if (interval <= 0) return false;
  const int most = client::StaticDataManager::staminaLimit(user.level);
  if (user.power >= most) {  // the time begins when he spends some
    user.nextStaminaTime = now + interval;
    return false;
  }
  if (now < user.nextStaminaTime) return false;
  const std::int64_t points = 1 + (now - user.nextStaminaTime) / interval;
  user.nextStaminaTime += points * interval;
  user.power = static_cast<int>(std::min<std::int64_t>(most, user.power + points));
  return true;
}

client::HeroRecord newHero(client::HeroRowId row) {
  client::HeroRecord hero;
  hero.systemHeroId = row;
  hero.star = hero.row().heroStar;
  hero.stage = std::max(1, hero.stageLimit().minStage);
  return fillValues({}, hero);
}
client::EquipmentRecord newPiece(client::EquipRowId row) {
  client::EquipmentRecord piece;
  piece.equipId = row;
  piece.equipLevel = 1;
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
  const auto more = trained(player, hero);
  for (std::size_t i = 0; i < values.size(); ++i) *values[i] = static_cast<int>(plain[i]) + more[i];
  fillStages(hero);
  hero.upgradeLevel = hero.upgradeRow().needLevel;
  hero.sellPrice = row.price;
  hero.sellOrders = 5 * hero.heroStar() * (row.color + 1);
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
  // Rounded up: the first level that a player pays for must show, on the weakest piece too.
  const auto grown = [&](int value) {
    const int levels = std::max(1, piece.equipLevel) - 1;
    return value + static_cast<int>(std::ceil(value * pieceGainPerLevel * levels));
  };
  piece.equipType = row.equipType;
  piece.stoneHoleNum = row.stoneHoleNum;
  piece.life = piece.baseLife = grown(row.life);
  piece.physicalAttack = piece.basePhysicAttack = grown(row.attack);
  piece.physicalDefense = piece.basePhysicDefense = grown(row.defense);
  const PieceRow more = rowOf<PieceRow>(row.equipId.value);
  piece.upgradeLevel = more.advanceLevel;
  piece.recyclePrice = more.price;
  for (int level = 1; level < piece.equipLevel; ++level)  // half of what it has cost
    piece.recyclePrice += static_cast<int>(pieceLevelPrice(level).copper / 2);
  piece.stoneProperty.assign(9, 0);
  piece.addVal.assign(9, 0);
  for (const client::SetGem& set : piece.stoneList) {
    const auto* gem = client::StaticDataManager::getStoneById(set.sid);
    if (!gem) continue;
    const auto kind = static_cast<std::size_t>(std::clamp(gem->stoneType, 1, 9) - 1);
    piece.stoneProperty[kind] += gem->property;
    piece.addVal[kind] += gem->stoneValuePercent;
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
  fillStages(hero);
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

// --- Refining

namespace {

std::vector<int>& refineLevels(Player& player, const client::WireId& piece) {
  PieceRefining& one = entryOf(player.part<Refinings>().pieces, &PieceRefining::piece, piece);
  one.levels.resize(refineKinds);
  return one.levels;
}

// A weapon gains attack, all others life: as much as the piece itself gains by a level.
int refineGain(const client::EquipmentRecord& piece, int level) {
  constexpr double lifeForDefence = 7.5;
  const auto& row = piece.row();
  const double base = row.attack + row.life + lifeForDefence * row.defense;
  return static_cast<int>(std::ceil(base * pieceGainPerLevel * level));
}

}  // namespace

void fields(client::Fields& field, PieceRefining& one) {
  field("piece", one.piece);
  field("levels", one.levels);
}
void fields(client::Fields& field, Refinings& refinings) { field("pieces", refinings.pieces); }

int openRefineKinds(const client::EquipmentRecord& piece) {
  const int stars = piece.row().equipStar;
  return stars >= 6 ? 3 : stars >= 4 ? 2 : stars >= 3 ? 1 : 0;
}

client::RefineRecord refineStep(Player& player, const client::EquipmentRecord& piece, int kind) {
  const int level = refineLevels(player, piece.userEquipID).at(static_cast<std::size_t>(kind) - 1);
  const LevelPriceRow price = priceOf(level);
  const bool grows = level < topRefineLevel;
  const int now = refineGain(piece, level);
  return {.consumeType = kind,
          .consumeValue = price.refineCrystals,
          .level = level,
          .nextLevel = grows ? level + 1 : level,
          .power = now,
          .nextPower = grows ? refineGain(piece, level + 1) : 0,
          .propertyType = piece.equipType == client::EquipSlot::weapon ? 1 : 3,
          .propertyValue = now,
          .type = kind,
          .gold = price.refineCopper};
}

void setRefineLevel(Player& player, client::EquipmentRecord& piece, int kind, int level) {
  refineLevels(player, piece.userEquipID).at(static_cast<std::size_t>(kind) - 1) = level;
  fillRefining(player, piece);
}

void fillRefining(Player& player, client::EquipmentRecord& piece) {
  piece.refineProperty.clear();
  for (const int level : refineLevels(player, piece.userEquipID))
    if (level > 0)
      piece.refineProperty.push_back(
          {piece.equipType == client::EquipSlot::weapon ? 1 : 3, refineGain(piece, level)});
}

Price levelPrice(int heroLevel) {
  const LevelPriceRow row = priceOf(heroLevel);
  return {.copper = row.heroCopper, .martialSouls = row.heroSouls};
}
Price pieceLevelPrice(int pieceLevel) { return {.copper = priceOf(pieceLevel).pieceCopper}; }

std::int64_t soulsIn(const client::HeroRecord& hero) {
  std::int64_t souls = 0;
  for (int level = 1; level < hero.level; ++level) souls += levelPrice(level).martialSouls;
  return souls;
}

}  // namespace testserver::rules
