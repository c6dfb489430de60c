/*
 * Plays the first three days of a new player on the real screens, mostly by taps and drags, and
 * fails when a day brings fewer than three levels or when a fresh login shows other belongings
 * than the evening before. A day is a chain of errands that start in the town and try to return to
 * it; one that stumbles leaves a line in the diary and the next goes on. Screens are waited for by
 * name, and the references gained are used again once the dialogs above them are gone. DataManager
 * is read to decide what is worth trying and what to compare.
 */
#include <fmt/format.h>

#include <fstream>

#include "GuidedTest.h"
#include "client/components/FormationPlaces.h"
#include "client/components/ScrollGridView.h"
#include "client/events/BagEvents.h"
#include "client/fight/FightView.h"
#include "client/layer/Controls.h"
#include "client/store/HandOver.h"
#include "client/store/PlayerState.h"

namespace client {
namespace {

// Somebody who has just come and knows only what stands on the screen: he does what the guide says,
// takes what shines, fights until he loses, spends what he has on whoever fights for him, and comes
// back the next day. His diary lies beside the pictures.
class RoadTest : public GuidedTest {
 protected:
  RoadTest() {
    // An output stream does not create missing directories, so they are made first. Opening
    // without append empties the file, so each run begins a new diary.
    std::filesystem::create_directories(shippedRoot().parent_path() / "pictures");
    diary_.open(shippedRoot().parent_path() / "pictures" / "road_diary.txt");
  }

  testserver::Player& me() { return server.player("@d1"); }
  static int level() { return DataManager::getUserLevel(); }
  // The endl flushes each line, so the diary reaches up to the last step even if the process dies
  // in the middle of a day.
  void write(const std::string& line) { diary_ << "  " << line << std::endl; }

  // --- Getting about

  View* inTown() {
    // An open dialog counts as not being in town, even with HomeView beneath it. Whoever
    // dereferences the result must have come through goHome() first.
    return game->views.top(ViewType::dialog) ? nullptr : view("HomeView", ViewType::panel);
  }

  // Back to the town by whatever button leads on; true when he has got there.
  bool goHome() {
    // Each round takes one step: follow the guide, stop in the town, or leave the topmost screen.
    // The limit of 60 keeps a screen that cannot be left from holding the test forever.
    for (int i = 0; i < 60; ++i) {
      if (guide()) {
        obey();
        fightIfItBegan();
        continue;
      }
      // The first half matters: with nothing open both top() and inTown() may be null, and being
      // equal would then pass for being in town.
      if (inTown() && top() == inTown()) return true;
      leaveScreen();
    }
    write(fmt::format("stuck in {}", top() ? top()->name() : "the dark"));
    return false;
  }
  void leaveScreen() {
    View* on = top();
    // The order is a choice: a question that offers both cancel and sure is declined, and sure is
    // pressed only where no other way out can be reached.
    for (const char* way : {"close_btn", "back_btn", "cancel_btn", "sure_btn"}) {
      if (!on || !controlIn(*on, way)) continue;
      tapAt(*controlIn(*on, way));
      ticks(8);
      return;
    }
    // Without a reachable button, or without a screen at all, a tap beside the content is the last
    // resort.
    tapAt({60, 240});
    ticks(8);
  }
  static std::optional<Vec2> controlIn(const View& view, const std::string& name) {
    const auto control = controlOf(view, name);
    // Being in the layout is not enough: a touch at the middle must arrive at the control. Callers
    // therefore use an empty answer also as the sign to drag a list further.
    if (!control || reachOf(*control, middleOf(*control)) != Reach::reaches) return std::nullopt;
    return middleOf(*control);
  }
  // Something to do from the town on. What cannot be tapped ends it.
  void errand(const std::string& name, const std::function<void()>& work) {
    // The work takes the town for granted, for enterHouse() dereferences inTown(), so it is not
    // begun when the town cannot be reached.
    if (!goHome()) return;
    try {
      work();
    } catch (const std::runtime_error& stumbled) {
      // Runtime errors, such as those thrown by screen() and enterHouse(), count as a stumble and
      // end only this errand. Other kinds of exception pass through to the test.
      write(fmt::format("{}: {}", name, stumbled.what()));
    }
    goHome();
  }
  void enterHouse(int picture, const char* opens) {
    const std::string house = fmt::format("house {}", picture);
    // The drags add up: from where the town stands the view is tried at 0, -300, 0 again and +300,
    // so both sides are seen. The caller must be in town.
    for (const float way : {0.F, -300.F, 300.F, 300.F}) {
      if (way != 0) drag({400, 110}, {way, 0});
      if (const auto door = controlIn(*inTown(), house)) {
        tapAt(*door);
        // A tap that opens nothing in time does not end the search; the next drag follows and the
        // door is tried again.
        if (waitFor([&] { return view(opens, ViewType::panel) != nullptr; })) return;
      }
    }
    throw std::runtime_error(fmt::format("no way into {}", house));
  }
  View& screen(const char* name, ViewType type = ViewType::panel) {
    // The wait has an end, and the name in the exception is what the diary shows for an errand
    // that broke off here.
    if (!waitFor([&] { return view(name, type) != nullptr; }))
      throw std::runtime_error(std::string(name) + " does not open");
    ticks(10);
    return *view(name, type);
  }
  // Presses all buttons of that name in a list's cells; how many there were.
  int pressAll(View& on, const char* button) {
    int pressed = 0;
    // A cell that is missing, scrolled out of reach or without the button is passed over, so gaps
    // in the list do no harm.
    for (int cell = 1; cell <= 12; ++cell) {
      const std::string name = fmt::format("cell {}/{}", cell, button);
      if (!on.isShow() || !controlIn(on, name)) continue;
      tap(on, name);
      ticks(20);
      if (view("FormView")) {
        // The press brought up a form instead of a gift. It is filled in and the walk moves to the
        // next cell without counting this one.
        leaveContact();
        continue;
      }
      ++pressed;
      while (top() != &on && top() && !guide()) leaveScreen();
      // Together with the loop's increment this tries the same number again: after a press on cell
      // 2, cell 2 is looked at once more.
      --cell;  // another may have taken its place
      // Stepping back would repeat without end on a button that stays after being pressed; the
      // walk stops at the 21st press.
      if (pressed > 20) break;
    }
    return pressed;
  }

  // --- Fights

  void fightIfItBegan() {
    // Following the guide can lead into a fight, which has to be finished before goHome() can find
    // its way.
    if (view("FightView")) endFight();
  }
  // Whether he has won. What happens in fights is told elsewhere: each wave is skipped.
  bool endFight() {
    const auto over = [this] {
      // A fight that vanished without a result screen also counts as over, and later as not won.
      return view("BattleResultWinView") || view("BattleResultFailedView") || !view("FightView");
    };
    for (int i = 0; i < 900 && !over(); ++i) {
      DataManager::saveJumpStatus(1);
      ticks(5);
      const auto* shown = static_cast<FightView*>(view("FightView"));
      // The fight's logic may not be there yet or not any more; over() decides on the next round
      // which it is.
      if (!shown || !shown->logic()) continue;
      Node& jump = shown->logic()->state().node("jump_btn");
      tapAt(jump.visible() ? jump.toScreen()({0, 0}) : Vec2{400, 90});
    }
    // This must be read before the result screen is tapped away below, since nothing else here
    // remembers the outcome.
    const bool won = view("BattleResultWinView") != nullptr;
    for (int i = 0; i < 40 && (view("BattleResultWinView") || view("BattleResultFailedView"));
         ++i) {
      // The guide may speak on top of the result screen. Tapping elsewhere is then left off, and
      // the next goHome() obeys it.
      if (guide()) break;
      ticks(10);
      tapAt({60, 240});
    }
    return won;
  }
  // From stage to stage until he loses twice, or is tired.
  void campaign() {
    int won = 0, lost = 0;
    // The first defeat is followed by raising the heroes, so the second one is suffered with
    // whatever that growth brought. The 40 wins bound a day that goes too well.
    while (lost < 2 && won < 40 && goHome()) {
      enterHouse(5, "BattleView");
      tap(screen("BattleView"), "cell 1");
      View& chapters = screen("CarbonView");
      // The list's length serves as the number of its last cell, which is the newest chapter; the
      // same is done with the stages below.
      tap(chapters, fmt::format("cell {}", chapters.panel().list().count()));
      View& stages = screen("SceneView");
      const int entry = stages.panel().list().count();
      tap(stages, fmt::format("cell {}/fight", entry));
      ticks(10);
      // A fight that does not begin is no error. The toast on the screen goes into the diary as
      // the reason, and the campaign ends for now.
      if (!waitFor([this] { return view("FightView") != nullptr; })) {
        write(fmt::format("no fight at {}: {}", entry, toast()));
        break;
      }
      if (endFight()) {
        ++won;
      } else {
        ++lost;
        // The errand goes home by itself before and after, so the loop can simply go on with the
        // next stage.
        errand("growth", [this] { raiseHeroes(); });
      }
    }
    write(fmt::format("{} stages won, {} fights lost, {} stamina left", won, lost,
                      DataManager::getUserInfo().power));
  }
  // What is left of the day's strength goes into stages that are won already: they still teach, and
  // drop what heroes need.
  void fightAgain() {
    int won = 0;
    // Each round goes one stage further back from the newest. Strength is read again every time,
    // because the fights inside use it up.
    for (int back = 1; back <= 12 && DataManager::getUserInfo().power >= 5 && goHome(); ++back) {
      enterHouse(5, "BattleView");
      tap(screen("BattleView"), "cell 1");
      View& chapters = screen("CarbonView");
      int chapter = chapters.panel().list().count();
      tap(chapters, fmt::format("cell {}", chapter));
      View& stages = screen("SceneView");
      // With 10 cells and back at 1 this is cell 9, the one before the stage that campaign() still
      // tries to win.
      int entry = stages.panel().list().count() - back;
      // Cells 1 and 2 are the chests that openChests() taps, so stages begin at cell 3. Below that
      // he changes to the chapter before.
      if (entry < 3) {
        tap(stages, "back_btn");
        tap(screen("CarbonView"), fmt::format("cell {}", chapter - 1));
        screen("SceneView");
        // Carries the count on into the chapter before: an entry of 2 gives its last cell and 1
        // the one before that. With 12 cells there, 12 + 2 - 2 is 12 and 12 + 1 - 2 is 11.
        entry = std::max(3, stages.panel().list().count() + entry - 2);
      }
      const std::string cell = fmt::format("cell {}", entry);
      // The wanted stage may lie to the left of what is shown, so the list is pulled to the right
      // until a touch can reach it.
      for (int i = 0; i < 12 && !controlIn(stages, cell); ++i) drag({300, 130}, {220, 0});
      for (int again = 0; again < 3 && DataManager::getUserInfo().power >= 5; ++again) {
        tap(stages, cell);
        ticks(15);
        // The first tap should unfold the cell. Without a fight button in reach there is nothing
        // to repeat here.
        if (!controlIn(stages, cell + "/fight")) break;
        tap(stages, cell + "/fight");
        if (!waitFor([this] { return view("FightView") != nullptr; })) break;
        // A victory adds one and a defeat nothing, as the bool turns into a number.
        won += endFight();
        ticks(20);
        // Repeating needs the stage list on top. Otherwise the outer loop starts over from the
        // town.
        if (guide() || top() != &stages) break;
      }
    }
    write(fmt::format("{} stages won again", won));
  }
  // The stars of each chapter have earned them.
  void openChests() {
    enterHouse(5, "BattleView");
    tap(screen("BattleView"), "cell 1");
    View& chapters = screen("CarbonView");
    for (int chapter = chapters.panel().list().count(); chapter >= 1; --chapter) {
      // Only the three newest chapters are visited: with 5 chapters these are 5, 4 and 3, and at 2
      // the difference is 3.
      if (chapters.panel().list().count() - chapter >= 3) break;  // those were opened before
      tap(chapters, fmt::format("cell {}", chapter));
      View& stages = screen("SceneView");
      for (const char* chest : {"cell 1", "cell 2"}) {
        // The chests stand at the start of the list, while it may have opened further along.
        for (int i = 0; i < 8 && !controlIn(stages, chest); ++i) drag({200, 130}, {400, 0});
        tap(stages, chest);
        ticks(15);
        View* award = view("SceneAwardView");
        if (award && controlIn(*award, "get_btn")) {
          tap(*award, "get_btn");
          ticks(20);
          write(fmt::format("chest of chapter {}: {}", chapter, toast()));
        }
        while (top() != &stages && top() && !guide() && stages.isShow()) leaveScreen();
        if (guide()) return;
      }
      // Back to the chapters by hand, since the next round taps a cell of that same list.
      tap(stages, "back_btn");
      screen("CarbonView");
      ticks(30);
    }
  }
  void ladder() {
    enterHouse(7, "PvpView");
    tap(screen("PvpView"), "cell 1");
    int fought = 0;
    // screen() waits for PkView anew each time, and throws into the errand if it has not come back
    // after a fight.
    while (fought < 3 && controlIn(screen("PkView"), "cell 1/pk_btn")) {
      tap(screen("PkView"), "cell 1/pk_btn");
      const auto over = [this] { return view("PkResultWinView") || view("PkResultFailedView"); };
      if (!waitFor([this] { return view("FightView") != nullptr; })) break;
      for (int i = 0; i < 900 && !over(); ++i) {
        ticks(5);
        const auto* shown = static_cast<FightView*>(view("FightView"));
        // Until the fight is built there is no skip button to ask for.
        if (!shown || !shown->logic()) continue;
        Node& jump = shown->logic()->state().node("jump_btn");
        if (jump.visible()) tapAt(jump.toScreen()({0, 0}));
      }
      ++fought;
      // Results and rewards are left one by one until the ladder itself is on top, for only then
      // can its button be reached again.
      for (int i = 0; i < 20 && top() != view("PkView", ViewType::panel) && !guide(); ++i)
        leaveScreen();
      if (guide()) break;
    }
    write(fmt::format("{} ladder fights, place {}", fought, DataManager::getRank()));
  }

  // --- Growth

  // Whoever fights gains all levels and nodes that the player can pay.
  void raiseHeroes() {
    enterHouse(6, "HeroEmbattleView");
    tap(screen("HeroEmbattleView"), "more_btn");
    View& heroes = screen("HeroListView");
    // Takes the first cells of the list for those who fight: with four in the formation, cells 1
    // to 4.
    for (int i = 1; i <= DataManager::getFightHerosCount(); ++i) {
      tap(heroes, fmt::format("cell {}", i));
      View& page = screen("HeroInfoView", ViewType::dialog);
      tap(page, "level_btn");
      press(screen("HeroUpdataView", ViewType::dialog), "one_update_btn");
      if (controlIn(page, "merit_btn")) {
        tap(page, "merit_btn");
        ticks(10);
        // Leaves by itself: light() ends with a press() that closes the node screen, so the hero's
        // page is on top again for back_btn.
        if (View* nodes = view("HeroUpgradeView")) light(*nodes);
      }
      tap(page, "back_btn");
      ticks(10);
    }
  }
  void light(View& nodes) {
    for (int node = 1; node <= 6 && nodes.isShow(); ++node) {
      const std::string name = fmt::format("node {}", node);
      // A node that a touch cannot reach is skipped, not an end to the row; later ones are still
      // tried.
      if (!controlIn(nodes, name)) continue;
      tap(nodes, name);
      ticks(10);
      if (View* dark = view("HeroNodeInfoView")) press(*dark, "light_btn");
      while (top() != &nodes && top() && !guide() && nodes.isShow()) leaveScreen();
    }
    // Comes after the nodes, so that whatever was just lit can count for the upgrade.
    press(nodes, "upgrade_btn");
  }
  // Presses what can be pressed, sees what comes of it, and leaves.
  void press(View& on, const char* button) {
    if (controlIn(on, button)) {
      tap(on, button);
      ticks(60);
    }
    // Leaving is done even when the button was out of reach. It stops as soon as the guide speaks,
    // which goHome() deals with.
    for (int i = 0; i < 5 && on.isShow() && !guide(); ++i) leaveScreen();
  }
  // What the first pieces of the bag, which are worn, can gain.
  void raisePieces() {
    // Three pieces a hero, one for each slot that dress() fills: four heroes make 12 cells. Each
    // round starts from the town, so nothing of the last piece's dialogs stays open.
    for (int i = 1; i <= 3 * DataManager::getFightHerosCount() && goHome(); ++i) {
      // The bag is opened by its event and not by a tap.
      dispatchEvent(Events::Bag_Controller_BagView_Show);
      View& bag = screen("BagView");
      if (!controlIn(bag, fmt::format("cell {}", i))) break;
      tap(bag, fmt::format("cell {}", i));
      View& piece = screen("EquipInfoView", ViewType::dialog);
      if (!controlIn(piece, "strengthen_btn")) break;
      tap(piece, "strengthen_btn");
      press(screen("EquipUpdateView", ViewType::dialog), "one_update_btn");
    }
  }

  // Something to wear for whoever has nothing, as far as the copper goes.
  void buyPieces() {
    for (int good = 7; good <= 14; ++good) {
      enterHouse(8, "MallView");
      ticks(20);
      View& market = screen("MallView");
      const std::string cell = fmt::format("MallMarketView/cell {}", good);
      // Goods further along the shelf come into reach by pulling it to the left, at most four
      // times.
      for (int i = 0; i < 4 && !controlIn(market, cell); ++i) drag({500, 200}, {-300, 0});
      if (!controlIn(market, cell)) break;
      tap(market, cell);
      ticks(15);
      if (View* offer = view("MallPopupView")) {
        const std::string name = offer->panel().textOf("goodname");
        tap(*offer, "sure_btn");
        ticks(20);
        write(fmt::format("{}: {}", name, toast()));
      }
      // The market is entered anew for each good, which needs the town again.
      if (!goHome()) return;
    }
  }
  void askHeroesToJoin() {
    enterHouse(2, "MallRecuitView");
    View& tavern = screen("MallRecuitView");
    int came = 0;
    for (const char* way : {"free_2_btn", "free_1_btn", "paid_1_btn"})
      for (int i = 0; i < 10 && tavern.isShow() && controlIn(tavern, way); ++i) {
        // The text is compared as a string, because comparing two char pointers would compare
        // addresses. The order for paid recruits is asked for before each one, so he stops when
        // none is left.
        if (way == std::string("paid_1_btn") && !DataManager::getToolNum(KnownItem::recruitOrder))
          break;
        tap(tavern, way);
        ticks(90);
        ++came;
        for (int t = 0; t < 20 && top() != &tavern && !guide(); ++t) leaveScreen();
        // Leaving the answer may have closed the tavern as well. He goes in again, or the loops
        // would end for want of a screen.
        if (!tavern.isShow() && !guide()) enterHouse(2, "MallRecuitView");
      }
    write(fmt::format("{} heroes asked to join", came));
  }
  // The strongest who are free, on free places, and a piece for every place of each.
  void fillFormation() {
    enterHouse(6, "HeroEmbattleView");
    View& formation = screen("HeroEmbattleView");
    const int open = DataManager::getBattleNumByUserLevel(level());
    // The count is read again for each place, so the walk ends as soon as as many fight as the
    // level allows.
    for (int place = 1; place <= 6 && DataManager::getFightHerosCount() < open; ++place) {
      if (DataManager::getHeroByBattlePos(place)) continue;
      tapAt(FormationPlaces::placeOf(place));
      ticks(40);
      tap(formation, "HeroEmbattleLeftView/cell 2");
      ticks(60);
    }
    for (int place = 1; place <= 6; ++place)
      if (DataManager::getHeroByBattlePos(place)) dress(formation, place);
  }
  // The best that nobody wears yet.
  void dress(View& formation, int place) {
    for (const auto& [slot, button] : {std::pair{EquipSlot::weapon, "equip_btn"},
                                       {EquipSlot::armour, "clothe_btn"},
                                       {EquipSlot::mount, "walk_btn"}}) {
      // Must not be null: fillFormation() calls this only for places where somebody stands.
      const HeroRecord* hero = DataManager::getHeroByBattlePos(place);
      if (DataManager::getEquipmentDicById(hero->userHeroId).contains(slot)) continue;
      // With no unworn piece of this kind to offer, the slot stays as it is and no list is opened.
      if (DataManager::getEquipmentUnHeroListByType(slot, hero).empty()) continue;
      tapAt(FormationPlaces::placeOf(place) + Vec2{0, 30});
      ticks(10);
      tap(formation, fmt::format("HeroEmbattleCenterView/{}", button));
      ticks(20);
      // What others wear comes first.
      const EquipmentList all = DataManager::getEquipmentListByBagType(slot, hero->row().career);
      // The number of worn pieces tells how many cells to pass: with three worn, worn + 2 is cell
      // 5.
      const auto worn = std::ranges::count_if(all, &EquipmentRecord::isWorn);
      for (int i = 0;
           i < 6 && !controlIn(formation, fmt::format("HeroEmbattleRightView/cell {}", worn + 2));
           ++i)
        drag({560, 120}, {0, 120});
      tap(formation, fmt::format("HeroEmbattleRightView/cell {}", worn + 2));
      ticks(60);
      if (controlIn(formation, "back_btn")) tap(formation, "back_btn");
      ticks(20);
      // back_btn may have closed the whole formation and not just the list, and the next slot
      // needs it open.
      if (!formation.isShow()) enterHouse(6, "HeroEmbattleView");
    }
  }

  // The operator wants to know where gifts may be sent.
  void leaveContact() {
    View& form = screen("FormView", ViewType::dialog);
    form.panel().editBox("qq").setText("10001");
    form.panel().editBox("mobile").setText("13800000000");
    tap(form, "binding_btn");
    ticks(20);
  }

  void takeGifts() {
    errand("daily tasks", [this] {
      enterHouse(3, "EverydaytaskView");
      write(fmt::format("{} daily tasks", pressAll(screen("EverydaytaskView"), "get_btn")));
    });
    const std::tuple<const char*, const char*, ViewType, const char*> bar[] = {
        {"award", "SevenDayView", ViewType::dialog, "receive_btn"},
        {"gift", "CarnivalView", ViewType::dialog, "receive_btn"},
        {"achieve", "AchievementView", ViewType::panel, "get_btn"},
        {"vip", "VipView", ViewType::dialog, "receive_btn"}};
    // The lambda takes copies by init-capture, as not every compiler lets it capture structured
    // bindings directly.
    for (const auto& [button, opens, type, take] : bar)
      errand(button, [&, button = button, opens = opens, type = type, take = take] {
        // A button that the town does not show is no failure, and nothing is written about it.
        if (!controlIn(*inTown(), button)) return;
        tap(*inTown(), button);
        write(fmt::format("{} gifts of {}", pressAll(screen(opens, type), take), button));
      });
  }

  // --- Days

  // What a fresh login must bring again.
  static std::string belongings() {
    // Everything goes into one string, so a single comparison covers it. The order within each
    // list counts too.
    std::string told =
        fmt::format("level {} copper {} ingots {}\n", level(), DataManager::getUserInfo().copper,
                    DataManager::getUserInfo().gold);
    told += writeRecord(DataManager::getHeroList()).dump() + '\n';
    told += writeRecord(DataManager::getEquipmentList()).dump() + '\n';
    for (const auto& tool : DataManager::getToolList())
      told += fmt::format("{}:{} ", tool.row->toolId.value, tool.num);
    for (const auto& fragment : DataManager::getFragmentList())
      told += fmt::format("{}:{} ", fragment.row->fragmentId, fragment.num);
    for (const auto& gem : DataManager::getStoneList())
      told += fmt::format("{}:{} ", gem.row->stoneId.value, gem.num);
    return told;
  }
  void sleep() {
    const std::string evening = belongings();
    remake();
    game->start();
    EXPECT_TRUE(waitFor([this] { return view("HomeView", ViewType::panel) != nullptr; }));
    // Compared before the clock moves, so nothing that the night brings can be mistaken for a loss
    // or a gain.
    EXPECT_EQ(belongings(), evening) << "after a fresh login";
    // Fourteen hours in milliseconds, 50,400,000.
    constexpr std::int64_t night = 14 * 3'600'000;
    clock.advance(night);
    ticks(5);
    // Leaves a new game that has not been started; wakeUp() starts it the next morning.
    remake();
  }
  void wakeUp() {
    game->start();
    EXPECT_TRUE(waitFor([this] { return view("HomeView", ViewType::panel) != nullptr; }));
    EXPECT_TRUE(goHome());
  }

  std::ofstream diary_;
};

TEST_F(RoadTest, EachOfTheFirstDaysLeadsOn) {
  // The first day is measured from level 1 and must reach 4. If it ends at 9, the second must
  // reach 12.
  int before = 1;
  for (int day = 1; day <= 3; ++day) {
    diary_ << "Day " << day << std::endl;
    day == 1 ? begin() : wakeUp();
    campaign();
    takeGifts();
    errand("tavern", [this] { askHeroesToJoin(); });
    errand("chests", [this] { openChests(); });
    errand("market", [this] { buyPieces(); });
    errand("formation", [this] { fillFormation(); });
    errand("heroes", [this] { raiseHeroes(); });
    errand("pieces", [this] { raisePieces(); });
    campaign();
    errand("stages once more", [this] { fightAgain(); });
    errand("ladder", [this] { ladder(); });
    write(fmt::format("level {} power {} copper {} ingots {}", level(),
                      DataManager::getUserTotalPower(), DataManager::getUserInfo().copper,
                      DataManager::getUserInfo().gold));
    // An expectation and not an assertion, so a weak day is reported and the following days are
    // still played.
    EXPECT_GE(level(), before + 3) << "day " << day;
    before = level();
    sleep();
  }
}

}  // namespace
}  // namespace client
