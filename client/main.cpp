#include <filesystem>
#include <fstream>
#include <iostream>
#include <memory>
#include <stdexcept>
#include <string>
#include <string_view>
#include <utility>

#include "client/developer/LayoutEditor.h"
#include "client/fight/FightPreview.h"
#include "client/game/Game.h"
#include "client/native/PartnerBridge.h"
#include "engine/base/FolderLock.h"
#include "engine/base/OwnFolder.h"
#include "engine/net/CurlHttp.h"
#include "engine/net/SocketConnection.h"
#include "engine/platform/KeyringSecrets.h"
#include "engine/platform/Message.h"
#include "engine/platform/Window.h"
#include "testserver/Sockets.h"

namespace {

std::filesystem::path ownFolder() { return engine::ownFolder("inkstone"); }

// The public half of the key with which updates are sealed. Who ships none gets none.
std::string updateKey(const std::filesystem::path& shipped) {
  std::string key;
  std::ifstream(shipped / "res/update.key") >> key;
  return key;
}

// What the command line asks for.
struct Wishes {
  client::Platform platform = client::Platform::phone;
  std::string web;  // the test server's own unless another is named
  std::string socketDomain;
  std::string layout;  // to edit instead of playing
  engine::Json testRequests;
  bool showFight = false;
  bool showMemory = false;
};

Wishes readArguments(int count, char** arguments) {
  Wishes wishes;
  for (int i = 1; i < count; ++i) {
    const std::string_view argument = arguments[i];
    const std::string_view next = i + 1 < count ? arguments[i + 1] : "";
    if (argument == "--platform" && next == "desktop") {
      wishes.platform = client::Platform::desktop;
      ++i;
    } else if (argument == "--edit" && i + 1 < count) {
      wishes.layout = arguments[++i];
    } else if (argument == "--login" && i + 1 < count) {
      const auto record = engine::json::parse(arguments[++i]);
      if (!record) throw std::runtime_error("This is no record: " + std::string(arguments[i]));
      wishes.testRequests = {{"User.login", *record}, {"User.reLogin", *record}};
      wishes.platform = client::Platform::desktop;  // the others log in with an account
    } else if (argument == "--fight") {
      wishes.showFight = true;
    } else if (argument == "--memory") {
      wishes.showMemory = true;
    } else if (argument == "--server" && i + 1 < count) {
      wishes.web = arguments[++i];
    } else if (argument == "--domain" && i + 1 < count) {
      wishes.socketDomain = arguments[++i];
    } else {
      throw std::runtime_error("The game does not know " + std::string(argument) +
                               ", or not what stands behind it; ./play --help tells all.");
    }
  }
  return wishes;
}

std::unique_ptr<testserver::Sockets> startTestServer(const engine::Clock& clock,
                                                     const std::filesystem::path& shipped,
                                                     bool loginByHand) {
  // Only this game gets in; but whoever writes a login by hand must be able to write its token.
  const std::string word = loginByHand ? "" : testserver::Sockets::randomWord();
  auto server = std::make_unique<testserver::Sockets>(
      clock, testserver::Sockets::Settings{
                 .playersIn = ownFolder() / "server", .shipped = shipped, .word = word});
  server->obeyTerminal();
  return server;
}

void openFirstScene(client::Game& game, const Wishes& wishes, const std::filesystem::path& shipped,
                    bool firstStart) {
  if (wishes.showFight) {
    game.engine.scenes.run(std::make_shared<client::FightPreview>());
  } else if (wishes.layout.empty()) {
    game.start(firstStart);
  } else {
    // The program stands in build/<preset> of its checkout.
    const auto sources = (shipped / "../../../content/scripts").lexically_normal();
    game.engine.scenes.run(std::make_shared<client::LayoutEditor>(wishes.layout, sources));
  }
}

}  // namespace

int main(int count, char** arguments) try {
  const Wishes wishes = readArguments(count, arguments);
  const engine::FolderLock lock(ownFolder());
  if (lock.takenByAnother()) {
    engine::showMessage("砚台翻了", "游戏已经打开了，请回到原来的窗口。");
    return 1;
  }
  const engine::SystemClock clock;
  const auto shipped = std::filesystem::canonical("/proc/self/exe").parent_path() / "root";
  const auto beside = wishes.web.empty()
                          ? startTestServer(clock, shipped, !wishes.testRequests.is_null())
                          : nullptr;
  const std::string web = beside ? beside->webAddress() : wishes.web;
  engine::Window window({.title = "砚台翻了", .size = {1200, 720}, .escapeIsBack = true});
  engine::SocketConnection connection;
  engine::CurlHttp http;
  client::PartnerBridge bridge(http, web + "/partner");
  engine::KeyringSecrets secrets(ownFolder());

  bool runs = true, restarts = true;
  for (bool first = true; runs && std::exchange(restarts, false); first = false) {
    client::Game game({.shipped = shipped,
                       .writable = ownFolder(),
                       .clock = clock,
                       .connection = connection,
                       .http = http,
                       .bridge = bridge,
                       .secrets = secrets,
                       .platform = wishes.platform,
                       .showMemory = wishes.showMemory,
                       .webApi = web,
                       .gameServer = wishes.socketDomain.empty() ? "127.0.0.1" : "",
                       .gamePort = beside ? beside->gamePort() : 0,
                       .socketDomain = wishes.socketDomain,
                       .updateKey = updateKey(shipped),
                       .testRequests = wishes.testRequests,
                       .quit = [&] { runs = false; },
                       .restart = [&] { restarts = true; }});
    connection.deliverThrough(&game.engine.mail);
    http.deliverThrough(&game.engine.mail);
    openFirstScene(game, wishes, shipped, first);
    while (runs && !restarts) runs = window.round(game.engine) && runs;
    connection.deliverThrough(nullptr);
    http.deliverThrough(nullptr);
  }
} catch (const std::exception& error) {
  std::cerr << error.what() << '\n';
  return 1;
}
