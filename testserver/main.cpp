#include <iostream>

#include "testserver/Sockets.h"

// The test server by itself, for a client that is started with `--server`. What is typed makes
// trouble on purpose.
int main(int count, char** arguments) {
  const engine::SystemClock clock;
  testserver::Sockets server(
      clock, {.gamePort = count > 1 ? std::atoi(arguments[1]) : 20000,
              .webPort = count > 2 ? std::atoi(arguments[2]) : 20001,
              .shipped = std::filesystem::canonical("/proc/self/exe").parent_path() / "root"});
  std::cout << "game server on port " << server.gamePort() << ", web API on port "
            << server.webPort() << '\n'
            << testserver::Sockets::commands << std::flush;
  for (std::string line; std::getline(std::cin, line);)
    if (!server.command(line)) std::cout << testserver::Sockets::commands << std::flush;
}
