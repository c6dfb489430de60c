#include <fmt/format.h>

#include "client/events/AchievementEvents.h"
#include "client/events/ArenaEvents.h"
#include "client/events/BattleEvents.h"
#include "client/events/Controller.h"
#include "client/events/FightEvents.h"
#include "client/events/PKRankEvents.h"
#include "client/events/PKRankRequests.h"
#include "client/events/PkEvents.h"
#include "client/fight/FightView.h"
#include "client/store/HandOver.h"
#include "client/store/PlayerState.h"
#include "engine/graphics/Renderer.h"
#include "tests/client/ClientTest.h"
#include "testserver/CampaignRoad.h"

namespace client {
namespace {

// Fights in the town, from the notification that asks for one to the dialog that tells its end. The
// test answers in the server's place.
class FightTest : public ClientTest {
 protected:
  FightTest() {
    enterTown();
    server.mood.silent = true;
    asked = link.sent.size();
  }

  FightView* dialog() const { return static_cast<FightView*>(view("FightView")); }
  UIPanel& bar() { return dialog()->logic()->state(); }
  // What the client asks for, since the last look.
  std::vector<Json> requests() {
    std::vector<Json> found;
    for (; asked < link.sent.size(); ++asked)
      if (link.sent[asked]["act"] == "Battle.fight") found.push_back(link.sent[asked]);
    return found;
  }
  // A fight of one blow, whatever is said about it.
  void answer(const Json& request, Json dt, int rc = 1000) {
    static const std::string report =
        R"({"ahl":[[1010,"阿余",1,1,0,100,100,0,0,"a1",0,0,0]],
            "dhl":[[1020,"路人",1,1,0,100,100,0,0,"d1",0,0,0]],
            "atl":[[[0,0,0],[],[],{}],[["a1",100,1],[["d1",1,1,0]],[["d1",-100,1000100,-1,0,1]],{}]]})";
    dt["rp"] = report;
    link.say(Json{{"act", "Battle.fightRq"}, {"rc", rc}, {"reqId", request["reqId"]}, {"dt", dt}}
                 .dump());
    ticks(2);
  }
  static FightInfo wavesOf(StageId stage) {
    FightInfo waves{.targetType = FightKind::battleFight, .forceType = 2, .jumps = 2};
    for (const auto& [order, wave] : StaticDataManager::getForcesGroup(stage)->forces)
      waves.targets.emplace_back(wave->forcesId.value);
    return waves;
  }
  // Listens at a door that no feature answers yet.
  void buildDoor(const char* module) {
    struct Nobody : Controller {
      void initListeners() override {}
    };
    game->facade.provide(module, {.controller = [] { return std::make_unique<Nobody>(); }});
  }
  void expectTown() {
    EXPECT_EQ(dialog(), nullptr);
    EXPECT_FALSE(view("WaitView", ViewType::loading)) << "its doors are open";
    EXPECT_TRUE(view("HomeView", ViewType::panel)->panel().visibleOnScreen());
    EXPECT_EQ(game->engine.audio.music(), "sound/normal_bg.mp3");
  }

  std::size_t asked = 0;
};

TEST_F(FightTest, AStageIsFoughtWaveByWaveAndItsEndIsTold) {
  buildDoor("Battle");
  std::vector<FightResultRecord> told;
  listen(Events::Battle_Controller_BattleResultView_Show,
         [&](const FightResultRecord& result) { told.push_back(result); });
  const int timers = static_cast<int>(game->engine.timers.count());
  FightInfo stage{.targetType = FightKind::battleFight,
                  .targets = {WireId(101), WireId(102)},
                  .forceType = 2,
                  .jumps = 1};
  dispatchEvent(Events::Fight_Controller_FightView_Show, stage);
  EXPECT_EQ(stage.targets.size(), 2);
  ticks(2);
  auto waves = requests();
  ASSERT_EQ(waves.size(), 1);
  const Json& dt = waves[0]["dt"];
  EXPECT_EQ(dt["tp"], 1);
  EXPECT_EQ(dt["pa"], "101");
  EXPECT_EQ(dt["ps"], 1);
  EXPECT_EQ(dt["bc"], 0);
  for (const HeroRecord* hero : DataManager::getFightHeros())
    EXPECT_EQ(dt[fmt::format("p{}", hero->pos)], hero->userHeroId.sent());
  EXPECT_EQ(dt["ts"].get<std::string>().substr(10), "0001");
  for (const char* key : {"fbType", "fbDif", "g", "exId", "star"}) EXPECT_FALSE(dt.contains(key));

  answer(waves[0],
         {{"tp", 1}, {"rf", 1}, {"fid", 101}, {"ifs", 1}, {"aun", "云中客"}, {"dun", "黄沙寨"}});
  EXPECT_FALSE(view("HomeView", ViewType::panel)->panel().visibleOnScreen());
  EXPECT_EQ(game->engine.audio.music(), "sound/fight_bg.mp3");
  EXPECT_EQ(bar().textOf("count_val"), "1/2");
  EXPECT_EQ(bar().textOf("def_team"), "黄沙寨");
  ASSERT_TRUE(waitFor([&] { return bar().node("jump_btn").visible(); }))
      << "one wave may be skipped";
  tapAt(bar().node("jump_btn").toScreen()({0, 0}));
  ticks(2);
  waves = requests();
  ASSERT_EQ(waves.size(), 1);
  EXPECT_EQ(waves[0]["dt"]["pa"], "102");

  answer(waves[0], {{"tp", 1}, {"rf", 1}, {"fid", 102}, {"ifs", 1}, {"ps", 3}});
  EXPECT_EQ(bar().textOf("count_val"), "2/2");
  ASSERT_TRUE(waitFor([&] { return !told.empty(); }));
  EXPECT_FALSE(bar().node("jump_btn").visible());
  EXPECT_EQ(told[0].passStar, 3);
  EXPECT_EQ(game->engine.audio.music(), "sound/normal_bg.mp3");
  ASSERT_TRUE(dialog()) << "it stays below the result";

  // Another one may begin on it.
  dispatchEvent(Events::Fight_Controller_FightView_Show, stage);
  ticks(2);
  answer(requests().at(0), {{"tp", 1}, {"rf", 3}, {"fid", 101}, {"ifs", 1}});
  EXPECT_EQ(bar().textOf("count_val"), "1/2");
  ASSERT_TRUE(waitFor([&] { return told.size() == 2; }));
  EXPECT_TRUE(requests().empty()) << "a lost wave ends the stage";
  dispatchEvent(Events::Fight_Controller_FightView_Close);
  ticks(30);
  expectTown();
  EXPECT_EQ(game->engine.timers.count(), timers);
}

TEST_F(FightTest, EveryKindAsksInItsOwnWay) {
  struct Row {
    FightInfo info;
    Json asked;
  };
  for (const Row& row :
       {Row{{.targetType = FightKind::pkFight, .targets = {WireId(77)}}, {{"tp", 2}, {"pa", "77"}}},
        Row{{.targetType = FightKind::battleFight, .targets = {WireId(5)}, .star = 3},
            {{"tp", 1}, {"pa", "5"}, {"ps", 3}}},
        Row{{.targetType = FightKind::resourceFight,
        .targets = {WireId(9)},
        .dungeon = 2,
        .difficulty = 3,
        .stage = 4,
        .fastFive = true},
            {{"tp", 12}, {"pa", "9"}, {"fbType", 2}, {"fbDif", 3}, {"g", 4}, {"star", 1}}},
        Row{{.targetType = FightKind::expeditionFight, .targets = {WireId(9)}, .exId = 6},
            {{"tp", 13}, {"pa", "nil"}, {"exId", 6}}}}) {
    dispatchEvent(Events::Fight_Controller_FightView_Show, row.info);
    ticks(2);
    const auto waves = requests();
    ASSERT_EQ(waves.size(), 1);
    Json wave = waves[0]["dt"];
    for (const char* common : {"p1", "p2", "p3", "p4", "p5", "p6", "ts", "bc"}) wave.erase(common);
    if (!row.asked.contains("ps")) wave.erase("ps");
    EXPECT_EQ(wave, row.asked);
    answer(waves[0], {}, 5000);
    expectTown();
  }
}

// Nobody tells how these ends, so the fight closes by itself.
TEST_F(FightTest, WithoutAResultScreenTheTownComesBack) {
  dispatchEvent(Events::Fight_Controller_FightView_StartPushFight,
                {.type = FightKind::towerFight, .result = FightOutcome::attackerWon});
  ASSERT_TRUE(dialog());
  ASSERT_TRUE(waitFor([&] { return !dialog(); }));
  expectTown();
}

TEST_F(FightTest, WhatCannotBeAskedForOpensNothing) {
  for (const FightInfo& info :
       {FightInfo{.targetType = FightKind::battleFight}, FightInfo{.targets = {WireId(1)}},
        FightInfo{.targetType = FightKind::arenaFight, .targets = {WireId(1)}},
        FightInfo{.targetType = static_cast<FightKind>(99), .targets = {WireId(1)}}}) {
    dispatchEvent(Events::Fight_Controller_FightView_Show, info);
    EXPECT_EQ(dialog(), nullptr);
  }
}

TEST_F(FightTest, HoweverAWaveGetsLostTheTownComesBack) {
  const FightInfo stage{.targetType = FightKind::battleFight, .targets = {WireId(1), WireId(2)}};
  for (const int lostWave : {1, 2})
    for (const std::string& way :
         {"refused", "consumed", "lost", "home", "home through closed doors"}) {
      SCOPED_TRACE(way + std::to_string(lostWave));
      dispatchEvent(Events::Fight_Controller_FightView_Show, stage);
      ticks(2);
      auto waves = requests();
      if (lostWave == 2) {
        answer(waves.at(0), {{"tp", 1}, {"rf", 1}});
        ASSERT_TRUE(waitFor([&] { return !(waves = requests()).empty(); }));
      }
      if (way == "refused") answer(waves.at(0), {{"tp", 1}}, 5000);
      if (way == "consumed") answer(waves.at(0), {}, 2101);
      if (way == "lost") game->network.loseAll();
      if (way == "lost") {  // once the line is back, a stage that has begun goes on from there
        link.push("User.pushUserData", server.snapshot(server.player("@d1")));
        ticks(2);
        if (lostWave == 2) answer(requests().at(0), {}, 5000);
      }
      const auto play = [&](int time) {
        answer(waves.at(0), {{"tp", 1}, {"rf", 1}});
        ticks(time);
      };
      if (way == "home") play(100);
      if (way.starts_with("home")) {
        link.say(R"({"act":"System.pushMsg","rc":3000})");  // an alert whose only way is home
        ticks(25);
        if (way == "home through closed doors") play(3);
        tap(*view("WarnView", ViewType::warn), "sure_btn");
      }
      ticks(90);
      expectTown();
    }
}

// Before its second wave is asked for, while the question is on its way, and while the answer is.
TEST_F(FightTest, WhereverItsLineIsCutAStageGoesOnAndCountsOnce) {
  server.mood.silent = false;
  FightResultRecord told;
  listen(Events::Battle_Controller_BattleResultView_Show,
         [&](const FightResultRecord& result) { told = result; });
  const StageId stage = DataManager::getEliteGroupIdMax();
  const FightInfo waves = wavesOf(stage);
  ASSERT_EQ(waves.targets.size(), 2);
  dispatchEvent(Events::Battle_Controller_SceneView_Show,
                {.chapter = DataManager::getSceneId(stage)});
  ticks(30);
  for (const int messages : {-1, 0, 1, 2}) {  // that still arrive
    SCOPED_TRACE(messages);
    testserver::campaignOf(server.player("@d1")).beginAnew(stage);
    const UserInfoRecord before = server.player("@d1").user;
    told = {};
    dispatchEvent(Events::Fight_Controller_FightView_Show, waves);
    ASSERT_TRUE(waitFor([&] { return bar().node("jump_btn").visible(); }));
    link.cutAfter = messages;
    if (messages < 0) link.drop();
    dialog()->logic()->jumpFight();
    for (const int more : {0, -1}) {  // the way back is cut as well
      ASSERT_TRUE(waitFor([&] { return view("WarnView", ViewType::warn); }));
      ticks(60);
      link.cutAfter = more;
      tap("sure_btn");
    }
    ASSERT_TRUE(waitFor([&] { return bar().textOf("count_val") == "2/2"; }));
    for (int i = 0; i < 3000 && !told.won(); ++i) ticks(1);
    ASSERT_TRUE(told.won());
    const UserInfoRecord after = server.player("@d1").user;
    EXPECT_EQ(after.power, before.power - StaticDataManager::getForcesGroup(stage)->needPower());
    EXPECT_EQ(after.copper, before.copper + told.dropList->copper);
    EXPECT_EQ(DataManager::getForcesFightTimesById(stage), 1);
    expectSameAsServer();
    dispatchEvent(Events::Fight_Controller_FightView_Close);
    game->views.closeAll(ViewType::dialog);
    ticks(90);
  }
}

// It plays when the line is back if the server has decided it, and only then.
TEST_F(FightTest, AFirstWaveWhoseAnswerGotLostIsToldAndCountsOnce) {
  server.mood.silent = false;
  const StageId stage = DataManager::getEliteGroupIdMax();
  const int before = server.player("@d1").user.power;
  const auto begin = [&] {
    dispatchEvent(Events::Fight_Controller_FightView_Show, wavesOf(stage));
  };
  cutDuring([&] {
    link.drop();
    begin();
  });
  expectTown();
  cutDuring(begin);
  ASSERT_TRUE(dialog());
  ASSERT_TRUE(waitFor([&] { return bar().node("jump_btn").visible(); }));
  dialog()->logic()->jumpFight();
  ASSERT_TRUE(waitFor([&] { return bar().textOf("count_val") == "2/2"; }));
  EXPECT_EQ(server.player("@d1").user.power,
            before - StaticDataManager::getForcesGroup(stage)->needPower());
}

TEST_F(FightTest, APushedFightPlaysUnlessOneIsShown) {
  buildDoor("Arena");
  int told = 0;
  listen(Events::Arena_Controller_ArenaResultView_Show, [&](const FightResultRecord&) { ++told; });
  const auto push = [&](const char* name) {
    link.push("Contest.pushBattle", {{"tp", 9}, {"rf", 3}, {"rp", "?"}, {"dun", name}});
    ticks(2);
  };
  push("甲");
  ASSERT_TRUE(dialog());
  push("乙");
  EXPECT_EQ(bar().textOf("def_team"), "甲");
  ASSERT_TRUE(waitFor([&] { return told > 0; }));
  push("丙");
  dispatchEvent(Events::Fight_Controller_FightView_Show,
                {.targetType = FightKind::pkFight, .targets = {WireId(7)}});
  EXPECT_EQ(told, 1);
  EXPECT_TRUE(dialog()->isFighting());
}

TEST_F(FightTest, NewsWaitForTheEnd) {
  buildDoor("Achievement");
  std::string told;
  listen(Events::Achievement_Controller_FinishAchieve_Show, [&](const TaskRecord& task) {
    told += task.taskName;
    DataManager::removeAchieveTips(task.taskId);
  });
  const auto tell = [](int id, const char* name) {
    dispatchEvent(Events::Fight_Controller_FightView_IsShow,
                  {.info = TaskRecord{.taskId = id, .taskName = name}});
  };
  tell(1, "a");
  EXPECT_EQ(told, "a");
  dispatchEvent(Events::Fight_Controller_FightView_Show,
                {.targetType = FightKind::pkFight, .targets = {WireId(7)}});
  tell(2, "b");
  tell(3, "c");
  dispatchEvent(Events::Fight_Controller_Remind_Receive_Chat_Message,
                {.username = "小楼", .vipLevel = 3, .content = "来战"});
  EXPECT_EQ(told, "a");
  dispatchEvent(Events::Fight_Controller_FightView_Close);
  EXPECT_EQ(told, "abc");
  dispatchEvent(Events::Fight_Controller_FightView_Close);
  EXPECT_EQ(told, "abc") << "each is told once";
}

TEST_F(FightTest, ABestPlaceIsToldBeforeOtherNews) {
  buildDoor("Achievement");
  std::string told;
  listen(Events::Achievement_Controller_FinishAchieve_Show, [&](const TaskRecord& task) {
    told += task.taskName;
    DataManager::removeAchieveTips(task.taskId);
  });
  dispatchEvent(Events::Fight_Controller_FightView_Show,
                {.targetType = FightKind::pkFight, .targets = {WireId(7)}});
  ticks(2);
  answer(requests().at(0), {{"tp", 2}, {"rf", 1}, {"dr", {{"gd", 50}}}});
  dispatchEvent(Events::Fight_Controller_FightView_IsShow,
                {.info = TaskRecord{.taskId = 1, .taskName = "a"}});
  dispatchEvent(Events::Fight_Controller_FightView_Close, {.pk = true});
  ticks(90);
  EXPECT_EQ(told, "");
  tap(*view("PkHistoryResultView"), "sure_btn");
  EXPECT_EQ(told, "a");
}

// From the moment when the doors close: whoever waits for a picture sees a fight that stumbles.
TEST_F(FightTest, NoFrameWaitsForAPicture) {
  draw();  // pictures are read ahead only for somebody who looks
  remake();
  server.mood.silent = false;
  enterTown();
  draw();
  dispatchEvent(Events::Fight_Controller_FightView_StartPushFight,
                {.type = FightKind::towerFight,
                 .reportData = DataManager::getTestFightReport().value_or("")});
  const auto late = [this] {
    draw();
    return engine::Renderer::current()->usage().late;
  };
  for (int i = 0; dialog(); ++i) {
    if (i % 3 == 0) EXPECT_EQ(late(), 0) << "after " << i << " ticks";
    if (i == 300) dialog()->logic()->setSpeed(3);
    ticks(1);
  }
}

// The same with the test server's own fights: to the dialog that tells the end, and back.
TEST_F(FightTest, EveryKindLeadsFromTheTownAndBack) {
  server.mood.silent = false;
  DataManager::saveVipLevel(3);
  int told = 0;
  for (const auto* door :
       {&Events::Battle_Controller_BattleResultView_Show, &Events::Pk_Controller_PkResultView_Show,
        &Events::Arena_Controller_ArenaResultView_Show,
        &Events::PKRank_Controller_PKRankFightResult_Show})
    listen(*door, [&](const FightResultRecord&) { ++told; });

  const auto ask = [](const FightInfo& fight) {
    dispatchEvent(Events::Fight_Controller_FightView_Show, fight);
  };
  // As the server decides it, whatever else a fight of that kind needs.
  const auto decided = [&](FightKind kind) {
    return writeRecord(server.battlefield().pushed(kind, server.player("@d1")));
  };
  const std::map<FightKind, std::function<void()>> ways{
      {FightKind::battleFight,
       [&] {
         FightInfo stage{.targetType = FightKind::battleFight};
         for (const auto& [order, wave] :
              StaticDataManager::getForcesGroup(DataManager::getGroupIdMax())->forces)
           stage.targets.emplace_back(wave->forcesId.value);
         ask(stage);
       }},
      {FightKind::pkFight,
       [&] { ask({.targetType = FightKind::pkFight, .targets = {WireId(900001)}}); }},
      {FightKind::PKRankFight,
       [&] {
         sendReq(Requests::PKRankProxy_enter);
         ticks(2);
         ask({.targetType = FightKind::PKRankFight,
              .targets = {DataManager::getPKRankInfo().playerList.at(0).playerId}});
       }},
      {FightKind::resourceFight,
       [&] {
         server.mood.says["Battle.fight"] = decided(FightKind::resourceFight);
         ask({.targetType = FightKind::resourceFight, .targets = {WireId(7)}, .dungeon = 1});
       }},
      {FightKind::expeditionFight,
       [&] {
         server.mood.says["Battle.fight"] = decided(FightKind::expeditionFight);
         ask({.targetType = FightKind::expeditionFight, .targets = {WireId(7)}, .exId = 1});
       }},
      {FightKind::arenaFight,
       [&] { link.push("Contest.pushBattle", decided(FightKind::arenaFight)); }},
      {FightKind::thousandFight,
       [&] { link.push("OnlyOne.pushBattle", decided(FightKind::thousandFight)); }}};
  const auto fightAll = [&] {
    for (const auto& [kind, begin] : ways) {
      SCOPED_TRACE(static_cast<int>(kind));
      told = 0;
      begin();
      ticks(5);
      server.mood.says.clear();
      ASSERT_TRUE(dialog());
      for (int i = 0; i < 3000 && told == 0; ++i) {
        DataManager::saveJumpStatus(1);
        if (dialog() && bar().node("jump_btn").visible()) dialog()->logic()->jumpFight();
        if (i % 20 == 0) tapAt({400, 240});  // somebody may have a story to tell
        ticks(1);
      }
      ASSERT_EQ(told, 1);
      dispatchEvent(Events::Fight_Controller_FightView_Close);
      game->views.closeAll(ViewType::dialog);  // whoever has told how it ended
      ticks(90);
      expectTown();
    }
  };
  fightAll();
  const std::size_t nodes = Node::count(), timers = game->engine.timers.count();
  fightAll();
  EXPECT_EQ(Node::count(), nodes);
  EXPECT_EQ(game->engine.timers.count(), timers);
}

}  // namespace
}  // namespace client
