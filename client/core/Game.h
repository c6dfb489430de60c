#pragma once

#include <filesystem>
#include <functional>
#include <string>
#include <utility>

#include "client/core/ConfigManager.h"
#include "client/core/Engine.h"
#include "client/core/Facade.h"
#include "client/core/Network.h"
#include "client/core/WaitingUIPanel.h"
#include "client/layer/ViewManager.h"
#include "client/motion/ActionTable.h"
#include "client/store/PlayerState.h"
#include "engine/net/Http.h"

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
  std::string webApi;      // base address
  std::string gameServer;  // address of the game server; empty: by the chosen server's name
  int gamePort = 0;
  std::string socketDomain;
  std::function<void()> quit;
  std::function<void()> restart;  // a new game in the same process
};

// One run: all that lives as long as the game does. A restart destroys it and makes a new one.
class Game {
 public:
  explicit Game(const Surroundings& surroundings);
  ~Game();
  Game(const Game&) = delete;
  Game& operator=(const Game&) = delete;

  const Surroundings surroundings;
  engine::Files files;
  Engine engine;
  StaticTables tables;
  PlayerState player;
  DataManager::Use usesPlayer;
  Settings settings;
  Facade facade;
  ActionLibrary motions{files};
  Network network;
  WaitingUIPanel overlay;
  ViewManager views;

  // The update scene or the main scene, as the platform has it.
  void start();
  std::pair<std::string, int> serverAddress() const;
  // Of the game's data; an update can raise it.
  double version() const;

 private:
  void reportErrors();
};

Game& game();

// Asks the platform to end the game. Phones of one kind never end it: there the button only closes
// its dialog.
void GameExit();

}  // namespace client
