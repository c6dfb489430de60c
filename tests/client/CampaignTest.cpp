#include <fmt/format.h>

#include "ClientTest.h"
#include "client/components/ScrollGridView.h"
#include "client/events/BattleEvents.h"
#include "client/events/Controller.h"
#include "client/events/FightEvents.h"
#include "client/events/GuideEvents.h"
#include "client/events/HeroEvents.h"
#include "client/events/HomeEvents.h"
#include "client/events/MallEvents.h"
#include "client/store/PlayerState.h"
#include "testserver/CampaignRoad.h"

namespace client {
namespace {

class CampaignTest : public ClientTest {
 protected:
  CampaignTest() { game->engine.worker.workAtOnce(); }

  testserver::Player& me() { return server.player("@d1"); }
  View& panelView(const char* name) {
    waitFor([&] { return view(name, ViewType::panel) != nullptr; });
    View* const found = view(name, ViewType::panel);
    if (!found) throw std::runtime_error(std::string(name) + " is not open");
    return *found;
  }
  void showStages(int chapter, int stage = 0) {
    dispatchEvent(Events::Battle_Controller_SceneView_Show,
                  {.chapter = ChapterId(chapter), .stage = StageId(stage)});
    ticks(20);
  }
  // The cell of a stage: the two chests come first.
  static std::string cell(int stage, const char* part = "") {
    return fmt::format("cell {}{}", stage + 2, part);
  }
  // As if its last stage had just been won.
  void pass(ChapterId chapter) {
    const auto& stages = StaticDataManager::getForcesGroupListBySceneId(chapter);
    DataManager::saveGroupIdMax(SceneType::normal, stages.front()->groupId, true);
    for (const auto* stage : stages) DataManager::updateSceneGroupInfo(stage->groupId, 3);
    DataManager::updatePassFlag(stages.front()->groupId);
    dispatchEvent(Events::Battle_Controller_SceneView_throughScene);
  }
  // Until its end has been told; whether it was won.
  bool watchFight() {
    const auto over = [this] {
      return view("BattleResultWinView") || view("BattleResultFailedView");
    };
    for (int i = 0; i < 600 && !over(); ++i) {
      ticks(10);
      if (!over()) tapAt({400, 90});  // somebody has a story to tell
    }
    return view("BattleResultWinView") != nullptr;
  }
  void leaveResult() {
    for (int i = 0; i < 20 && view("BattleResultWinView"); ++i) {
      ticks(15);
      tapAt({60, 240});
    }
    ticks(10);
  }
  FightResultRecord won(int stars = 3) {
    return {.dropList = Drop(),
            .type = FightKind::battleFight,
            .result = FightOutcome::attackerWon,
            .forcesId = WaveId(102),
            .passStar = stars};
  }
};

TEST_F(CampaignTest, ANewPlayerComesFromTheTownToTheSecondStageByTapsAlone) {
  game->start();
  View& creation = panelView("CreateUserView");
  ticks(60);
  tap(creation, "create_btn");
  panelView("HomeView");
  ticks(40);
  tapAt({668, 240});  // the gate
  tap(panelView("BattleView"), "cell 1");
  tap(panelView("CarbonView"), "cell 1");
  View& stages = panelView("SceneView");
  EXPECT_EQ(stages.panel().list().count(), 3) << "two chests and one stage";
  const int stamina = DataManager::getUserInfo().power;
  tap(stages, cell(1, "/fight"));
  const bool victory = watchFight();
  save("campaign_first_fight");
  ASSERT_TRUE(victory) << (view("BattleResultFailedView") ? "lost" : "no end");
  ticks(100);
  save("campaign_first_win");
  leaveResult();
  EXPECT_EQ(view("BattleResultWinView"), nullptr);
  EXPECT_EQ(view("FightView"), nullptr);
  EXPECT_LT(DataManager::getUserInfo().power, stamina);
  EXPECT_EQ(stages.panel().list().count(), 4) << "the next stage is open";
  save("campaign_second_stage");
  tap(stages, cell(2, "/fight"));
  EXPECT_TRUE(watchFight());
}

TEST_F(CampaignTest, TheTutorialFindsTheButtonsOfEachStageInTheirPlaces) {
  enterTown();
  showStages(1);
  View& stages = panelView("SceneView");
  for (const int number : {1, 3}) {
    showStages(1, number);
    const auto& cells = stages.panel().list().getItemList();
    const auto button = cells.at(number + 1)
                            ->child("entry")
                            ->child(fmt::format("stage {}", number))
                            ->child("fight");
    const Vec2 at = button->toScreen()({0, 0});
    EXPECT_FLOAT_EQ(at.x, 115 + 130.F * static_cast<float>(number + 1));
    EXPECT_FLOAT_EQ(at.y, 50);
  }
  showStages(1, 7);
  EXPECT_FLOAT_EQ(stages.panel().list().area().offset().x, -520) << "the ninth entry is the fifth";
  showStages(1);
  EXPECT_FLOAT_EQ(stages.panel().list().area().offset().x, -850) << "the last one ends the list";
}

TEST_F(CampaignTest, WhoIsChosenAtTheEdgeComesInWithHisButtons) {
  enterTown();
  showStages(1);
  auto& list = panelView("SceneView").panel().list();
  const auto& block = list.listBlock();
  list.area().setOffset({-2.4F * block.item_w, 0});  // the first stage is the third entry
  tapAt({block.x + 0.3F * block.item_w, block.y + 100});
  ticks(10);
  EXPECT_FLOAT_EQ(list.area().offset().x, -2 * block.item_w);
}

TEST_F(CampaignTest, SweepsUseUpTheAttemptsAndIngotsBringThemBack) {
  enterTown();
  me().user.power = 500;
  showStages(1, 3);
  View& stages = panelView("SceneView");
  tap(stages, cell(3, "/sweep"));
  ticks(15);
  tap("cut_ten_btn");
  tap("sure_btn");
  EXPECT_EQ(toast(), "扫荡次数不可为0！！");
  tap("add_ten_btn");
  EXPECT_EQ(view("SweepSelectView")->panel().textOf("num"), "10");
  const auto copper = DataManager::getUserInfo().copper;
  link.push("User.pushUser", {{"uinfo", server.userInfo(me())}});
  tap("sure_btn");
  ticks(40);
  View* const swept = view("SweepCountView");
  ASSERT_TRUE(swept);
  EXPECT_EQ(view("SweepSelectView"), nullptr);
  EXPECT_EQ(DataManager::getUserInfo().copper - copper,
            std::stoll(swept->panel().textOf("txt_copper")));
  EXPECT_EQ(swept->panel().textOf("vip_addcopper"), "VIP加成14%");
  tap("close_btn");
  EXPECT_FLOAT_EQ(stages.panel().list().area().offset().x, 0) << "it stays where he found it";

  EXPECT_EQ(DataManager::getForcesFightTimesById(StageId(3)), 10);
  const auto ingots = DataManager::getUserInfo().gold;
  const int resets = DataManager::getResetForcesTimes();
  tap(stages, cell(3, "/fight"));  // it offers a new beginning now
  tap("sure_btn");
  ticks(10);
  EXPECT_EQ(toast(), "重置成功");
  EXPECT_EQ(DataManager::getForcesFightTimesById(StageId(3)), 0);
  EXPECT_EQ(DataManager::getUserInfo().gold, ingots - 50);
  EXPECT_EQ(DataManager::getResetForcesTimes(), resets - 1);
}

// Also when the chosen one is out of sight.
TEST_F(CampaignTest, ACutLineLeavesTheStagesWhereTheyStand) {
  enterTown();
  showStages(1, 10);
  const auto& stages = view("SceneView", ViewType::panel)->panel();
  auto& area = view("SceneView", ViewType::panel)->panel().list().area();
  area.setOffset({-20, 0});
  const std::string words = stages.textOf("txt_desc");
  cutDuring([] {});
  EXPECT_FLOAT_EQ(area.offset().x, -20);
  EXPECT_EQ(stages.textOf("txt_desc"), words);
}

TEST_F(CampaignTest, AChestGivesOnceWhatItHolds) {
  enterTown();
  showStages(1);
  View& stages = panelView("SceneView");
  stages.panel().list().area().showStart();
  tap(stages, "cell 2");
  const auto ingots = DataManager::getUserInfo().gold;
  tap("get_btn");
  ticks(20);
  EXPECT_EQ(toast(), "领取奖励成功");
  EXPECT_EQ(view("SceneAwardView"), nullptr);
  EXPECT_EQ(DataManager::getUserInfo().gold, ingots + 50);
  EXPECT_EQ(DataManager::getAwardStatus(ChapterId(1), 3), ChestState::claimed);
  tap(stages, "cell 2");
  ticks(20);
  EXPECT_FALSE(view("SceneAwardView")->panel().button("get_btn").enabled());
}

TEST_F(CampaignTest, WhoLacksStaminaIsOfferedMoreAndWhoLacksTheLevelIsTold) {
  enterTown();
  UserInfoRecord user = DataManager::getUserInfo();
  user.power = 4;
  link.push("User.pushUser", {{"uinfo", writeRecord(user)}});
  ticks(2);
  showStages(1, 1);
  tap(panelView("SceneView"), cell(1, "/fight"));
  ticks(15);
  ASSERT_TRUE(view("CommonTipsView", ViewType::warn));
  view("CommonTipsView", ViewType::warn)->Close();

  user.level = 1;
  user.power = 100;
  link.push("User.pushUser", {{"uinfo", writeRecord(user)}});
  ticks(2);
  showStages(2, 11);
  tap(panelView("SceneView"), cell(1, "/fight"));
  EXPECT_EQ(toast(), "5级开启");
  EXPECT_EQ(view("FightView"), nullptr);
}

TEST_F(CampaignTest, WhoHasNoRoomForWhatHeWinsIsLedToWhereHeMakesSome) {
  enterTown();
  me().user.equipBagLimit = static_cast<int>(me().equipment.size());
  link.push("User.pushUser", {{"uinfo", server.userInfo(me())}});
  server.mood = {.code = testserver::Code::bagFull, .codeOf = "Battle.fight"};
  showStages(1, 3);
  tap(cell(3, "/fight"));
  ticks(10);
  EXPECT_TRUE(view("ReminderWarnView"));
}

TEST_F(CampaignTest, AVictoryEndsInItsOrder) {
  enterTown();
  struct Guide : Controller {
    void initListeners() override {}
  };
  game->facade.provide("Guide", {.controller = [] { return std::make_unique<Guide>(); }});
  showStages(1);
  std::vector<std::string> told;
  listen(Events::Guide_Controller_ConditionGuide_Show,
         [&](const AskGuide& ask) { told.push_back(fmt::format("guide {}", ask.step)); });
  listen(Events::Fight_Controller_FightView_Close,
         [&](const CloseFight&) { told.emplace_back("fight closes"); });
  listen(Events::Battle_Controller_SceneView_throughScene,
         [&](const NoData&) { told.emplace_back("stage screen"); });

  struct Case {
    int level, gained;
    WaveId wave;
    std::vector<std::string> expected;
  };
  for (const Case& one :
       {Case{5, 1, WaveId(102), {"guide 10"}}, Case{20, 1, WaveId(102), {"guide 25"}},
        Case{5, 0, WaveId(102), {}}, Case{2, 1, WaveId(101), {"guide 5", "guide 2"}}}) {
    UserInfoRecord user = DataManager::getUserInfo();
    user.level = one.level;
    DataManager::saveUserInfo(writeRecord(user));
    FightResultRecord fight = won();
    fight.forcesId = one.wave;
    fight.dropList->levels = one.gained;
    fight.dropList->tools = {{ItemType::material, KnownItem::recruitOrder, 1}};
    dispatchEvent(Events::Battle_Controller_BattleResultView_Show, fight);
    told.clear();
    ticks(10);
    tapAt({60, 240});
    EXPECT_TRUE(told.empty()) << "it opens first";
    ticks(200);
    tapAt({400, 100});
    EXPECT_TRUE(told.empty()) << "who looks at the things stays";
    tap("close_btn");
    tapAt({250, 100});
    auto expected = one.expected;
    expected.insert(expected.end(), {"fight closes", "stage screen"});
    EXPECT_EQ(told, expected);
    EXPECT_EQ(view("BattleResultWinView"), nullptr);
  }
}

TEST_F(CampaignTest, WhoCannotSweepOrBeginAnewIsToldWhy) {
  enterTown();
  me().user.power = 500;
  const auto sweep = [this](int chapter, int stage) {
    showStages(chapter, stage);
    View& stages = panelView("SceneView");
    tap(stages, cell((stage - 1) % 10 + 1, "/sweep"));
  };
  const StageId newest = DataManager::getGroupIdMax();
  sweep(DataManager::getSceneId(newest).value, newest.value);
  tap("sure_btn");
  ticks(5);
  EXPECT_EQ(toast(), "通关后才能扫荡");
  view("SweepSelectView")->Close();

  DataManager::saveSceneTimes(StageId(3), 10);
  sweep(1, 3);
  EXPECT_EQ(view("SweepSelectView")->panel().textOf("num"), "0");
  tap("sure_btn");
  EXPECT_EQ(toast(), "扫荡次数不可为0！！");
  view("SweepSelectView")->Close();
  for (const auto& [code, words] : {std::pair(2001, "重置次数不足"), std::pair(2002, "元宝不足")}) {
    server.mood.code = code;
    server.mood.codeOf = "Scene.resetForcesTimes";
    tap(panelView("SceneView"), cell(3, "/fight"));
    tap("sure_btn");
    ticks(5);
    EXPECT_EQ(toast(), words);
    EXPECT_EQ(DataManager::getForcesFightTimesById(StageId(3)), 10);
  }
  server.mood = {};

  UserInfoRecord user = DataManager::getUserInfo();
  user.level = 39;
  DataManager::saveUserInfo(writeRecord(user));
  DataManager::saveVipLevel(0);
  sweep(1, 2);
  EXPECT_EQ(toast(), "玩家等级到达40后或者成为VIP1开启");
  EXPECT_EQ(view("SweepSelectView"), nullptr);
}

TEST_F(CampaignTest, ADefeatShowsFourWaysToGrowStronger) {
  enterTown();
  for (HeroRecord& hero : me().heroes) hero.life = hero.physicalAttack = 1;
  showStages(8, 80);
  tap(panelView("SceneView"), cell(10, "/fight"));
  EXPECT_FALSE(watchFight());
  ASSERT_TRUE(view("BattleResultFailedView"));

  const FightResultRecord lost{
      .type = FightKind::battleFight, .result = FightOutcome::defenderWon, .forcesId = WaveId(102)};
  std::vector<std::string> doors;
  const auto listenAt = [&](const auto& door) {
    listen(door, [&doors, name = door.name](const auto&) { doors.emplace_back(name); });
  };
  listenAt(Events::Hero_Controller_HeroListView_Show);
  listenAt(Events::Hero_Controller_HeroEmbattleView_Show);
  listenAt(Events::Mall_Controller_MallRecuitView_Show);
  for (const char* way : {"strengthen_btn", "upgrade_btn", "updata_btn", "engage_btn"}) {
    if (!view("BattleResultFailedView"))
      dispatchEvent(Events::Battle_Controller_BattleResultView_Show, lost);
    ticks(30);
    tap(way);
    EXPECT_EQ(view("BattleResultFailedView"), nullptr);
    EXPECT_EQ(view("FightView"), nullptr);
  }
  EXPECT_EQ(doors,
            (std::vector<std::string>{
                "Hero_Controller_HeroEmbattleView_Show", "Hero_Controller_HeroListView_Show",
                "Hero_Controller_HeroListView_Show", "Mall_Controller_MallRecuitView_Show"}));

  UserInfoRecord user = DataManager::getUserInfo();
  user.level = 1;
  DataManager::saveUserInfo(writeRecord(user));
  dispatchEvent(Events::Battle_Controller_BattleResultView_Show, lost);
  ticks(30);
  tap("strengthen_dis_btn");
  EXPECT_EQ(toast(), "装备升级5开放!");
  EXPECT_TRUE(view("BattleResultFailedView"));
}

TEST_F(CampaignTest, TheChapterThatIsPassedIsCelebratedOnce) {
  enterTown();
  const ChapterId chapter = DataManager::getSceneId(DataManager::getGroupIdMax());
  showStages(chapter.value);
  const auto celebrates = [this] {
    return panelView("SceneView").panel().child("celebration") != nullptr;
  };
  dispatchEvent(Events::Battle_Controller_SceneView_throughScene);
  EXPECT_FALSE(celebrates()) << "not yet";
  pass(chapter);
  ASSERT_TRUE(celebrates());
  ticks(5);
  tapAt({400, 240});
  EXPECT_TRUE(celebrates()) << "the banner comes first";
  ticks(45);
  tapAt({400, 240});
  EXPECT_FALSE(celebrates());
  dispatchEvent(Events::Battle_Controller_SceneView_throughScene);
  EXPECT_FALSE(celebrates());
}

// By the guide, or to a bag with room.
TEST_F(CampaignTest, WhoIsLedAwayFromACelebrationIsToldWhatElseHeHasAchieved) {
  enterTown();
  const ChapterId chapter = DataManager::getSceneId(DataManager::getGroupIdMax());
  showStages(chapter.value);
  DataManager::addAchieveTips({.taskId = 1, .taskName = "甲"});
  pass(chapter);
  EXPECT_FALSE(view("FinishAchieveView", ViewType::warn));
  dispatchEvent(Events::Home_Controller_HomeView_Show);
  ticks(5);
  EXPECT_TRUE(view("FinishAchieveView", ViewType::warn));
}

TEST_F(CampaignTest, DungeonsAndChaptersOpenWithLevelAndVictories) {
  enterTown();
  UserInfoRecord user = DataManager::getUserInfo();
  user.level = 4;
  link.push("User.pushUser", {{"uinfo", writeRecord(user)}});
  ticks(2);
  dispatchEvent(Events::Battle_Controller_BattleView_Show);
  View& dungeons = panelView("BattleView");
  tap(dungeons, "cell 2");
  EXPECT_EQ(toast(), "精英副本5级开放");
  tap(dungeons, "cell 3");
  EXPECT_EQ(toast(), "资源副本20级开放");
  tap(dungeons, "cell 4");
  EXPECT_EQ(toast(), "神秘客栈暂未开放，敬请期待！");

  user.level = 60;
  link.push("User.pushUser", {{"uinfo", writeRecord(user)}});
  ticks(2);
  const auto open = DataManager::getOpenedEliteSceneList().size();
  const auto& all = StaticDataManager::getSceneList(SceneType::elite);
  const auto firstOf = [&](std::size_t chapter) {
    return StaticDataManager::getForcesGroupListBySceneId(all[chapter]->sceneId).back()->groupId;
  };
  DataManager::saveLastEliteGroupId(firstOf(open));
  dispatchEvent(Events::Battle_Controller_CarbonView_Show, SceneType::elite);
  ticks(30);
  View& chapters = panelView("CarbonView");
  EXPECT_EQ(chapters.panel().list().count(), static_cast<int>(open) + 1);
  tap(chapters, fmt::format("cell {}", open + 1));
  EXPECT_EQ(toast(), "对应剧情副本还未通关");
  DataManager::saveLastEliteGroupId(firstOf(0));
  dispatchEvent(Events::Battle_Controller_CarbonView_Show, SceneType::elite);
  EXPECT_EQ(chapters.panel().list().count(), static_cast<int>(open)) << "an open one is not locked";
}

}  // namespace
}  // namespace client
