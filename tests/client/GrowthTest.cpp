#include <fmt/format.h>

#include "ClientTest.h"
#include "client/components/Texts.h"
#include "client/events/EquipmentEvents.h"
#include "client/events/HeroEvents.h"
#include "client/events/HomeEvents.h"
#include "client/events/MeridianEvents.h"
#include "client/events/PKRankEvents.h"
#include "client/events/UpgradeStarEvents.h"
#include "client/hero/HeroLevelView.h"
#include "client/layer/Controls.h"
#include "client/store/PlayerState.h"
#include "testserver/Growth.h"

namespace client {
namespace {

// Raises heroes and pieces through their screens, as a player does.
class GrowingUp : public ClientTest {
 protected:
  GrowingUp() { enterTown(); }
  testserver::Player& player() { return server.player("@d1"); }
  UIPanel& shown(const char* name) {
    if (!waitFor([&] { return view(name) != nullptr; }))
      throw std::runtime_error(std::string(name) + " is not open");
    ticks(20);
    return view(name)->panel();
  }
  // Knows whatever the test has made of the player.
  UIPanel& showStarsOf(const WireId& hero) {
    link.push("User.pushUserData", server.snapshot(player()));
    ticks(5);
    dispatchEvent(Events::UpgradeStar_Controller_UpgradeStarView_Show, hero);
    return shown("UpgradeStarView");
  }
  // Whatever has happened, both sides know the same.
  void expectSame(const WireId& hero) {
    EXPECT_EQ(writeRecord(*DataManager::getHeroById(hero)), writeRecord(player().held(hero)));
    EXPECT_EQ(DataManager::getUserInfoSilver(), player().user.copper);
  }
  void expectSamePiece(const WireId& piece) {
    EXPECT_EQ(writeRecord(*DataManager::getEquipmentById(piece)),
              writeRecord(player().heldPiece(piece)));
  }
};

TEST_F(GrowingUp, AHeroGainsLevelsForCopperAndSouls) {
  const WireId hero = 505;
  dispatchEvent(Events::Hero_Controller_HeroUpdataView_Show, hero);
  UIPanel& screen = shown("HeroUpdataView");
  const HeroRecord before = *DataManager::getHeroById(hero);
  const std::string gain = screen.textOf("attack_add_value"), price = screen.textOf("copper_txt");
  const auto copper = player().user.copper;
  tap("update_btn");
  ASSERT_TRUE(waitFor([this] { return toast() == "升级成功！"; }));
  const Rect news = frameOf(*game->engine.scenes.running()->child("toast"));
  EXPECT_TRUE(intersect(news, frameOf(screen.node("defense_value"))).empty()) << "it has risen";
  ticks(60);
  EXPECT_TRUE(price.starts_with(fmt::format("{}/", copper - player().user.copper))) << price;
  const HeroRecord now = *DataManager::getHeroById(hero);
  EXPECT_EQ(now.level, before.level + 1);
  EXPECT_EQ(gain, fmt::format("+{}", now.physicalAttack - before.physicalAttack));
  expectSame(hero);

  tap("one_update_btn");
  ticks(60);
  EXPECT_EQ(DataManager::getHeroById(hero)->level, 60);
  EXPECT_EQ(screen.textOf("txt_level"), "60");
  expectSame(hero);
  tap("update_btn");
  EXPECT_EQ(toast(), "英雄等级已达当前上限");

  // Whoever lacks souls is told where they are.
  player().user.exploit = 0;
  link.push("User.pushUser", {{"uinfo", writeRecord(player().user)}});
  tap("righttab_btn");
  ticks(20);
  for (int i = 0; i < 40 && screen.textOf("txt_level") == "60"; ++i) {
    tap("righttab_btn");
    ticks(20);
  }
  tap("update_btn");
  ticks(20);
  EXPECT_TRUE(view("RemindView"));
  tap("resource_btn");
  EXPECT_EQ(view("RemindView"), nullptr);
}

TEST_F(GrowingUp, TheArrowsKeepTheirOrderThoughLevelsChange) {
  const WireId first = 509, second = 529;  // alike, until one of them is raised
  dispatchEvent(Events::Hero_Controller_HeroUpdataView_Show, second);
  shown("HeroUpdataView");
  tap("one_update_btn");
  ticks(60);
  tap("lefttab_btn");
  ticks(20);
  EXPECT_EQ(static_cast<HeroLevelView*>(view("HeroUpdataView"))->hero().text(), first.text());
}

TEST_F(GrowingUp, TheArrowsToTheNextQualityKeepTheirOrderToo) {
  const WireId first = 509, second = 529;
  dispatchEvent(Events::Hero_Controller_HeroUpgradeView_Show, second);
  shown("HeroUpgradeView");
  dispatchEvent(Events::Hero_Controller_HeroProxy_Advance,
                {.step = AdvanceHero::Step::take, .hero = second});
  ticks(5);
  std::string led;
  listen(Events::Hero_Controller_HeroUpgradeView_Show,
         [&](const WireId& hero) { led = hero.text(); });
  tap("turn_left_btn");
  EXPECT_EQ(led, first.text());
}

TEST_F(GrowingUp, SixNodesLeadToTheNextQuality) {
  const WireId hero = 504;
  player().user.copper = 1'000'000;
  for (const auto& tool : StaticDataManager::tables().tools.rows())
    if (tool.type == ItemType::material) player().give({{tool.type, tool.toolId.value, 50}});
  link.push("User.pushUserData", server.snapshot(player()));
  ticks(5);
  dispatchEvent(Events::Hero_Controller_HeroUpgradeView_Show, hero);
  UIPanel& screen = shown("HeroUpgradeView");
  const HeroRecord before = *DataManager::getHeroById(hero);
  for (int node = static_cast<int>(before.nodeList().size()) + 1; node <= 6; ++node) {
    EXPECT_FALSE(screen.node("upgrade_btn").visible());
    tap(fmt::format("ring/node {}", node));
    shown("HeroNodeInfoView");
    tap("light_btn");
    ticks(20);
    EXPECT_EQ(view("HeroNodeInfoView"), nullptr);
    expectSame(hero);
  }
  EXPECT_GT(DataManager::getHeroById(hero)->sword(), before.sword());
  tap("upgrade_btn");
  ticks(90);
  const HeroRecord now = *DataManager::getHeroById(hero);
  EXPECT_EQ(now.row().color, before.row().color + 1);
  EXPECT_TRUE(now.nodeList().empty());
  EXPECT_FALSE(screen.node("upgrade_btn").visible());
  expectSame(hero);
}

TEST_F(GrowingUp, APieceGainsLevelsQualitiesAndRefining) {
  const WireId piece = 706;
  player().user.copper = 10'000'000;
  link.push("User.pushUser", {{"uinfo", writeRecord(player().user)}});
  const auto heroOf = [&] { return DataManager::getEquipmentById(piece)->userHeroId; };
  dispatchEvent(Events::Equipment_Controller_EquipmentInfoView_Show, {.piece = piece});
  shown("EquipInfoView");
  tap("strengthen_btn");
  UIPanel& levels = shown("EquipUpdateView");
  const std::string promised = levels.textOf("update_att");
  tap("update_btn");
  ticks(60);
  EXPECT_EQ(levels.textOf("att"), promised);
  tap("one_update_btn");
  ticks(60);
  EXPECT_EQ(DataManager::getEquipmentById(piece)->equipLevel, 120);
  EXPECT_FALSE(levels.node("arrow1").visible());
  expectSamePiece(piece);
  expectSame(heroOf());
  tap("back_btn");

  shown("EquipInfoView");
  tap("upgrade_btn");
  shown("EquipUpgradeView");
  const int quality = DataManager::getEquipmentById(piece)->row().equipColor;
  tap("upgrade_btn");
  ticks(60);
  EXPECT_EQ(DataManager::getEquipmentById(piece)->row().equipColor, quality + 1);
  expectSamePiece(piece);
  expectSame(heroOf());
  tap("back_btn");

  shown("EquipInfoView");
  tap("refine_btn");
  UIPanel& refining = shown("EquipRefineView");
  const std::string next = refining.textOf("att_strength");
  tap("refine_btn");
  ticks(60);
  EXPECT_EQ(refining.textOf("strength_txt"), next);
  expectSamePiece(piece);
  expectSame(heroOf());
}

TEST_F(GrowingUp, ASocketTakesOneGemOfAKind) {
  const WireId piece = 706;
  dispatchEvent(Events::Equipment_Controller_EquipmentInfoView_Show, {.piece = piece});
  shown("EquipInfoView");
  const SetGem first = DataManager::getEquipmentById(piece)->stoneList.front();
  const int held = DataManager::getStoneNum(first.sid);
  tap("togglebar1");
  shown("UnfoldView");
  tap("take_out_btn");
  ticks(10);
  EXPECT_EQ(toast(), "宝石拆卸成功");
  EXPECT_EQ(DataManager::getStoneNum(first.sid), held + 1);
  expectSamePiece(piece);
  tap("take_out_btn");
  EXPECT_EQ(toast(), "该宝石孔未镶嵌宝石");
  const auto gems = DataManager::getStoneList(-1);
  const auto place = std::ranges::find_if(
      gems, [&](const StoneRecord& gem) { return gem.row->stoneId == first.sid; });
  tap(fmt::format("cell {}", place - gems.begin() + 2));
  ticks(10);
  EXPECT_EQ(toast(), "镶嵌成功");
  expectSamePiece(piece);
  tap(fmt::format("cell {}", place - gems.begin() + 2));
  EXPECT_EQ(toast(), "该位置已镶嵌宝石");
  tap("fold_btn");
  ticks(20);
  EXPECT_EQ(view("UnfoldView"), nullptr);
  EXPECT_TRUE(view("EquipInfoView"));
}

TEST_F(GrowingUp, WhoSwallowsOthersRisesStageByStage) {
  const WireId hero = 500;
  const HeroRecord before = *DataManager::getHeroById(hero);
  // Nobody is left to be chosen but copies of him, who have learnt something.
  for (HeroRecord& one : player().heroes) {
    const bool same = one.row().heroId == before.row().heroId;
    one.locked = !same;
    if (same && !one.isFighting()) one.level = 10;
  }
  link.push("User.pushUserData", server.snapshot(player()));
  ticks(5);
  const auto heroes = DataManager::getHeroBagNum();
  const auto souls = DataManager::getUserInfo().exploit;
  dispatchEvent(Events::UpgradeStar_Controller_UpgradeStarView_Show, hero);
  shown("UpgradeStarView");
  tap("swallow_btn");
  EXPECT_EQ(toast(), "请选择吞噬对象");
  tap("multiple_chose_btn");
  tap("swallow_btn");
  ticks(20);
  shown("ConsumeWarnView");
  tap("sure_btn");
  ticks(20);
  const HeroRecord now = *DataManager::getHeroById(hero);
  EXPECT_GT(std::pair(now.stage, now.stageExp), std::pair(before.stage, before.stageExp));
  EXPECT_GE(now.sword(), before.sword());
  EXPECT_LT(DataManager::getHeroBagNum(), heroes);
  EXPECT_GT(DataManager::getUserInfo().exploit, souls);
  EXPECT_EQ(DataManager::getHeroBagNum(), static_cast<int>(player().heroes.size()));
  expectSame(hero);
}

// One question at most, whatever speaks against it.
TEST_F(GrowingUp, NobodyIsEatenUnaskedWhoCouldRiseHimselfOrHasLearntMuch) {
  const WireId hero = 500;
  const CharacterId own = DataManager::getHeroById(hero)->row().heroId;
  struct Case {
    bool copy;
    int stars, level;
    bool asks;
  };
  for (const Case& one :
       {Case{false, 3, 1, false}, {false, 3, 20, true}, {false, 4, 1, true}, {true, 4, 1, true}}) {
    WireId food;
    for (HeroRecord& held : player().heroes) {
      const bool fits = !held.isFighting() && held.userHeroId != hero &&
                        (held.row().heroId == own) == one.copy &&
                        (one.copy || held.heroStar() == one.stars);
      held.locked = food || !fits;
      if (held.locked) continue;
      held.level = one.level;
      food = held.userHeroId;
    }
    ASSERT_TRUE(food) << one.stars;
    showStarsOf(hero);
    tap("cell 1");
    tap("swallow_btn");
    ticks(20);
    if (one.asks) {
      EXPECT_TRUE(DataManager::getHeroById(food)) << one.stars;
      tap("sure_btn");
      ticks(20);
    }
    EXPECT_FALSE(DataManager::getHeroById(food)) << one.stars;
    game->views.closeAll(ViewType::dialog);
  }
}

TEST_F(GrowingUp, FragmentsThatMakeAGreatHeroAreNotEatenUnasked) {
  const WireId hero = 500;
  const CharacterId own = DataManager::getHeroById(hero)->row().heroId;
  for (const auto& [stars, missing, asks] :
       {std::tuple(3, 0, false), std::tuple(4, 1, false), std::tuple(4, 0, true)}) {
    player().tools.clear();
    for (const auto& row : StaticDataManager::tables().fragments.rows()) {
      const auto* makes = DataManager::getHeroBySystemHeroId(HeroRowId(row.mergeToolId));
      if (player().tools.empty() && makes && makes->heroId != own && row.star == stars)
        player().tools = {{ItemType::fragment, row.fragmentId, row.mergeNeedNum - missing}};
    }
    showStarsOf(hero);
    tap("togglebar1");
    tap("cell 1");
    tap("swallow_btn");
    ticks(20);
    EXPECT_EQ(view("ConsumeWarnView") != nullptr, asks) << stars << " stars, missing " << missing;
    EXPECT_EQ(player().tools.empty(), !asks);
    if (asks)
      EXPECT_EQ(shown("ConsumeWarnView").textOf("msg"),
                "您选择的碎片可以合成4星以上英雄，\n是否继续吞噬?");
    game->views.closeAll(ViewType::dialog);
  }
}

TEST_F(GrowingUp, WhoHasEatenFragmentsFindsTheRestOfThem) {
  player().tools.clear();
  for (const char* eaten : {"庖丁", "毛遂"}) {
    const auto& kinds = StaticDataManager::tables().fragments.rows();
    const auto kind = std::ranges::find_if(kinds, [&](const auto& row) {
      const auto* makes = DataManager::getHeroBySystemHeroId(HeroRowId(row.mergeToolId));
      return makes && makes->heroName == eaten;
    });
    player().tools.push_back({ItemType::fragment, kind->fragmentId, 1});
  }
  showStarsOf(WireId(500));
  tap("togglebar1");
  for (const std::size_t left : {1U, 0U}) {
    tap("cell 1");
    tap("swallow_btn");
    ticks(20);
    EXPECT_EQ(player().tools.size(), left);
  }
}

TEST_F(GrowingUp, ACutLineLeavesTheChoiceOfWhoIsEaten) {
  dispatchEvent(Events::UpgradeStar_Controller_UpgradeStarView_Show, WireId(500));
  UIPanel& screen = shown("UpgradeStarView");
  tap("togglebar1");
  tap("cell 2");
  const std::string chosen = screen.textOf("exp");
  EXPECT_NE(chosen.find('+'), std::string::npos);
  link.push("User.pushUserData", server.snapshot(player()));
  ticks(5);
  EXPECT_EQ(screen.textOf("exp"), chosen);
}

TEST_F(GrowingUp, CopiesBreakThroughToTheNextStar) {
  const WireId hero = 500;
  HeroRecord& held = player().held(hero);
  while (held.stageEvent() != HeroRecord::StageEvent::breakThrough) ++held.stage;
  held.stageExp = std::max(0, held.maxStageExp() - 1);
  const int stars = held.heroStar(), stage = held.stage;
  showStarsOf(hero);
  tap("cell 1");
  tap("upgrade_btn");
  ticks(20);
  const HeroRecord now = *DataManager::getHeroById(hero);
  EXPECT_EQ(now.heroStar(), stars + 1);
  EXPECT_EQ(now.stage, stage + 1);
  expectSame(hero);
}

// What is fed beyond the last stage of a star counts on once the copies have come through.
TEST_F(GrowingUp, NothingFedToAHeroIsLost) {
  const WireId hero = 500;
  HeroRecord& held = player().held(hero);
  const auto needed = [&](HeroRecord one) {
    int sum = -one.stageExp;
    for (; one.stageEvent() == HeroRecord::StageEvent::rankUp; ++one.stage)
      sum += one.maxStageExp();
    return sum;
  };
  constexpr int beyond = 77;
  HeroRecord& food = player().heroes.back();
  ASSERT_FALSE(food.isFighting());
  food.swallowExp = needed(held) + beyond;
  const WireId eaten = food.userHeroId;
  link.push("User.pushUserData", server.snapshot(player()));
  ticks(5);
  dispatchEvent(Events::UpgradeStar_Controller_UpgradeStarView_Swallow,
                {.hero = hero, .heroes = {eaten}});
  ticks(5);
  EXPECT_EQ(DataManager::getHeroById(hero)->stageEvent(), HeroRecord::StageEvent::breakThrough);
  EXPECT_EQ(DataManager::getHeroById(hero)->stageExp, 0) << "copies count from none";
  std::vector<WireId> copies;
  for (const HeroRecord* copy : DataManager::getGhostSameHeros(*DataManager::getHeroById(hero)))
    copies.push_back(copy->userHeroId);
  dispatchEvent(Events::UpgradeStar_Controller_UpgradeStarView_BreakHero,
                {.hero = hero, .heroes = copies});
  ticks(5);
  EXPECT_EQ(DataManager::getHeroById(hero)->stageExp, beyond);
  expectSame(hero);
}

TEST_F(GrowingUp, FullLuckTurnsAPieceIntoTheChosenOne) {
  const WireId piece = 725;
  player().give({{ItemType::material, KnownItem::soulStone, 5000}});
  player().user.copper = 100'000'000;
  link.push("User.pushUserData", server.snapshot(player()));
  ticks(5);
  const int level = DataManager::getEquipmentById(piece)->equipLevel;
  const EquipRowId before = DataManager::getEquipmentById(piece)->equipId;
  dispatchEvent(Events::Equipment_Controller_EvolveView_Show, piece);
  shown("EquipEvolveView");
  tap("cell 2");
  int tries = 0;
  for (; tries < 60 && view("EquipEvolveView"); ++tries) {
    tap("evolve_btn");
    ticks(10);
  }
  EXPECT_LT(tries, 60);
  EXPECT_NE(DataManager::getEquipmentById(piece)->equipId, before);
  EXPECT_EQ(DataManager::getEquipmentById(piece)->equipLevel, level);
  EXPECT_EQ(DataManager::getToolNum(KnownItem::soulStone),
            player().count(ItemType::material, KnownItem::soulStone));
  expectSamePiece(piece);
}

// One hero and his pieces, from the day they come to the top, through the screens that players use.
TEST_F(GrowingUp, AHeroAndHisPiecesReachTheTop) {
  auto& own = player();
  own.user.copper = own.user.exploit = 1'000'000'000;
  for (const auto& tool : StaticDataManager::tables().tools.rows())
    if (tool.type == ItemType::material) own.give({{tool.type, tool.toolId.value, 5000}});
  const WireId hero = own.give({{ItemType::hero, 1080, 1}}).heroes.front().userHeroId;
  std::vector<WireId> pieces;
  for (const EquipSlot slot : {EquipSlot::weapon, EquipSlot::armour, EquipSlot::mount})
    for (const auto& row : StaticDataManager::getEquipmentDic())
      if (row.equipType == slot && row.equipColor == 0 && row.career == anyCareer) {
        pieces.push_back(
            own.give({{ItemType::equipment, row.equipId.value, 1}}).pieces.front().userEquipID);
        break;
      }
  ASSERT_EQ(pieces.size(), 3U);
  link.push("User.pushUserData", server.snapshot(own));
  ticks(5);
  for (const WireId& piece : pieces)
    dispatchEvent(Events::Equipment_Controller_EquipmentProxy_DressOn,
                  {.hero = hero, .slot = DataManager::getEquipmentType(piece), .piece = piece});
  ticks(5);
  const auto start = DataManager::getHeroById(hero)->sword();

  dispatchEvent(Events::Hero_Controller_HeroUpdataView_Show, hero);
  shown("HeroUpdataView");
  tap("one_update_btn");
  ticks(60);
  tap("back_btn");
  EXPECT_EQ(DataManager::getHeroById(hero)->level, 60);
  dispatchEvent(Events::Hero_Controller_HeroUpgradeView_Show, hero);
  shown("HeroUpgradeView");
  for (int quality = 0; quality < 9; ++quality) {
    for (int node = 1; node <= 6; ++node) {
      tap(fmt::format("ring/node {}", node));
      tap("light_btn");
      ticks(3);
    }
    const auto promised = DataManager::getHeroById(hero)->sword();
    tap("upgrade_btn");
    ticks(60);
    ASSERT_EQ(DataManager::getHeroById(hero)->row().color, quality + 1);
    EXPECT_GT(DataManager::getHeroById(hero)->sword(), promised);
  }
  tap("back_btn");
  for (const WireId& piece : pieces) {
    dispatchEvent(Events::Equipment_Controller_EquipUpdateView_Show, {.piece = piece});
    shown("EquipUpdateView");
    tap("one_update_btn");
    ticks(60);
    dispatchEvent(Events::Equipment_Controller_EquipUpdataView_Close);
    dispatchEvent(Events::Equipment_Controller_EquipMergeView_Show, {.piece = piece});
    UIPanel& screen = shown("EquipUpgradeView");
    std::string promised = screen.textOf("update_att");
    for (int quality = 0; quality < 9; ++quality) {
      tap("upgrade_btn");
      ticks(50);
      EXPECT_EQ(screen.textOf("att"), promised) << quality;
      promised = screen.textOf("update_att");
    }
    EXPECT_TRUE(promised.empty()) << "nothing follows the top";
    EXPECT_EQ(DataManager::getEquipmentById(piece)->row().equipColor, 9);
    expectSamePiece(piece);
    tap("upgrade_btn");
    EXPECT_EQ(toast(), "装备已达到最高品质，无法继续进阶");
    view("EquipUpgradeView")->Close();
  }
  expectSame(hero);
  EXPECT_GT(DataManager::getHeroById(hero)->sword(), 20 * start);
}

// Whatever happens to a request, both sides know the same afterwards, and it can be asked again.
TEST_F(GrowingUp, RefusalsAndCutLinesChangeNothingBetweenTheTwo) {
  const std::vector<std::pair<std::string, std::function<void()>>> requests{
      {"Hero.advance",
       [] {
         dispatchEvent(Events::Hero_Controller_HeroProxy_Advance,
                       {.step = AdvanceHero::Step::take, .hero = 503});
       }},
      {"Hero.autoAdvance",
       [] { dispatchEvent(Events::Hero_Controller_HeroAutoAdvance, WireId(504)); }},
      {"Hero.lightNode",
       [] {
         const HeroRecord& hero = *DataManager::getHeroById(502);
         const auto nodes = DataManager::getHeroNodes(hero.row().color, hero.row().career);
         dispatchEvent(Events::Hero_Controller_HeroProxy_LightNode,
                       {.node = nodes[hero.nodeList().size()], .hero = hero.userHeroId});
       }},
      {"Equipment.dress",
       [] {
         dispatchEvent(Events::Equipment_Controller_EquipmentProxy_DressOn,
                       {.slot = EquipSlot::weapon, .piece = 700});
       }},
      {"Equipment.upgrade",
       [] { dispatchEvent(Events::Equipment_Controller_Equipment_Update, WireId(703)); }},
      {"Equipment.merge",
       [] { dispatchEvent(Events::Equipment_Controller_Equipment_Merge, {.piece = 706}); }},
      {"Equipment.refine",
       [this] {
         const int crystals =
             testserver::rules::refineStep(player(), player().heldPiece(706), 2).consumeValue;
         dispatchEvent(Events::Equipment_Controller_EquipRefineView_Refine,
                       {.piece = 706, .kind = 2, .crystals = crystals});
       }},
      {"Stone.undressStone",
       [] {
         const SetGem& gem = DataManager::getEquipmentById(703)->stoneList.front();
         dispatchEvent(Events::Equipment_Controller_EquipInfo_RemoveStone,
                       {.socket = gem.pos, .gem = gem.sid, .piece = 703});
       }},
      {"Stone.dressStone",
       [] {
         const EquipmentRecord& piece = *DataManager::getEquipmentById(703);
         const auto suits = [&](const StoneRecord& gem) {
           return gem.row->colorLimit <= piece.row().equipColor &&
                  std::ranges::none_of(piece.stoneList, [&](const SetGem& set) {
                    return DataManager::getStoneById(set.sid)->stoneType == gem.row->stoneType;
                  });
         };
         int socket = 1;
         while (std::ranges::count(piece.stoneList, socket, &SetGem::pos)) ++socket;
         for (const StoneRecord& gem : DataManager::getStoneList(-1))
           if (suits(gem))
             return dispatchEvent(
                 Events::Equipment_Controller_EquipInfo_AddStone,
                 {.socket = socket, .gem = gem.row->stoneId, .piece = piece.userEquipID});
       }},
      {"Equipment.refineSoul",
       [] {
         dispatchEvent(Events::Equipment_Controller_Equip_Evolve, {.piece = 725, .soulStones = 1});
       }},
      {"Meridian.open",
       [] {
         const WireId hero = 500;
         int open = 0;
         for (const auto* node : DataManager::getMeridianInfoListByIdAndType(hero, 1))
           open += node->level > 0;
         const auto* next = DataManager::getMeridianInfoByTypeNodeIdHeroCareer(
             1, open + 1, DataManager::getHeroById(hero)->row().career);
         dispatchEvent(Events::Meridian_Controller_MeridianProxy_OpenMeridian,
                       {.hero = hero, .type = 1, .node = next->nodeId});
       }},
      {"Meridian.upLevel",
       [] {
         const auto& nodes = DataManager::getListMeridian();
         const auto node = std::ranges::find(nodes, 1, &MeridianRecord::level);
         dispatchEvent(
             Events::Meridian_Controller_MeridianProxy_UpdateNode,
             {.hero = node->userHeroId, .type = node->meridianType, .node = node->meridianNode});
       }},
      {"Hero.eatFragment",
       [] {
         dispatchEvent(Events::UpgradeStar_Controller_UpgradeStarView_Swallow,
                       {.hero = 505,
                        .fragments = {DataManager::getHeroFragmentList().front().row->fragmentId}});
       }},
      {"Hero.heroBreak",
       [] {
         const HeroRecord& hero = *DataManager::getHeroById(500);
         dispatchEvent(Events::UpgradeStar_Controller_UpgradeStarView_BreakHero,
                       {.hero = hero.userHeroId,
                        .heroes = {DataManager::getGhostSameHeros(hero).front()->userHeroId}});
       }},
      {"Hero.eatHero", [] {
         dispatchEvent(Events::UpgradeStar_Controller_UpgradeStarView_Swallow,
                       {.hero = 505, .heroes = {DataManager::getHeroList().back().userHeroId}});
       }}};
  // A star that takes more copies than are tried here.
  HeroRecord& riser = player().held(500);
  while (riser.stageEvent() != HeroRecord::StageEvent::breakThrough || riser.maxStageExp() < 2)
    ASSERT_LT(++riser.stage, 100);
  riser.stageExp = 0;
  const int sameHero = riser.systemHeroId.value;  // the next gift moves the record
  for (int copy = 0; copy < 3; ++copy) player().give({{ItemType::hero, sameHero, 1}});
  player().user.goldenPills = player().user.exploit = player().user.soul = 1'000'000;
  link.push("User.pushUserData", server.snapshot(player()));
  dispatchEvent(Events::Meridian_Controller_MeridianView_Show, WireId(500));
  ticks(10);
  const auto expectAllSame = [&](const std::string& when) {
    expectSameAsServer(when);
    EXPECT_EQ(writeRecord(DataManager::getListMeridian()),
              writeRecord(player().part<testserver::rules::Meridians>().nodes))
        << when;
  };
  for (const auto& [act, ask] : requests) {
    server.mood.code = 2108;
    server.mood.codeOf = act;
    ask();
    ticks(5);
    EXPECT_EQ(toast(), "已经没有了") << act;
    expectAllSame(act + " refused");
    server.mood = {};
    cutDuring(ask);
    EXPECT_FALSE(game->overlay.showing()) << act;
    expectAllSame(act + " cut");
  }
  for (const auto& [act, ask] : requests) {
    if (act == "Equipment.dress") continue;  // he has nothing on any more
    ask();
    ticks(5);
    expectAllSame(act);
  }
}

// However a hero grows, every screen that lies open tells the same strength, and so does the town.
TEST_F(GrowingUp, ANewStrengthIsTheSameEverywhere) {
  auto& own = player();
  own.user.copper = own.user.exploit = own.user.goldenPills = own.user.soul = 100'000'000;
  for (const auto& tool : StaticDataManager::tables().tools.rows())
    if (tool.type == ItemType::material) own.give({{tool.type, tool.toolId.value, 5000}});
  link.push("User.pushUserData", server.snapshot(own));
  ticks(5);
  const HeroRecord* grower = nullptr;  // whom nothing holds up
  for (const HeroRecord* hero : DataManager::getFightHeros())
    if (hero->heroStar() >= 4 && hero->level >= 20 && hero->level < 60 && hero->row().color < 9 &&
        hero->nodeList().size() < 5)
      grower = hero;
  ASSERT_TRUE(grower);
  const WireId hero = grower->userHeroId;
  const int place = grower->pos;
  const auto expectSameEverywhere = [&](const std::string& when) {
    const std::string total = std::to_string(DataManager::getUserTotalPower());
    const std::string his = std::to_string(DataManager::getHeroById(hero)->sword());
    if (View* town = view("HomeView", ViewType::panel))
      EXPECT_EQ(town->panel().textOf("total_power"), "总战斗力：" + total) << when;
    if (View* arena = view("PKRankView", ViewType::panel))
      EXPECT_EQ(arena->panel().textOf("player_strength_txt"), "战力 " + total) << when;
    if (View* formation = view("HeroEmbattleView", ViewType::panel))
      EXPECT_EQ(textOf(*controlOf(*formation, "HeroEmbattleCenterView/sword_txt")), total) << when;
    if (View* page = view("HeroInfoView"))
      EXPECT_EQ(page->panel().textOf("sword_txt"), his) << when;
  };
  struct Way {
    const char* door;
    std::vector<std::string> taps;
  };
  const Event<> arena = Events::PKRank_Controller_PKRankView_Show;
  for (const Way& way : {Way{"level_btn", {"update_btn"}},
                         {"merit_btn", {"next node", "light_btn"}},
                         {"star_btn", {"multiple_chose_btn", "swallow_btn", "sure_btn"}},
                         {"faith_btn", {"open_node_btn", "open_btn"}}})
    for (const bool inArena : {false, true}) {
      const std::string when = way.door + std::string(inArena ? " in the arena" : "");
      if (inArena) {
        dispatchEvent(arena);
      } else {
        dispatchEvent(Events::Hero_Controller_HeroEmbattleView_Show, {.place = place});
      }
      ticks(25);
      dispatchEvent(Events::Hero_Controller_HeroInfoView_Show, {.hero = hero});
      ticks(20);
      const auto record = [&] { return writeRecord(*DataManager::getHeroById(hero)); };
      const Json before = record();
      const std::size_t lit = DataManager::getHeroById(hero)->nodeList().size();
      tap(way.door);
      ticks(20);
      for (const std::string& name : way.taps) {
        tap(name == "next node" ? fmt::format("ring/node {}", lit + 1) : name);
        ticks(60);
      }
      for (int tries = 0; record() == before && tries < 60; ++tries) {  // faith takes patience
        tap(way.taps.back());
        ticks(10);
      }
      expectSameEverywhere(when);
      game->views.closeAll(ViewType::dialog);
      dispatchEvent(Events::Home_Controller_HomeView_Show);
      ticks(25);
      expectSameEverywhere(when + ", back in town");
    }
}

// The line is cut after the server has done it: the open screen shows what has become of it.
TEST_F(GrowingUp, AnOpenScreenCatchesUpAfterACut) {
  const auto cutAfter = [this](const char* button) { cutDuring([&] { tap(button); }); };
  dispatchEvent(Events::Hero_Controller_HeroUpdataView_Show, WireId(505));
  UIPanel& hero = shown("HeroUpdataView");
  cutAfter("update_btn");
  EXPECT_EQ(hero.textOf("txt_level"), fmt::to_string(player().held(505).level));
  tap("back_btn");
  dispatchEvent(Events::Equipment_Controller_EquipUpdateView_Show, {.piece = 706});
  UIPanel& piece = shown("EquipUpdateView");
  cutAfter("update_btn");
  EXPECT_EQ(piece.textOf("level"), fmt::to_string(player().heldPiece(706).equipLevel));
  const std::string next = piece.textOf("update_att");
  tap("update_btn");
  ticks(60);
  EXPECT_EQ(piece.textOf("att"), next);
}

// It may be lit by now.
TEST_F(GrowingUp, ACutLineLeavesNoDialogThatLightsANode) {
  const HeroNode node{NodeId(305), 504};
  dispatchEvent(Events::Hero_Controller_HeroNodeInfoView_Show, node);
  dispatchEvent(Events::Hero_Controller_QuikLightShow, node);
  ticks(20);
  ASSERT_TRUE(view("HeroNodeInfoView") && view("QuickLightView"));
  cutDuring([] {});
  EXPECT_FALSE(view("HeroNodeInfoView"));
  EXPECT_FALSE(view("QuickLightView"));
}

// Opened by the daily tasks and closed in any way, the screens leave nothing behind.
TEST_F(GrowingUp, NoVisitOfTheDailyTasksIsLeftOpen) {
  for (const bool refused : {false, true}) {
    DataManager::saveFromId(FromDailyTask::equipmentLevel);
    if (refused) {
      server.mood.code = 2101;
      server.mood.codeOf = "Equipment.upgradePre";
    }
    dispatchEvent(Events::Equipment_Controller_EquipUpdateView_Show, {.piece = 706});
    ticks(30);
    if (!refused) dispatchEvent(Events::Equipment_Controller_EquipUpdataView_Close);
    EXPECT_EQ(DataManager::getFromId(), FromDailyTask::none);
  }
}

}  // namespace
}  // namespace client
