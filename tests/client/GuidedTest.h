#pragma once

#include <fmt/format.h>

#include "ClientTest.h"

namespace client {

// A player who has the tutorial, as every real one.
class GuidedTest : public ClientTest {
 protected:
  GuidedTest() {
    isGuided = true;
    remake();
  }

  View* guide() { return view("CommonUseGuideView", ViewType::guide); }
  bool isPointing() { return guide() && guide()->panel().child("frame"); }
  bool isSpeaking() { return guide() && guide()->panel().child("speech"); }

  // She has something to say or to show, or is gone. What congratulates the player goes at a touch.
  bool awaitGuide() {
    return waitFor([this] {
      if (view("FinishAchieveView", ViewType::warn)) tapAt({400, 240});
      return !guide() || isPointing() || isSpeaking();
    });
  }
  // Does what the guide wants; false when she wants nothing.
  bool obey() {
    if (!awaitGuide() || !guide()) return false;
    ticks(10);
    if (isSpeaking()) {
      tap("words");
    } else if (isPointing()) {
      tapAt(guide()->panel().child("frame")->position());
    }
    return true;
  }

  // From the first start through the opening, up to the choice of a name.
  void watchOpening(const std::function<void(int second)>& look = nullptr) {
    const auto plays = [this] { return view("OpeningaAnimationView", ViewType::panel) != nullptr; };
    game->start();
    ASSERT_TRUE(waitFor(plays));
    for (int second = 0; plays(); ++second) {
      ASSERT_LT(second, 300) << "the opening never ends";
      ticks(29);
      if (second > 30) tapAt({400, 60});  // the fight's story waits for taps
      if (look) look(second);
    }
    ASSERT_TRUE(view("CreateUserView", ViewType::panel));
  }
  void begin() {
    watchOpening();
    ticks(20);
    tap(*view("CreateUserView", ViewType::panel), "create_btn");
    ASSERT_TRUE(waitFor([this] { return view("HomeView", ViewType::panel) != nullptr; }));
  }
};

}  // namespace client
