/*
 * Moves through the game by looking for controls, tapping them and waiting in ticks for the
 * result. Higher moves rest on a few lower ones: controlIn decides whether a tap would land, press
 * and bringIntoSight retry until it does, and goHome repeats leaveScreen, obey and endFight until
 * the town lies on top. The waits and retries here have upper bounds, apart from the one for a
 * control to come to rest. A way that fails throws from enterHouse or screen, and errand turns
 * that into a line in the diary.
 */
#include "tests/road/Traveller.h"

#include <algorithm>

#include "client/fight/FightView.h"
#include "client/layer/Controls.h"
#include "client/store/PlayerState.h"

namespace client {
namespace {

constexpr Vec2 nowhere{60, 240};  // a tap there puts away what only wants to be seen

}  // namespace

// GTEST_RANDOM_SEED=7 travels with other luck and keeps a diary of its own.
Traveller::Traveller() {
  const auto folder = shippedRoot().parent_path() / "pictures";
  std::filesystem::create_directories(folder);
  // A seed of 0 leaves the server's luck as it is and writes road_diary.txt; a seed of 7 gives the
  // generator 8 and writes road_diary_7.txt.
  const int luck = GTEST_FLAG_GET(random_seed);
  if (luck) server.random() = engine::Random(static_cast<std::uint64_t>(luck) + 1);
  diary_.open(folder / (luck ? fmt::format("road_diary_{}.txt", luck) : "road_diary.txt"));
}

bool Traveller::waitFor(const std::function<bool()>& condition, int most) {
  // The condition is asked again after the loop, so it may run once more after it has held and
  // must not change anything.
  for (int i = 0; i < most && !condition(); ++i) ticks(1);
  return condition();
}

// --- Getting about

View* Traveller::inTown() {
  // Null whenever a dialog is open, so callers dereference it only after goHome or on a town known
  // to be clear.
  return game->views.top(ViewType::dialog) ? nullptr : view("HomeView", ViewType::panel);
}

bool Traveller::goHome() {
  for (int i = 0; i < 80; ++i) {
    // The guide goes before everything else. When obeying it has led into a fight, the round goes
    // on to end that fight instead of looking at the guide again.
    if (guide()) {
      obey();
      if (!view("FightView")) continue;
    }
    if (view("FightView")) {  // one may also come late
      endFight();
      continue;
    }
    if (inTown() && top() == inTown()) return true;
    leaveScreen();
  }
  write(fmt::format("stuck in {}", top() ? top()->name() : "the dark"));
  save("road_stuck");
  return false;
}

void Traveller::leaveScreen() {
  const View* on = top();
  Vec2 at = nowhere;
  // Earlier names win. An alert is confirmed at once, while elsewhere sure_btn comes last, because
  // there it may agree to something instead of leaving. With none of them in reach, the tap goes
  // to the empty spot.
  for (const char* way :
       {isAlerted() ? "sure_btn" : "close_btn", "back_btn", "cancel_btn", "fold_btn", "sure_btn"})
    if (const auto button = on ? controlIn(*on, way) : std::nullopt) {
      at = *button;
      break;
    }
  tapAt(at);
  waitFor([&] { return top() != on; }, 8);
  ticks(10);  // the next way out may lie there too, and a tap right after the first is not for it
}

void Traveller::returnTo(const View& on) {
  // Stops for a guide as well, so callers cannot take it for granted that `on` is on top
  // afterwards.
  for (int i = 0; i < 20 && top() && top() != &on && on.isShow() && !guide(); ++i) leaveScreen();
}

void Traveller::enterHouse(int picture, const char* opens) {
  if (!goHome()) throw std::runtime_error("no way home");
  const std::string house = fmt::format("house {}", picture);
  // The drags add up: first where the town stands, then 300 to one side, back to the start, and
  // 300 to the other side.
  for (const float way : {0.F, -300.F, 300.F, 300.F}) {
    if (way != 0) drag({400, 110}, {way, 0});
    if (!isOffered(*inTown(), house)) continue;
    tapAt(*controlIn(*inTown(), house));
    if (waitFor([&] { return view(opens, ViewType::panel) != nullptr; }, 60)) return;
  }
  throw std::runtime_error(fmt::format("no way into {}", house));
}

View& Traveller::screen(const char* name, ViewType type) {
  if (!waitFor([&] { return view(name, type) != nullptr; }))
    throw std::runtime_error(std::string(name) + " does not open");
  ticks(10);
  // Looked up again after the ten ticks, since the view found before them may have been replaced.
  return *view(name, type);
}

void Traveller::errand(const std::string& name, const std::function<void()>& work) {
  if (!goHome()) return;
  try {
    // Only runtime_error is caught, which is what enterHouse and screen throw; the walk home then
    // follows either way, so the next errand starts in town.
    work();
  } catch (const std::runtime_error& stumbled) {
    write(fmt::format("{}: {}", name, stumbled.what()));
  }
  goHome();
}

// --- Buttons

std::optional<Vec2> Traveller::controlIn(const View& view, const std::string& name) {
  const auto control = controlOf(view, name);
  // Being there is not enough: a tap in the middle must reach the control, so one that is covered
  // or out of reach counts as absent.
  if (!control || reachOf(*control, middleOf(*control)) != Reach::reaches) return std::nullopt;
  return middleOf(*control);
}

bool Traveller::press(View& on, const std::string& button) {
  constexpr int patience = 5;
  // A missing or invisible button gives up at once. One that is visible but covered gets five
  // tries, each preceded by a wait of at least three ticks.
  for (int i = 0; i < patience; ++i) {
    const auto control = controlOf(on, button);
    if (!control || !control->visibleOnScreen()) return false;
    // What congratulates him goes at the first touch.
    if (View* banner = view("FinishAchieveView", ViewType::warn)) banner->Close();
    waitUntilItRests(on, button);
    if (const auto at = controlIn(on, button)) {
      tapAt(*at);
      ticks(20);
      return true;
    }
  }
  return false;
}

int Traveller::pressAll(View& on, const char* button) {
  constexpr int patience = 40;
  int pressed = 0;
  // After a press the same cell is looked at again: when the entry in cell 3 goes, the next one
  // may move up into it. The limit of 40 ends the loop if a button never disappears.
  for (int cell = 1; cell <= 12 && pressed < patience; ++cell) {
    const std::string name = fmt::format("cell {}/{}", cell, button);
    if (!press(on, name)) continue;
    if (view("FormView")) leaveContact();
    ++pressed;
    returnTo(on);
    --cell;  // another may have taken its place
  }
  return pressed;
}

bool Traveller::bringIntoSight(View& on, const std::string& cell) {
  constexpr Vec2 middle{500, 170};  // of a list, wherever it lies
  constexpr float most = 300;
  for (int i = 0; i < 20; ++i) {
    waitUntilItRests(on, cell);
    if (isOffered(on, cell)) return true;
    const auto control = controlOf(on, cell);
    if (!control && i > 3) return false;
    // A list may not have built the cell yet. For the first four rounds a missing one is taken to
    // lie far to the right, which pulls the list 300 to the left; after that it counts as not
    // there.
    const Vec2 at = control ? middleOf(*control) : Vec2{1000, middle.y};
    const Vec2 way = middle - at;  // a list follows along its own axis
    pull(middle, {std::clamp(way.x, -most, most), std::clamp(way.y, -most / 2, most / 2)});
  }
  return false;
}

// As `drag`, but the finger stops before it lifts, so that nothing glides on.
void Traveller::pull(Vec2 from, Vec2 by) {
  auto& touches = game->engine.touches;
  touches.down(0, from);
  ticks(1);
  touches.move(0, from + by * 0.5F);
  ticks(1);
  touches.move(0, from + by);
  // Holding still for six ticks takes the speed out of the movement before the finger lifts.
  ticks(6);
  touches.up(0, from + by);
  ticks(2);
}

void Traveller::waitUntilItRests(const View& on, const std::string& name) {
  const auto place = [&] {
    const auto control = controlOf(on, name);
    return control ? middleOf(*control) : Vec2{};
  };
  // Ends once two looks three ticks apart find the same place. A missing control gives the same
  // default place both times, so it ends the wait too.
  for (Vec2 before{-1, -1}; before != place();) {
    before = place();
    ticks(3);
  }
}

void Traveller::leaveContact() {
  View& form = screen("FormView", ViewType::dialog);
  form.panel().editBox("qq").setText("10001");
  form.panel().editBox("mobile").setText("13800000000");
  tap(form, "binding_btn");
  ticks(20);
}

// --- Fights

bool Traveller::endFight() {
  // Searched anew on each call, because the result view appears during the first loop and
  // disappears during the last.
  const auto result = [this]() -> const View* {
    for (const char* name :
         {"BattleResultWinView", "PkResultWinView", "BattlePKRankWinView", "BattleResultFailedView",
          "PkResultFailedView", "BattlePKRankFailView"})
      if (const View* shown = view(name)) return shown;
    return nullptr;
  };
  DataManager::saveJumpStatus(1);
  for (int i = 0; i < 2000 && !result() && view("FightView"); ++i) {
    ticks(2);
    if (isAlerted()) leaveScreen();
    // Fetched again in each round, since leaving an alert may have closed the fight, and its logic
    // may not exist yet.
    const auto* shown = static_cast<FightView*>(view("FightView"));
    if (!shown || !shown->logic()) continue;
    Node& jump = shown->logic()->state().node("jump_btn");
    tapAt(jump.visible() ? jump.toScreen()({0, 0}) : Vec2{400, 90});
  }
  // Must be read before the result is tapped away below; the outcome is known only from the name
  // of the view that shows it.
  const bool won = result() && result()->name().find("Win") != std::string::npos;
  for (int i = 0; i < 60 && result() && !guide(); ++i) {
    ticks(8);
    isAlerted() ? leaveScreen() : tapAt(nowhere);
  }
  return won;
}

}  // namespace client
