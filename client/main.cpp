#include <pwd.h>
#include <unistd.h>

#include <cstdlib>
#include <filesystem>
#include <iostream>
#include <memory>
#include <optional>
#include <stdexcept>
#include <string_view>

#include "client/developer/LayoutEditor.h"
#include "client/fight/FightPreview.h"
#include "client/game/Game.h"
#include "client/native/PartnerBridge.h"
#include "engine/base/FolderLock.h"
#include "engine/net/CurlHttp.h"
#include "engine/net/SocketConnection.h"
#include "engine/platform/KeyringSecrets.h"
#include "engine/platform/Message.h"
#include "engine/platform/Window.h"
#include "testserver/Sockets.h"

namespace {

// Never a place where others can write: the account lies there.
std::filesystem::path ownFolder() {
  const auto named = [](const char* variable) {
    const char* value = std::getenv(variable);
    return std::filesystem::path(value ? value : "");
  };
  if (const auto data = named("XDG_DATA_HOME"); data.is_absolute()) return data / "inkstone";
  auto home = named("HOME");
  if (const passwd* user = home.is_absolute() ? nullptr : getpwuid(getuid())) home = user->pw_dir;
  if (!home.is_absolute()) throw std::runtime_error("this user has no home folder");
  return home / ".local/share/inkstone";
}

}  // namespace

int main(int count, char** arguments) try {
  client::Platform platform = client::Platform::phone;
  std::string web;  // the test server's own unless another is named
  std::string socketDomain;
  std::string layout;
  engine::Json testRequests;
  bool showFight = false;
  bool showMemory = false;
  for (int i = 1; i < count; ++i) {
    const std::string_view argument = arguments[i];
    if (argument == "--platform" && i + 1 < count) {
      if (std::string_view(arguments[++i]) == "desktop") platform = client::Platform::desktop;
    } else if (argument == "--edit" && i + 1 < count) {
      layout = arguments[++i];
    } else if (argument == "--login" && i + 1 < count) {
      const auto record = engine::json::parse(arguments[++i]);
      if (record) testRequests = {{"User.login", *record}, {"User.reLogin", *record}};
    } else if (argument == "--fight") {
      showFight = true;
    } else if (argument == "--memory") {
      showMemory = true;
    } else if (argument == "--server" && i + 1 < count) {
      web = arguments[++i];
    } else if (argument == "--domain" && i + 1 < count) {
      socketDomain = arguments[++i];
    } else {
      std::cerr << "The game does not know " << argument << ", or something is missing behind it; "
                << "./play --help tells all.\n";
      return 1;
    }
  }

  const engine::FolderLock lock(ownFolder());
  if (lock.takenByAnother()) {
    engine::showMessage("砚台翻了", "游戏已经打开了，请回到原来的窗口。");
    return 1;
  }
  const engine::SystemClock clock;
  const auto shipped = std::filesystem::canonical("/proc/self/exe").parent_path() / "root";
  std::optional<testserver::Sockets> beside;
  if (web.empty()) {
    // Only this game gets in; but whoever writes a login by hand must be able to write its token.
    const std::string word = testRequests.is_null() ? testserver::Sockets::randomWord() : "";
    beside.emplace(clock,
                   testserver::Sockets::Settings{
                       .playersIn = ownFolder() / "server", .shipped = shipped, .word = word});
    web = beside->webAddress();
    beside->obeyTerminal();
    std::cout << "Type \"help\" here to see how the test server can make trouble on purpose.\n"
              << std::flush;
  }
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
                       .platform = platform,
                       .showMemory = showMemory,
                       .webApi = web,
                       .gameServer = socketDomain.empty() ? "127.0.0.1" : "",
                       .gamePort = beside ? beside->gamePort() : 0,
                       .socketDomain = socketDomain,
                       .testRequests = testRequests,
                       .quit = [&] { runs = false; },
                       .restart = [&] { restarts = true; }});
    connection.deliverThrough(&game.engine.mail);
    http.deliverThrough(&game.engine.mail);
    if (showFight) {
      game.engine.scenes.run(std::make_shared<client::FightPreview>());
    } else if (layout.empty()) {
      game.start(first);
    } else {
      // The program stands in build/<preset> of its checkout.
      const auto sources = (shipped / "../../../content/scripts").lexically_normal();
      game.engine.scenes.run(std::make_shared<client::LayoutEditor>(layout, sources));
    }
    while (runs && !restarts) runs = window.round(game.engine) && runs;
    connection.deliverThrough(nullptr);
    http.deliverThrough(nullptr);
  }
} catch (const std::exception& error) {
  std::cerr << error.what() << '\n';
  return 1;
}
