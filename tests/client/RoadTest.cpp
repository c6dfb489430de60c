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

  bool canTap(const std::string& control) {
    const View* shown = top();
    const auto found = shown ? controlOf(*shown, control) : nullptr;
    return found && reachOf(*found, middleOf(*found)) == Reach::reaches;
  }
  // Into a corner of the game by a few taps; false when its door is closed.
  bool visits(const std::vector<std::string>& taps, const std::string& screen) {
    goToTown();
    for (const std::string& one : taps) {
      if (!canTap(one)) return false;
      tap(one);
      ticks(15);
    }
    waitFor([&] { return top() && top()->name() == screen; });
    ticks(25);
    return top() && top()->name() == screen;
  }
  // Everything that can be fetched there.
  void collect(const std::vector<std::string>& taps, const std::string& screen,
               const std::string& button, const std::string& what) {
    if (!visits(taps, screen)) return;
    save("road_" + screen);
    int fetched = 0;
    for (bool goesOn = true; goesOn && fetched < 20;) {
      goesOn = false;
      for (int i = 0; i <= 8 && !goesOn; ++i) {
        const std::string one = i == 0 ? button : fmt::format("cell {}/{}", i, button);
        if (!canTap(one)) continue;
        tap(one);
        ticks(20);
        if (top()->name() == "FormView") fillForm();
        for (int n = 0; n < 5 && top()->name() != screen; ++n) {
          if (!takesPart() && !leaves()) tapAt({400, 20});
          ticks(10);
        }
        goesOn = true;
        ++fetched;
      }
    }
    if (fetched) note(fmt::format("{}{}份", what, fetched));
  }
  void fillForm() {
    const auto type = [this](const char* field, const char* text) {
      engine::EditBox& box = top()->panel().editBox(field);
      box.focus();
      box.type(text);
      box.enter();
    };
    type("qq", "123456789");
    type("mobile", "13800000000");
    tap("binding_btn");
    ticks(10);
  }
  // The boxes that he has found and been given, and whatever can be put together.
  void openBoxes() {
    if (!visits({"circle_btn", "bag"}, "BagView")) return;
    for (const auto& [tab, button, what] :
         {std::tuple{2, "use_btn", "开箱"}, {5, "merge_btn", "合成"}}) {
      int done = 0;
      tap(fmt::format("togglebar{}", tab));
      ticks(25);
      for (int i = 1; i <= 6 && done < 20;) {
        const std::string one = fmt::format("cell {}/{}", i, button);
        if (!canTap(one)) {
          ++i;
          continue;
        }
        tap(one);
        ticks(20);
        const bool opened = top()->name() != "BagView";
        for (int n = 0; n < 5 && top()->name() != "BagView"; ++n) {
          if (!takesPart() && !leaves()) tapAt({400, 20});
          ticks(10);
        }
        opened ? ++done : ++i;
      }
      if (done) note(fmt::format("{}{}次", what, done));
    }
  }
  // The first piece of the list that nobody wears.
  std::string freePiece() {
    const View* shown = top();
    for (int i = 2; i <= 6; ++i) {
      const std::string name = fmt::format("HeroEmbattleRightView/cell {}", i);
      const auto cell = std::dynamic_pointer_cast<ScrollItem>(controlOf(*shown, name));
      const auto* id = cell ? std::any_cast<WireId>(&cell->data) : nullptr;
      const EquipmentRecord* piece = id ? DataManager::getEquipmentById(*id) : nullptr;
      if (piece && !piece->userHeroId && canTap(name)) return name;
    }
    return "";
  }
  void collectAll() {
    collect({"award"}, "SevenDayView", "receive_btn", "签到");
    collect({"gift"}, "CarnivalView", "receive_btn", "等级礼");
    collect({"vip"}, "VipView", "receive_btn", "贵宾礼");
    collect({"achieve"}, "AchievementView", "get_btn", "成就");
    collect({"house 3"}, "EverydaytaskView", "get_btn", "每日");
  }

  void recruit() {
    for (const char* button : {"free_1_btn", "free_2_btn"}) {
      if (!visits({"house 2"}, "MallRecuitView") || !canTap(button)) continue;
      const std::size_t before = DataManager::getHeroList().size();
      tap(button);
      ticks(60);
      if (DataManager::getHeroList().size() > before)
        note("招到" + DataManager::getHeroList().back().row().heroName);
    }
  }

  // Free places, then what everybody lacks.
  void lineUp() {
    if (!visits({"house 6"}, "HeroEmbattleView")) return;
    for (int place = 1; place <= 6; ++place) {
      if (DataManager::getHeroByBattlePos(place)) continue;
      tap(fmt::format("place {}", place));
      ticks(20);
      if (canTap("HeroEmbattleLeftView/cell 2")) {
        tap("HeroEmbattleLeftView/cell 2");
        ticks(25);
        note(fmt::format("{}上阵", place));
      }
    }
    for (int place = 1; place <= 6; ++place) {
      if (!DataManager::getHeroByBattlePos(place)) continue;
      for (const char* slot : {"equip_btn", "clothe_btn", "walk_btn"}) {
        if (!visitsFormation()) return;
        tap(fmt::format("place {}", place));
        ticks(8);
        tap(slot);
        ticks(20);
        if (top()->name() == "EquipInfoView") {
          if (canTap("strengthen_btn")) {
            tap("strengthen_btn");
            ticks(20);
            if (tries("one_update_btn")) ticks(40);
          }
        } else if (const std::string piece = freePiece(); !piece.empty()) {
          tap(piece);
          ticks(25);
        } else {
          tries("back_btn");  // the list slides away
          ticks(15);
        }
      }
    }
  }
  bool visitsFormation() {
    for (int i = 0; i < 6 && top() && top()->name() != "HeroEmbattleView"; ++i)
      if (!takesPart() && !leaves()) break;
    return top() && top()->name() == "HeroEmbattleView" ? true
                                                        : visits({"house 6"}, "HeroEmbattleView");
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
        save(fmt::format("road_hero_{}", i));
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
    diary << "   ";
    for (const HeroRecord* hero : DataManager::getFightHeros()) {
      diary << fmt::format(" {}{}级{}品", hero->row().heroName, hero->level, hero->row().color);
      for (const auto& [slot, piece] : DataManager::getEquipmentDicById(hero->userHeroId))
        diary << fmt::format("+{}{}", piece->row().equipName, piece->equipLevel);
    }
    diary << std::endl;
    did_.clear();
  }

  Fought lastFight_ = Fought::closed;
  bool fightsOnce_ = false;
  std::string did_;
};

TEST_F(RoadTest, LeadsFromTheFirstStartOn) {
  std::ofstream diary(shippedRoot().parent_path() / "pictures" / "road.txt");
  begin();
  for (int day = 1; day <= 8; ++day) {
    int won = 0, lost = 0;
    if (day > 1) {
      collectAll();
      recruit();
      openBoxes();
      lineUp();
      raiseHeroes();
    }
    for (int i = 0; i < 40; ++i) {
      const Fought outcome = fight();
      if (outcome == Fought::won) ++won;
      if (outcome == Fought::lost) {
        ++lost;
        lineUp();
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
