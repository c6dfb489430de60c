#include <gmock/gmock.h>

#include "client/events/HomeEvents.h"
#include "client/events/SettingEvents.h"
#include "client/events/WarnEvents.h"
#include "engine/base/Guard.h"
#include "tests/client/ClientTest.h"

namespace client {
namespace {

class GameTest : public ClientTest {};

TEST_F(GameTest, AHundredScreensLeaveNothingBehind) {
  enterTown();
  const auto round = [this] {
    for (const auto& open :
         {Events::Setting_Controller_SettingView_Show, Events::Warn_Controller_LatestNewsView_Show,
          Events::Home_Controller_HomeView_Show}) {
      dispatchEvent(open);
      ticks(12);
    }
    game->views.closeAll(ViewType::dialog);
    view("HomeView", ViewType::panel)->Close();
    dispatchEvent(Events::Home_Controller_HomeView_Show);
    ticks(12);
  };
  round();
  const std::size_t nodes = Node::count(), listeners = game->facade.listenerCount(),
                    textures = game->engine.pictures.usage().textures;
  for (int i = 0; i < 25; ++i) round();
  EXPECT_EQ(Node::count(), nodes);
  EXPECT_EQ(game->facade.listenerCount(), listeners);
  EXPECT_EQ(game->engine.pictures.usage().textures, textures);
}

TEST_F(GameTest, ARestartInTheSameProcessStartsClean) {
  enterTown();
  dispatchEvent(Events::Setting_Controller_SettingView_Show);
  ticks(5);
  const std::size_t nodes = Node::count();
  for (int i = 0; i < 3; ++i) {
    remake();
    enterTown();
    EXPECT_FALSE(view("SettingView", ViewType::dialog));
  }
  EXPECT_LE(Node::count(), nodes);
}

TEST_F(GameTest, TheConnectionIsClosedWithTheGameThatListensToIt) {
  enterTown();
  game.reset();
  link.sent.clear();
  link.send(R"({"act":"System.getTime","reqId":1})");
  EXPECT_TRUE(link.sent.empty());
}

TEST_F(GameTest, EachErrorIsReportedOnceAndOneAtATime) {
  Surroundings around = game->surroundings;
  around.webApi = "https://web";
  game.reset();
  game = std::make_unique<Game>(around);
  http.deliverThrough(game->engine.mail);
  const auto reports = [this] {
    return std::ranges::count_if(
        http.asked, [](const auto& asked) { return asked.address.ends_with("/api/error_log"); });
  };
  for (const char* error : {"one", "one", "two"}) engine::guard::fail("here", error);
  EXPECT_EQ(reports(), 1);
  ticks(5);
  EXPECT_EQ(reports(), 2);
}

}  // namespace
}  // namespace client
