#pragma once

#include "client/events/Controller.h"
#include "client/resourcepass/DifficultyView.h"
#include "client/resourcepass/DungeonBoxView.h"
#include "client/resourcepass/DungeonsMapView.h"
#include "client/resourcepass/StageMapView.h"
#include "client/resourcepass/StageStarsView.h"

namespace client {

// Owns the screens of the resource dungeons, which lie one above the other: the map of all
// dungeons, the difficulties of one, its stages, and what is to be won at one of these.
class ResourcePassController : public Controller {
 public:
  void initListeners() override;

 private:
  void showDifficulties(const ShowDungeon& ask);
  void showStages(const DungeonLevel& where);
  void showStars(const DungeonStage& at);
  void buyAttempt(const ShowDungeon& ask);
  using StarRequest = Request<DungeonStage, std::optional<StageStars>>;
  void raiseStars(const StarRequest& request, const DungeonStage& at);
  void drawStars(const DungeonStage& at);
  void takeAllStars(const DungeonStage& at);
  void beginAnew(const DungeonLevel& where);
  void backToDungeons();
  void reloadAttempts();
  void reload();

  DungeonsMapView dungeons_;
  DifficultyView difficulties_;
  StageMapView stages_;
  StageStarsView stars_;
  DungeonBoxView box_;
};

}  // namespace client
