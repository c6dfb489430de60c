#include <set>

#include "tests/net/ServerTest.h"
#include "testserver/CampaignRoad.h"
#include "testserver/Growth.h"
#include "testserver/Makers.h"

namespace testserver {

class GrowthTest : public OnePlayer {};

TEST_F(GrowthTest, PreviewsPromiseWhatComes) {
  client::HeroRecord hero = player.heroes.front();  // he wears a piece of each kind, with gems
  hero.level = 1;
  rules::fillValues(player, hero);
  while (hero.level < client::HeroRecord::maxLevel) {
    const client::HeroRecord gain = rules::nextLevel(hero);
    client::HeroRecord next = rules::atLevel(hero, hero.level + 1);
    EXPECT_EQ(next.physicalAttack, hero.physicalAttack + gain.physicalAttack);
    EXPECT_GT(gain.life, 0) << next.level;
    const Json promised = client::writeRecord(next);
    EXPECT_EQ(client::writeRecord(rules::fillValues(player, next)), promised) << next.level;
    hero = next;
  }
}

// What a client sends is written into the players' file, which must be readable again.
TEST_F(GrowthTest, APieceIsWornByAHeroOrByNobody) {
  const client::EquipmentRecord piece = player.equipment.front();
  Json nonsense;
  for (int depth = 0; depth < 97; ++depth) nonsense = Json::array({nonsense});
  ask("Equipment.dress",
      {{"ueid", piece.userEquipID.sent()}, {"dp", piece.equipType}, {"uhid", nonsense}});
  EXPECT_TRUE(player.equipment.front().userHeroId.sent().is_null());
}

TEST_F(GrowthTest, WhatAHeroWearsMakesHimStronger) {
  client::HeroRecord& hero = player.heroes.front();
  const client::HeroRecord dressed = hero;
  for (client::EquipmentRecord& piece : player.equipment) piece.userHeroId = {};
  rules::fillValues(player, hero);
  EXPECT_LT(hero.physicalAttack, dressed.physicalAttack);
  EXPECT_LT(hero.physicalDefense, dressed.physicalDefense);
  EXPECT_LT(hero.life, dressed.life);
}

// Screens are built and looked at with him: he has something of everything, all of which a real
// player could have.
TEST_F(GrowthTest, TheVeteranKeepsTheRules) {
  std::set<int> qualities, slots, worn, fighting;
  for (const client::HeroRecord& hero : player.heroes) {
    const auto& row = hero.row();
    EXPECT_LE(hero.level, player.user.level) << row.heroName;
    const auto* before = client::StaticDataManager::getHeroUpgradesById(
        client::HeroRowId(row.systemHeroId.value - 1));
    if (row.color > 0) EXPECT_GE(hero.level, before->needLevel) << row.heroName;
    qualities.insert(row.color);
    if (hero.isFighting()) EXPECT_TRUE(fighting.insert(hero.pos).second);
  }
  EXPECT_EQ(qualities.size(), 10U);
  EXPECT_EQ(fighting.size(), 6U);
  for (const client::EquipmentRecord& piece : player.equipment) {
    const auto& row = piece.row();
    EXPECT_LE(piece.equipLevel, 2 * player.user.level) << row.equipName;
    for (const client::SetGem& gem : piece.stoneList) {
      EXPECT_LE(gem.pos, piece.stoneHoleNum) << row.equipName;
      EXPECT_LE(tables.stones.find(gem.sid)->colorLimit, row.equipColor) << row.equipName;
    }
    slots.insert(static_cast<int>(row.equipType));
    if (!piece.isWorn()) continue;
    const int career = player.held(piece.userHeroId).row().career;
    EXPECT_TRUE(row.career == client::anyCareer || row.career == career) << row.equipName;
    const int hero = static_cast<int>(*engine::json::whole(piece.userHeroId.sent()));
    EXPECT_TRUE(worn.insert(10 * hero + static_cast<int>(row.equipType)).second) << row.equipName;
  }
  EXPECT_EQ(slots.size(), 3U);
  EXPECT_GT(worn.size(), 12U);
  for (const auto& tool : tables.tools.rows())
    EXPECT_GT(player.count(tool.type, tool.toolId.value), 0) << tool.name;
  EXPECT_LE(player.heroes.size() + 20, static_cast<std::size_t>(player.user.heroBagLimit));
  EXPECT_LE(player.equipment.size() + 20, static_cast<std::size_t>(player.user.equipBagLimit));
}

// What two victories a level have paid, and what a full team in good order has cost by then. Later
// the campaign alone does not pay for everybody: the rest comes from all that a day offers.
TEST_F(GrowthTest, NobodyStandsBeforeAWall) {
  namespace data = client::StaticDataManager;
  engine::Random random{1};
  const auto won = [&](int until, client::ItemType money) {
    std::int64_t sum = 0;
    for (int level = 1; level < until; ++level) {
      client::StageId newest;
      int reached = 0;
      for (int chapter = 1; chapter <= 9; ++chapter)
        for (const auto* stage : data::getForcesGroupListBySceneId(client::ChapterId(chapter)))
          if (stage->last().openLevel <= level && stage->last().openLevel > reached) {
            reached = stage->last().openLevel;
            newest = stage->last().groupId;
          }
      for (const client::ItemRef& thing : lootOf(newest, false, random))
        if (thing.type == money) sum += 2 * thing.count;
    }
    return sum;
  };
  const auto cost = [&](int until) {
    Price sum;
    for (int level = 1; level < until; ++level) {
      const Price hero = rules::levelPrice(level);
      sum.copper += hero.copper + 3 * rules::pieceLevelPrice(level).copper;
      sum.martialSouls += hero.martialSouls;
    }
    const auto* row =
        data::getHeroBySystemHeroId(makers::bestRow(client::CharacterId(1020), until));
    for (int quality = 0; quality < row->color; ++quality)
      for (const client::NodeId node : client::DataManager::getHeroNodes(quality, row->career))
        for (const auto* need : client::DataManager::getToolListByNodeId(node))
          if (need->toolType == client::ItemType::copper) sum.copper += need->needNum;
    const int team = data::getBattleNumByUserLevel(until);
    sum.copper *= team;
    sum.martialSouls *= team;
    return sum;
  };
  const auto expect = [&](int level, double share) {
    const Price price = cost(level);
    const auto copper = static_cast<double>(won(level, client::ItemType::copper));
    const auto souls = static_cast<double>(won(level, client::ItemType::martialSoul));
    EXPECT_LE(static_cast<double>(price.copper), share * copper) << level;
    EXPECT_LE(static_cast<double>(price.martialSouls), share * souls) << level;
  };
  expect(10, 1);
  expect(30, 1.5);
  expect(60, 3);
}

TEST_F(GrowthTest, NeighboursAreOfAllLevelsAndAlwaysTheSame) {
  std::set<std::string> names;
  int strongest = 0, weakest = 100;
  for (const std::string& id : server.neighbours()) {
    const Player& one = server.player(id);
    EXPECT_TRUE(names.insert(one.user.username).second) << one.user.username;
    EXPECT_EQ(server.find(one.user.playerId), &one);
    EXPECT_EQ(one.heroes.size(),
              static_cast<std::size_t>(
                  client::StaticDataManager::getBattleNumByUserLevel(one.user.level)));
    strongest = std::max(strongest, one.user.level);
    weakest = std::min(weakest, one.user.level);
  }
  EXPECT_EQ(strongest, 60);
  EXPECT_LT(weakest, 10);
  TestServer later(clock);
  EXPECT_EQ(later.player(later.neighbours().front()).user.username,
            server.player(server.neighbours().front()).user.username);
  EXPECT_EQ(server.find(5), nullptr);
}

}  // namespace testserver
