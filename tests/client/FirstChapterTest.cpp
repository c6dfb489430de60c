#include <fmt/format.h>

#include "ClientTest.h"
#include "client/components/ScrollGridView.h"
#include "client/fight/FightView.h"
#include "client/store/Bag.h"
#include "client/store/HandOver.h"
#include "client/store/PlayerState.h"

namespace client {
namespace {

// What somebody does who has just come: the first chapter from stage to stage, its chests, and the
// same woods by night. All of it is tapped.
class FirstChapterTest : public ClientTest {
 protected:
  FirstChapterTest() {
    testserver::Client device{.send = [](const Json&) {}, .close = [] {}};
    server.receive(device,
                   {{"act", "User.login"}, {"dt", {{"tk", testserver::TestServer::tokenOf("")}}}});
    server.receive(device, {{"act", "User.create"}, {"dt", {{"sh", 2}, {"rn", "小砚"}}}});
    for (int step = 1; step <= 40; ++step) me().guideKeys.push_back(std::to_string(step));
    enter();
  }

  testserver::Player& me() { return server.player("@d1"); }
  void enter() {
    game->start();
    ASSERT_TRUE(waitFor([&] { return view("HomeView", ViewType::panel) != nullptr; }));
    ticks(40);
    for (const ViewType news : {ViewType::warn, ViewType::dialog}) game->views.closeAll(news);
    ticks(10);
  }
  View& screen(const char* name) {
    if (!waitFor([&] { return view(name, ViewType::panel) != nullptr; }))
      throw std::runtime_error(std::string(name) + " is not open");
    return *view(name, ViewType::panel);
  }
  // From the town to the stages of the first chapter of a kind.
  View& walkTo(SceneType type) {
    if (view("HomeView", ViewType::panel)) {
      tapAt({668, 240});  // the gate
    } else {
      tap(screen("SceneView"), "back_btn");
      tap(screen("CarbonView"), "back_btn");
    }
    tap(screen("BattleView"), fmt::format("cell {}", static_cast<int>(type)));
    tap(screen("CarbonView"), "cell 1");
    return screen("SceneView");
  }

  // Fights the chosen stage; whether it was won. What happens in fights is told elsewhere: each
  // wave is skipped as soon as it can be.
  bool fight(View& stages, int stage) {
    tap(stages, fmt::format("cell {}/fight", stage + 2));  // the two chests come first
    const auto over = [this] {
      return view("BattleResultWinView") || view("BattleResultFailedView");
    };
    for (int i = 0; i < 900 && !over(); ++i) {
      DataManager::saveJumpStatus(1);
      ticks(5);
      const auto* shown = static_cast<FightView*>(view("FightView"));
      if (!shown || !shown->logic()) continue;
      Node& jump = shown->logic()->state().node("jump_btn");
      tapAt(jump.visible() ? jump.toScreen()({0, 0}) : Vec2{400, 90});  // or a story goes on
    }
    const bool won = view("BattleResultWinView") != nullptr;
    for (int i = 0; i < 30 && over(); ++i) {
      ticks(10);
      tapAt({60, 240});
    }
    ticks(10);
    EXPECT_FALSE(over());
    return won;
  }
  void claim(View& stages, const char* chest) {
    stages.panel().list().area().showStart();
    tap(stages, chest);
    tap("get_btn");
    ticks(20);
    EXPECT_EQ(toast(), "领取奖励成功");
  }
  // Some days later, as far as the woods by night ask for it.
  void growUp() {
    for (HeroRecord& hero : me().heroes) {
      hero.life *= 5;
      hero.physicalAttack *= 5;
    }
    me().user.level = 9;
    me().user.exp = StaticDataManager::getExpByUserLevel(9);
    me().user.power = 100;
    link.push("User.pushUser", {{"uinfo", server.userInfo(me())}});
    ticks(2);
  }
  // What the player has, and how far he has come.
  std::string state() const {
    std::string told =
        fmt::format("level {} copper {} ingots {}\n", DataManager::getUserLevel(),
                    DataManager::getUserInfo().copper, DataManager::getUserInfo().gold);
    for (const SceneType type : {SceneType::normal, SceneType::elite}) {
      const ChapterId chapter = StaticDataManager::getSceneList(type).front()->sceneId;
      const auto* progress = DataManager::getSceneDataBySceneId(chapter);
      if (!progress) continue;
      told += fmt::format("chapter {} passed {} chests {} {}:", chapter.value, progress->passFlag,
                          static_cast<int>(progress->status1), static_cast<int>(progress->status3));
      for (const auto& stage : DataManager::getOpenedForcesGroupList(chapter))
        told += fmt::format(" {}x{}", stage.progress.star, stage.progress.times);
      told += '\n';
    }
    for (const auto& hero : DataManager::getHeroList()) told += hero.row().heroName + ' ';
    for (const auto& tool : DataManager::getToolList())
      told += fmt::format("{}:{} ", tool.row->toolId.value, tool.num);
    for (const auto& gem : DataManager::getStoneList())
      told += fmt::format("{}:{} ", gem.row->stoneId.value, gem.num);
    return told;
  }
};

TEST_F(FirstChapterTest, IsWonByHandByDayAndByNight) {
  View& stages = walkTo(SceneType::normal);
  for (int stage = 1; stage <= 10; ++stage) {
    ASSERT_EQ(stages.panel().list().count(), stage + 2);
    int tries = 1;
    while (!fight(stages, stage)) ASSERT_LE(++tries, 4) << stage;
  }
  const auto praise = [this] { return view("FinishAchieveView", ViewType::warn); };
  ASSERT_TRUE(stages.panel().child("celebration"));
  EXPECT_FALSE(praise()) << "one after the other";
  ticks(60);
  tapAt({400, 240});
  EXPECT_FALSE(stages.panel().child("celebration"));
  EXPECT_TRUE(praise());
  for (const char* chest : {"cell 1", "cell 2"}) claim(stages, chest);

  growUp();
  View& night = walkTo(SceneType::elite);
  for (int stage = 1; stage <= 5; ++stage) {
    ASSERT_EQ(night.panel().list().count(), stage + 2);
    EXPECT_TRUE(fight(night, stage)) << stage;
  }

  const std::string before = state();
  EXPECT_NE(before.find("passed true chests 2 2: 3x1 3x1"), std::string::npos) << before;
  remake();
  enter();
  walkTo(SceneType::normal);
  EXPECT_EQ(state(), before) << "after a fresh login";
}

}  // namespace
}  // namespace client
