#include <unistd.h>

#include <array>
#include <charconv>
#include <cstring>
#include <iostream>

#include "engine/base/FolderLock.h"
#include "engine/base/OwnFolder.h"
#include "testserver/Sockets.h"

namespace {

// Ports are whole numbers; 0 is any that is free.
bool read(const char* argument, int& port) {
  const char* end = argument + std::strlen(argument);
  return std::from_chars(argument, end, port).ptr == end && port >= 0 && port < 65536;
}

}  // namespace

// The test server by itself, for a client that is started with `--server`. What is typed makes
// trouble on purpose.
int main(int count, char** arguments) try {
  std::array ports{20000, 20001};
  for (int i = 1; i < count; ++i) {
    if (i <= 2 && read(arguments[i], ports.at(i - 1))) continue;
    std::cout << "server [GAME PORT [WEB PORT]]\n"
                 "The test server alone, on the ports 20000 and 20001. Then type:\n"
              << testserver::Sockets::commands;
    return std::string_view(arguments[i]) == "--help" ? 0 : 1;
  }
  const auto players = engine::ownFolder("inkstone-host");
  const engine::FolderLock lock(players);  // whoever comes second, on other ports, keeps nobody
  const engine::SystemClock clock;
  testserver::Sockets server(
      clock, {.gamePort = ports[0],
              .webPort = ports[1],
              .playersIn = lock.takenByAnother() ? "" : players,
              .shipped = std::filesystem::canonical("/proc/self/exe").parent_path() / "root"});
  std::cout << "game server on port " << server.gamePort() << ", web API on port "
            << server.webPort() << '\n';
  if (lock.takenByAnother())
    std::cout << "another server keeps the players: this one forgets them\n";
  std::cout << testserver::Sockets::commands << std::flush;
  for (std::string line; std::getline(std::cin, line);)
    if (!server.command(line)) std::cout << testserver::Sockets::commands << std::flush;
  ::pause();  // nobody types here any longer, or ever has: it serves until it is ended
} catch (const std::system_error& error) {
  std::cerr << "Does a server run here already? " << error.what() << '\n';
  return 1;
} catch (const std::exception& error) {
  std::cerr << error.what() << '\n';
  return 1;
}
