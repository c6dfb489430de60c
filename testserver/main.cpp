#include <iostream>

#include "testserver/Sockets.h"

// The test server by itself, for a client that is started with `--server`.
int main(int count, char** arguments) {
  const engine::SystemClock clock;
  testserver::Sockets server(clock, count > 1 ? std::atoi(arguments[1]) : 20000,
                             count > 2 ? std::atoi(arguments[2]) : 20001);
  std::cout << "game server on port " << server.gamePort() << ", web API on port "
            << server.webPort() << std::endl;
  server.wait();
}
