#pragma once

#include "client/core/ConfigManager.h"
#include "client/core/Engine.h"
#include "client/core/Run.h"
#include "client/core/Surroundings.h"
#include "client/events/Facade.h"
#include "client/layer/ViewManager.h"
#include "client/motion/ActionTable.h"
#include "client/motion/GameRes.h"
#include "client/net/Network.h"
#include "client/net/WaitingUIPanel.h"
#include "client/store/PlayerState.h"

namespace client {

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

 private:
  void reportErrors();
};

Game& game();

}  // namespace client
