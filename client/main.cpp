#include <cstdlib>
#include <filesystem>
#include <iostream>
#include <string_view>

#include "client/core/Game.h"
#include "engine/net/NoHttp.h"
#include "engine/platform/Window.h"
#include "testserver/MemoryLink.h"

// Starts the game in a window, with a test server beside it.
int main(int count, char** arguments) {
  const std::filesystem::path program = std::filesystem::canonical("/proc/self/exe").parent_path();
  const char* home = std::getenv("XDG_DATA_HOME");
  const std::filesystem::path own =
      (home ? std::filesystem::path(home)
            : std::filesystem::path(std::getenv("HOME") ? std::getenv("HOME") : "/tmp") /
                  ".local/share") /
      "inkstone";
  for (int i = 1; i < count; ++i) {
    if (std::string_view(arguments[i]) == "--help") {
      std::cout << "./play               starts the game\n./play --gallery     shows what engine "
                   "and toolkit can do\n";
      return 0;
    }
  }
  engine::Window window({.title = "Inkstone", .size = {1200, 720}, .escapeIsBack = true});
  engine::SystemClock clock;
  testserver::TestServer server(clock);
  testserver::MemoryLink link(server);
  engine::NoHttp http;
  engine::EmptyBridge bridge;
  engine::MemorySecrets secrets;
  bool runs = true;
  client::Game game({.shipped = program / "root",
                     .writable = own,
                     .clock = clock,
                     .connection = link,
                     .http = http,
                     .bridge = bridge,
                     .secrets = secrets,
                     .platform = client::Platform::desktop,
                     .gameServer = "127.0.0.1",
                     .quit = [&runs] { runs = false; }});
  link.deliverThrough(game.engine.mail);
  http.deliverThrough(game.engine.mail);
  game.start();
  while (runs && window.round(game.engine)) {
  }
}
