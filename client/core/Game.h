#pragma once

#include <filesystem>
#include <functional>
#include <string>
#include <utility>

#include "client/core/ConfigManager.h"
#include "client/core/Engine.h"
#include "client/core/Facade.h"
#include "client/core/GameRes.h"
#include "client/layer/ViewManager.h"
#include "client/motion/ActionTable.h"
#include "client/net/Network.h"
#include "client/net/WaitingUIPanel.h"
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
  GameRes fightPictures;
  Network network;
  WaitingUIPanel overlay;
  ViewManager views;

  // Phones start the partner's service and look for an update first; the desktop does neither, nor
  // does a game that was restarted.
  void start(bool firstStart = true);
  // The scene that asks for an update, or the one of the game.
  void startup(bool runUpdateScene);
  std::pair<std::string, int> serverAddress() const;
  // Of the game's data; an update can raise it.
  double version() const;
  std::filesystem::path updateFolder() const { return files.writableFolder() / "vuxa"; }

 private:
  void reportErrors();
};

Game& game();

// Ends the game. Phones of one kind never do: there `elsewhere` happens instead, so that nobody is
// left before a screen without a way on.
void endGame(std::function<void()> elsewhere = nullptr);
// The same, and the platform hears of it first.
void GameExit(std::function<void()> elsewhere = nullptr);
inline constexpr const char* exitQuestion =
    "大人您是不是点错了\n我知道您是不想离开我的^_^\n您真的舍得走吗？";

}  // namespace client
