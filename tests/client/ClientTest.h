#pragma once

#include <gtest/gtest.h>
#include <unistd.h>

#include <filesystem>
#include <memory>

#include "client/core/Game.h"
#include "engine/platform/Window.h"
#include "testserver/MemoryLink.h"
#include "testserver/MemoryPeers.h"

namespace client {

// Drives the real client with a test server in the same process, by hand-made time: taps controls
// by name, looks at the store, at what was sent, and at the picture.
class ClientTest : public testing::Test {
 protected:
  explicit ClientTest(Platform platform = Platform::desktop);
  ~ClientTest() override;

  void ticks(int count);
  // Until it holds, for at most ten seconds of game time.
  bool waitFor(const std::function<bool()>& condition);
  void tapAt(Vec2 at);
  void tap(View& view, const std::string& button);
  // From start to the town, with a player that exists.
  void enterTown();
  View* view(std::string_view name, ViewType type) { return game->views.getView(name, type); }
  void save(const std::string& name);  // a picture of the screen, in build/<preset>/pictures

  std::filesystem::path folder =
      std::filesystem::temp_directory_path() / ("client-" + std::to_string(getpid()));
  engine::ManualClock clock;
  testserver::TestServer server{clock};
  testserver::MemoryLink link{server};
  testserver::Partner partner;
  testserver::WebApi web{clock, partner};
  testserver::MemoryHttp http{web};
  testserver::MemoryBridge bridge{partner};
  engine::MemorySecrets secrets;
  std::unique_ptr<Game> game;
};

}  // namespace client
