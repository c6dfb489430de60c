#pragma once

#include <fstream>

#include "client/components/ScrollGridView.h"
#include "tests/client/GuidedTest.h"

namespace client {

// "1 star", "3 boxes".
inline std::string counted(long number, const std::string& thing) {
  const char* many = thing.ends_with("x") || thing.ends_with("o") ? "es" : "s";
  return fmt::format("{} {}{}", number, thing, number == 1 ? "" : many);
}

// Somebody who has just come and knows only what stands on the screen: he gets about by the buttons
// that he finds, does what the guide says, and writes down what happens to him. His diary lies
// beside the pictures.
class Traveller : public GuidedTest {
 protected:
  Traveller();

  void write(const std::string& line) { diary_ << "  " << line << std::endl; }
  void beginPage(const std::string& title) { diary_ << title << std::endl; }

  using GuidedTest::waitFor;
  bool waitFor(const std::function<bool()>& condition, int most);  // so many ticks

  // --- Getting about

  View* inTown();  // the town, when nothing lies over it
  // Back there by whatever button leads on; false, with a line in the diary, when he is stuck.
  bool goHome();
  void leaveScreen();
  // Whoever is told that the line is lost wants it back.
  bool isAlerted() { return top() && top()->name() == "WarnView"; }
  // Until `on` lies on top again, or is gone.
  void returnTo(const View& on);
  void enterHouse(int picture, const char* opens);
  // The screen that should come by now.
  View& screen(const char* name, ViewType type = ViewType::panel);
  // Something to do from the town on. What cannot be tapped ends it and is written down.
  void errand(const std::string& name, const std::function<void()>& work);

  // --- Buttons

  // Where he would tap it; nothing while he cannot.
  static std::optional<Vec2> controlIn(const View& view, const std::string& name);
  static bool isOffered(const View& view, const std::string& name) {
    return controlIn(view, name).has_value();
  }
  // Taps it, when he can, and waits for what comes of it.
  bool press(View& on, const std::string& button);
  // All buttons of that name in a list's cells; how many there were.
  int pressAll(View& on, const char* button);
  // Drags a list until he can tap that cell, or what lies on it.
  bool bringIntoSight(View& on, const std::string& cell);
  void pull(Vec2 from, Vec2 by);
  void waitUntilItRests(const View& on, const std::string& name);

  // --- Fights

  // To the end, whatever kind it is: whether he has won. What happens in fights is told elsewhere,
  // so each wave is skipped.
  bool endFight();
  bool fightBegins() {
    return waitFor([this] { return view("FightView") != nullptr; }, 60);
  }

 private:
  // The operator wants to know where gifts may be sent.
  void leaveContact();

  std::ofstream diary_;
};

}  // namespace client
