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

  // Begins the fight of a stage that the open list shows, and watches it.
  Fought fight(StageId stage) {
    const std::string button = fmt::format("stage {}/fight", stage.value);
    if (!canTap(button)) return Fought::closed;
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
  // The newest stage: of the first card, or of the second, where the harder ones are.
  Fought fightOn(int card) {
    const auto newest = [card] {
      return card == 1 ? DataManager::getgroupIdMax() : DataManager::getElitegroupIdMax();
    };
    const std::string button = fmt::format("stage {}/fight", newest().value);
    if (!top() || top()->name() != "SceneView" || !sees(button)) {
      if (!visits({"house 5", fmt::format("cell {}", card)}, "CarbonView")) return Fought::closed;
      const int chapters = view("CarbonView", ViewType::panel)->getPanel()->list().count();
      for (int i = chapters; i >= 1 && top()->name() == "CarbonView"; --i) {
        if (!canTap(fmt::format("cell {}", i))) continue;
        tap(fmt::format("cell {}", i));  // the last one may be locked
        ticks(20);
      }
    }
    return fight(newest());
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
    exchange();
    for (int place = 1; place <= 6; ++place) {
      if (!DataManager::getHeroByBattlePos(place)) continue;
      for (const char* slot : {"equip_btn", "clothe_btn", "walk_btn"}) {
        if (!visitsFormation()) return;
        if (!canTap(slot)) tries("back_btn");  // a list is open
        ticks(15);
        if (!visitsFormation() || !canTap(fmt::format("place {}", place))) continue;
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
  // Whoever has more stars than one who fights takes his place.
  void exchange() {
    for (int place = 1; place <= 6; ++place) {
      const HeroRecord* hero = DataManager::getHeroByBattlePos(place);
      HeroList bench = DataManager::getUnFightHeros();
      HeroListSorter::StarColorLevelDesc(bench);
      if (!hero || bench.empty() || bench.front()->heroStar() <= hero->heroStar() ||
          DataManager::checkHeroRelation(bench.front()->row().heroId))
        continue;  // nobody stands there twice
      if (!visitsFormation()) return;
      tap(fmt::format("place {}", place));
      ticks(8);
      tap("exchange_btn");
      ticks(20);
      if (canTap("HeroEmbattleLeftView/cell 2")) {
        note(fmt::format("{}换下{}", bench.front()->row().heroName, hero->row().heroName));
        tap("HeroEmbattleLeftView/cell 2");
        ticks(25);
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

  // The chests of a card's chapters whose stars suffice.
  void openStarChests(int card) {
    int opened = 0;
    for (int chapter = 1; chapter <= 9; ++chapter) {
      if (!visits({"house 5", fmt::format("cell {}", card)}, "CarbonView")) return;
      const std::string name = fmt::format("cell {}", chapter);
      if (!sees(name + "/reminder") || !canTap(name)) continue;
      tap(name);
      ticks(25);
      top()->panel().list().area().showStart();  // he draws the list back to its start
      for (const char* chest : {"cell 1", "cell 2"}) {
        if (top()->name() != "SceneView" || !canTap(chest)) continue;
        tap(chest);
        ticks(20);
        if (top()->name() != "SceneAwardView") continue;
        if (canTap("get_btn")) {
          tap("get_btn");
          ++opened;
        } else {
          leaves();
        }
        ticks(20);
        follow();
      }
    }
    if (opened) note(fmt::format("星箱{}个", opened));
  }
  // Old stages bring experience too: the one before the newest.
  Fought train() {
    if (!top() || top()->name() != "SceneView") {
      if (fightOn(1) == Fought::tired) return Fought::tired;  // he looks whether he can do it now
      if (!top() || top()->name() != "SceneView") return Fought::closed;
    }
    const StageId newest = DataManager::getgroupIdMax();
    const auto& cells = top()->panel().list().getItemList();
    for (std::size_t i = cells.size(); i-- > 0;) {
      const auto entry = cells[i]->child("entry");
      if (!entry) continue;
      for (const auto& part : entry->children())
        if (part->name().starts_with("stage ") &&
            std::stoi(part->name().substr(6)) == newest.value - 1) {
          const std::string cell = cells[i]->name();
          if (!canTap(cell)) return Fought::closed;
          tap(cell);
          ticks(15);
          return fight(StageId(newest.value - 1));
        }
    }
    return Fought::closed;
  }

  // Lights what can be lit. What is missing leads him to a stage that has it.
  Fought earnMerits(int hero) {
    if (!visits({"circle_btn", "hero"}, "HeroListView")) return Fought::closed;
    tap(fmt::format("cell {}", hero));
    ticks(15);
    if (!canTap("merit_btn")) return Fought::closed;
    tap("merit_btn");
    ticks(20);
    for (int node = 1; node <= 6 && top()->name() == "HeroUpgradeView"; ++node) {
      tap(fmt::format("node {}", node));
      ticks(20);
      if (top()->name() != "HeroNodeInfoView") {  // it shines already
        leaves();
        continue;
      }
      tap("light_btn");
      ticks(30);
      follow();
      if (top()->name() != "HeroNodeInfoView") continue;
      for (const char* material : {"material_1_btn", "material_2_btn", "material_3_btn"}) {
        if (top()->name() != "HeroNodeInfoView" || !canTap(material)) continue;
        tap(material);
        ticks(15);
        if (top()->name() == "HeroNodeMaterialView" && canTap("place 1")) {
          tap("place 1");
          ticks(25);
          if (top()->name() == "SceneView") return fightChosen();
        }
        leaves();
        ticks(10);
      }
      leaves();
      ticks(10);
    }
    if (canTap("upgrade_btn")) {
      tap("upgrade_btn");
      ticks(60);
      note("进阶");
      follow();
    }
    return Fought::closed;
  }
  Fought fightChosen() {
    for (const auto& cell : top()->getPanel()->list().getItemList())
      if (const auto entry = cell->child("entry"))
        for (const auto& part : entry->children())
          if (part->name().starts_with("stage ") && part->visibleOnScreen())
            return fight(StageId(std::stoi(part->name().substr(6))));
    return Fought::closed;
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
  std::string did_;
};

TEST_F(RoadTest, LeadsFromTheFirstStartOn) {
  std::ofstream diary(shippedRoot().parent_path() / "pictures" / "road.txt");
  begin();
  for (int day = 1; day <= 8; ++day) {
    if (day > 1) {
      collectAll();
      recruit();
      openStarChests(1);
      openStarChests(2);
      openBoxes();
      lineUp();
      raiseHeroes();
    }
    int won[3] = {}, lost = 0, merits = 0, trained = 0;
    // On, until he loses; then the harder side; then he looks for what his heroes lack.
    for (const int card : {1, 2})
      for (int i = 0; i < 40; ++i) {
        const Fought outcome = fightOn(card);
        if (outcome == Fought::won) ++won[card];
        if (outcome == Fought::lost && ++lost % 2 == 1) {
          lineUp();
          raiseHeroes();
          continue;
        }
        if (outcome != Fought::won) break;
      }
    if (lost)
      for (int i = 0; i < 8 && train() == Fought::won; ++i) ++trained;
    for (int i = 0, idle = 0; i < 30 && idle < 6; ++i) {
      const int fighters = std::max(1, DataManager::getFightHerosCount());
      const Fought outcome = earnMerits(1 + i % fighters);
      if (outcome == Fought::tired) break;
      merits += outcome == Fought::won;
      idle = outcome == Fought::won ? 0 : idle + 1;
    }
    note(fmt::format("剧情胜{}场，精英胜{}场，负{}场，练习{}场，找材料{}场", won[1], won[2], lost,
                     trained, merits));
    write(diary, day);
    goToTown();
    sleep();
  }
  EXPECT_GE(DataManager::getUserLevel(), 8);
}

}  // namespace
}  // namespace client
