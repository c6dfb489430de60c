#include "client/events/EquipmentRequests.h"
#include "client/events/MeridianRequests.h"
#include "client/events/UpgradeStarRequests.h"
#include "client/store/Growth.h"
#include "tests/net/TwoPlayers.h"
#include "testserver/Growth.h"

namespace testserver {

using client::EquipmentRecord;
using client::HeroRecord;
using client::WireId;

// What the screens promise before a player pays is what he gets.
class PreviewTest : public TwoPlayers {
 protected:
  PreviewTest() {
    player.user.level = 60;
    player.user.copper = player.user.exploit = player.user.soul = player.user.goldenPills =
        2'000'000'000;
    for (const auto& tool : tables.tools.rows())
      if (tool.type == client::ItemType::material)
        player.give({{tool.type, tool.toolId.value, 1'000'000}});
    player.user.equipBagLimit = player.user.heroBagLimit = 10'000;
  }

  template <class Answer>
  Answer answer(const std::string& act, const Json& dt) {
    EXPECT_EQ(ask(one, act, dt), 1000) << act << dt;
    return client::readRecord<Answer>(one.heard[act + "Rq"].back());
  }
  HeroRecord grownUp() {
    HeroRecord& hero = player.give(rules::newHero(client::HeroRowId(1080)));
    hero.level = 60;
    hero.pos = 1;
    return rules::fillValues(player, hero);
  }
  static Json told(const EquipmentRecord& piece) { return client::writeRecord(piece); }

  Player& player = server.player(one.id());
};

TEST_F(PreviewTest, EachLevelOfAPiece) {
  for (const auto slot :
       {client::EquipSlot::weapon, client::EquipSlot::armour, client::EquipSlot::mount}) {
    const auto& rows = tables.equipment.rows();
    const auto row = std::ranges::find(rows, slot, &client::StaticEquipmentRecord::equipType);
    const WireId id =
        player.give({{client::ItemType::equipment, row->equipId.value, 1}}).pieces[0].userEquipID;
    const Json piece{{"ueid", id.sent()}};
    auto next = answer<client::PiecePreview>("Equipment.upgradePre", piece);
    for (int level = 2; level <= 120; ++level) {
      const auto raised = answer<client::PieceRaised>("Equipment.upgrade", piece);
      ASSERT_EQ(told(raised.piece), told(*next.next)) << row->equipName << level;
      next = raised.next;
    }
    EXPECT_EQ(next.step, client::NextStep::levelTooLow);
  }
}

TEST_F(PreviewTest, EachQualityAndEachRefiningOfEveryPiece) {
  for (const auto& row : tables.equipment.rows()) {
    if (row.equipColor != 0) continue;
    EquipmentRecord made = rules::newPiece(row.equipId);
    made.equipLevel = 120;
    const WireId id = player.give(rules::fillValues(made)).userEquipID;
    const Json piece{{"ueid", id.sent()}};
    auto next = answer<client::PiecePreview>("Equipment.mergePre", piece);
    for (int quality = 1; quality <= 9; ++quality) {
      ASSERT_TRUE(next.next) << row.equipName << quality;
      const auto raised = answer<client::PieceRaised>("Equipment.merge", piece);
      ASSERT_EQ(told(raised.piece), told(*next.next)) << row.equipName << quality;
      next = raised.next;
    }
    EXPECT_EQ(next.step, client::NextStep::atTheTop) << row.equipName;

    auto kinds = answer<client::PieceRefined>("Equipment.refinePre", piece).kinds;
    for (std::size_t kind = 0; kind < kinds.size(); ++kind)
      for (int level = 1; level <= rules::topRefineLevel; ++level) {
        const int promised = kinds[kind].nextPower;
        Json ask = piece;
        ask["tp"] = kind + 1;
        const auto refined = answer<client::PieceRefined>("Equipment.refine", ask);
        kinds = refined.kinds;
        ASSERT_EQ(kinds[kind].power, promised) << row.equipName << level;
        ASSERT_EQ(refined.piece->refineProperty.at(kind).value, promised) << row.equipName;
      }
  }
}

TEST_F(PreviewTest, EachStarStageOfAHero) {
  for (HeroRecord& fighting : player.heroes) fighting.pos = 0;
  HeroRecord hero = grownUp();
  ASSERT_GE(hero.heroStar(), 4);
  int stages = 0;
  for (; hero.stageEvent() != HeroRecord::StageEvent::end; ++stages) {
    const bool breaks = hero.stageEvent() == HeroRecord::StageEvent::breakThrough;
    const HeroRecord before = hero;
    Json eaten = Json::array();
    for (int i = 0; i < (breaks ? hero.maxStageExp() : 1); ++i) {
      HeroRecord& food = player.give(rules::newHero(hero.systemHeroId));
      food.swallowExp = hero.maxStageExp() - hero.stageExp;
      eaten.push_back(food.userHeroId.sent());
    }
    hero =
        answer<client::StarRaised>(breaks ? "Hero.heroBreak" : "Hero.eatHero",
                                   {{"userHeroId", hero.userHeroId.sent()}, {"eatHeroIds", eaten}})
            .hero;
    ASSERT_EQ(hero.stage, before.stage + 1);
    EXPECT_EQ(hero.physicalAttack, before.physicalAttack + before.nextStageAttack) << hero.stage;
    EXPECT_EQ(hero.physicalDefense, before.physicalDefense + before.nextStageDefence);
    EXPECT_EQ(hero.life, before.life + before.nextStageLife);
  }
  EXPECT_GT(stages, 3);
}

TEST_F(PreviewTest, EachLevelOfAMeridian) {
  HeroRecord hero = grownUp();
  const int career = hero.row().career;
  constexpr int attack = 1;
  const auto valueAt = [&](int node, int level) {
    const auto* row = client::DataManager::getMeridianInfoByTypeNodeLevel(attack, node, level);
    return row ? row->value : 0;
  };
  for (int n = 1; n <= 5; ++n) {
    const auto* row = client::DataManager::getMeridianInfoByTypeNodeIdHeroCareer(attack, n, career);
    ASSERT_TRUE(row);
    if (hero.row().color < row->needColor) break;
    const Json ask{
        {"userHeroId", hero.userHeroId.sent()}, {"type", attack}, {"nodeId", row->nodeId}};
    for (client::MeridianTrained tried{.result = client::MeridianTrained::Result::failed};
         tried.result == client::MeridianTrained::Result::failed;) {
      tried = answer<client::MeridianTrained>("Meridian.open", ask);
      const int gained = tried.hero->physicalAttack - hero.physicalAttack;
      EXPECT_EQ(gained, valueAt(row->nodeId, tried.node.level));
      hero = *tried.hero;
    }
    const auto raised = answer<client::MeridianTrained>("Meridian.upLevel", ask);
    EXPECT_EQ(raised.hero->physicalAttack - hero.physicalAttack,
              valueAt(row->nodeId, 2) - valueAt(row->nodeId, 1));
    hero = *raised.hero;
  }
}

}  // namespace testserver
