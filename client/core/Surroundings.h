#pragma once

#include <filesystem>
#include <functional>
#include <string>

#include "engine/base/Clock.h"
#include "engine/base/Json.h"
#include "engine/net/Connection.h"
#include "engine/net/Http.h"
#include "engine/platform/Bridge.h"

namespace client {

enum class Platform { phone, ios, desktop };

// What a game stands on; it belongs to whoever starts the game and outlives it.
struct Surroundings {
  std::filesystem::path shipped;   // the shipped root, with "scripts/" and "res/"
  std::filesystem::path writable;  // the player's own files
  const engine::Clock& clock;
  engine::Connection& connection;
  engine::Http& http;
  engine::Bridge& bridge;
  engine::SecretStore& secrets;
  Platform platform = Platform::phone;
  bool showMemory = false;  // for developers
  std::string webApi;       // base address
  std::string gameServer;   // address of the game server; empty: by the chosen server's name
  int gamePort = 0;
  std::string socketDomain;
  std::string updateKey;                // public; updates sealed with another one are refused
  engine::Json testRequests = nullptr;  // by act: what a login without an account carries
  std::function<void(const std::string&)> startShare = nullptr;  // the platform's share dialog
  std::function<void()> quit;
  std::function<void()> restart;  // a new game in the same process
};

// Of the running game.
const Surroundings& surroundings();

}  // namespace client
