// The whole road: somebody who knows only what stands on the screen plays the real client by its
// buttons, day after day, and keeps a diary in build/<preset>/pictures/road.txt.
#include <algorithm>
#include <fstream>

#include "GuidedTest.h"
#include "client/components/ScrollGridView.h"
#include "client/layer/Controls.h"
#include "client/store/PlayerState.h"

namespace client {
namespace {

class RoadTest : public GuidedTest {
 protected:
  enum class Fought { won, lost, tired, closed };

  // --- Looking and tapping

  bool sees(const std::string& control) {
    const View* shown = top();
    const auto found = shown ? controlOf(*shown, control) : nullptr;
    return found && found->visibleOnScreen();
  }
  bool tries(const std::string& control) {
    if (!sees(control)) return false;
    tap(control);
    ticks(5);
    return true;
  }
  bool leaves() {
    for (const char* way : {"back_btn", "close_btn", "exit_btn", "cancel_btn", "sure_btn"})
      if (tries(way)) return true;
    return false;
  }

  // Whatever comes by itself: fights to watch, results, praise, and what the guide wants.
  void follow() {
    for (int quiet = 0, steps = 0; quiet < 3 && steps < 400; ++steps) {
      ticks(4);
      quiet = takesPart() ? 0 : quiet + 1;
    }
  }
  bool takesPart() {
    const View* shown = top();
    if (game->overlay.showing() || !shown) return true;
    if (shown == guide()) {
      obey();
      return true;
    }
    if (shown->name() == "FinishAchieveView") {
      tapAt({400, 240});
      return true;
    }
    if (view("BattleResultWinView")) {
      lastFight_ = Fought::won;
      ticks(20);
      tapAt({60, 240});
      return true;
    }
    if (view("BattleResultFailedView")) {
      lastFight_ = Fought::lost;
      ticks(20);
      tapAt({60, 240});
      return true;
    }
    if (view("FightView")) {
      ticks(20);
      if (!view("BattleResultWinView") && !view("BattleResultFailedView")) tapAt({400, 90});
      return true;
    }
    if (const View* stages = view("SceneView", ViewType::panel);
        stages && stages->getPanel()->child("celebration")) {
      ticks(30);
      tapAt({400, 240});
      return true;
    }
    return false;
  }
  void goToTown() {
    for (int i = 0; i < 30; ++i) {
      follow();
      const View* shown = top();
      if (shown && shown->name() == "HomeView") return;
      if (!leaves()) tapAt({400, 20});
    }
    FAIL() << "there is no way home from " << (top() ? top()->name() : "nowhere");
  }

  // --- What he does

  Fought fight() {
    if (!view("SceneView", ViewType::panel) || top()->name() != "SceneView") {
      goToTown();
      tap("house 5");
      waitFor([this] { return view("BattleView", ViewType::panel) != nullptr; });
      tap("cell 1");
      waitFor([this] { return view("CarbonView", ViewType::panel) != nullptr; });
      ticks(30);
      tap(fmt::format("cell {}", view("CarbonView", ViewType::panel)->getPanel()->list().count()));
      waitFor([this] { return view("SceneView", ViewType::panel) != nullptr; });
      ticks(20);
    }
    const std::string button = fmt::format("stage {}/fight", DataManager::getgroupIdMax().value);
    if (!sees(button)) {  // the next chapter has opened
      goToTown();
      return fightsOnce_ ? Fought::closed : (fightsOnce_ = true, fight());
    }
    fightsOnce_ = false;
    tap(button);
    ticks(10);
    if (!view("FightView")) {
      const bool asks = top()->name() != "SceneView";
      if (asks) leaves();
      return asks ? Fought::tired : Fought::closed;
    }
    lastFight_ = Fought::closed;
    follow();
    return lastFight_;
  }

  void raiseHeroes() {
    const int fighters = DataManager::getFightHerosCount();
    for (int i = 1; i <= fighters; ++i) {
      goToTown();
      if (!sees("hero") || !tries("circle_btn")) return;
      ticks(10);
      tap("hero");
      ticks(30);
      tap(fmt::format("cell {}", i));
      ticks(15);
      if (tries("level_btn")) {
        ticks(15);
        tries("one_update_btn");
        ticks(40);
      }
    }
  }

  // What a login brings is what he has left.
  static Json state() {
    Json heroes = Json::array(), pieces = Json::array(), things = Json::array();
    for (const HeroRecord& hero : DataManager::getHeroList()) heroes.push_back(writeRecord(hero));
    for (const EquipmentRecord& piece : DataManager::getEquipmentList())
      pieces.push_back(writeRecord(piece));
    Json user = writeRecord(DataManager::getUserInfo());
    return {{"user", user},
            {"heroes", heroes},
            {"pieces", pieces},
            {"stage", DataManager::getgroupIdMax().value}};
  }
  void sleep() {
    const Json left = state();
    remake();
    game->start();
    ASSERT_TRUE(waitFor([this] { return view("HomeView", ViewType::panel) != nullptr; }));
    ticks(30);
    const Json found = state();
    EXPECT_EQ(left, found) << Json::diff(left, found);
    server.moveClock(24 * 3600 * 1000);
    ticks(10);
  }

  void note(const std::string& text) { did_ += (did_.empty() ? "" : "，") + text; }
  void write(std::ofstream& diary, int day) {
    const UserInfoRecord& user = DataManager::getUserInfo();
    diary << fmt::format("第{}天 Lv{} 战力{} 铜{} 武魂{} 元宝{} 体力{} 关{}：{}\n", day, user.level,
                         DataManager::getUserTotalPower(), user.copper, user.exploit, user.gold,
                         user.power, DataManager::getgroupIdMax().value, did_);
    diary.flush();
    did_.clear();
  }

  Fought lastFight_ = Fought::closed;
  bool fightsOnce_ = false;
  std::string did_;
};

TEST_F(RoadTest, LeadsFromTheFirstStartOn) {
  std::ofstream diary(shippedRoot().parent_path() / "pictures" / "road.txt");
  begin();
  for (int day = 1; day <= 3; ++day) {
    int won = 0, lost = 0;
    for (int i = 0; i < 40; ++i) {
      const Fought outcome = fight();
      if (outcome == Fought::won) ++won;
      if (outcome == Fought::lost) {
        ++lost;
        raiseHeroes();
      }
      if (outcome == Fought::tired || outcome == Fought::closed || lost >= 3) break;
    }
    note(fmt::format("胜{}场", won));
    if (lost) note(fmt::format("负{}场", lost));
    write(diary, day);
    goToTown();
    sleep();
  }
  EXPECT_GE(DataManager::getUserLevel(), 8);
}

}  // namespace
}  // namespace client
