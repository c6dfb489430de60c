#include <fmt/format.h>

#include "ClientTest.h"
#include "client/events/GuideEvents.h"
#include "client/layer/Controls.h"
#include "client/store/PlayerState.h"

namespace client {
namespace {

class GuideTest : public ClientTest {
 protected:
  GuideTest() {
    isGuided = true;
    remake();
  }
  View* guide() { return view("CommonUseGuideView", ViewType::guide); }
  bool isPointing() { return guide() && guide()->panel().child("frame"); }
  bool isSpeaking() { return guide() && guide()->panel().child("speech"); }

  // A player of his first minute, in the town.
  void begin() {
    game->start();
    ASSERT_TRUE(waitFor([this] { return view("CreateUserView", ViewType::panel) != nullptr; }));
    ticks(20);
    tap(*view("CreateUserView", ViewType::panel), "create_btn");
    ASSERT_TRUE(waitFor([this] { return view("HomeView", ViewType::panel) != nullptr; }));
  }
  // Does what the guide wants; false when she wants nothing.
  bool obey() {
    if (!waitFor([this] { return !guide() || isPointing() || isSpeaking(); }) || !guide())
      return false;
    ticks(10);
    if (isSpeaking()) {
      tap("words");
    } else {
      const Node& frame = *guide()->panel().child("frame");
      tapAt(frame.position());
    }
    return true;
  }
};

TEST_F(GuideTest, TheFirstMinutes) {
  begin();
  for (int i = 0; i < 60; ++i) {
    waitFor([this] { return !guide() || isPointing() || isSpeaking(); });
    ticks(12);
    save(fmt::format("road/{:02}", i));
    if (obey()) continue;
    if (view("FightView")) {
      for (int t = 0; t < 6000 && !view("BattleResultWinView") && !view("BattleResultFailedView"); ++t) ticks(1);
      ticks(200);
      save(fmt::format("road/{:02}_result", i));
      tapAt({60, 240});
      continue;
    }
    break;
  }
}

}  // namespace
}  // namespace client
