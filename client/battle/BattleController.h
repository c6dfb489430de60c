#pragma once

#include "client/battle/ChaptersView.h"
#include "client/battle/DungeonsView.h"
#include "client/battle/LossView.h"
#include "client/battle/RoomResultViews.h"
#include "client/battle/StagesView.h"
#include "client/battle/StarChestView.h"
#include "client/battle/SweepViews.h"
#include "client/battle/TrainingRoomView.h"
#include "client/battle/WinView.h"
#include "client/events/Controller.h"

namespace client {

// The campaign's one entry: owns its screens, asks the server what they want, and shows on them
// what has come of it.
class BattleController : public Controller {
 public:
  void initListeners() override;

 private:
  void showDungeons();
  void showChapters(const SceneType& type);
  void showStages(const ShowStages& ask);
  void jumpToStage(const ShowStages& ask);
  void reloadStages();
  void loadProgress();
  void updateStages(const ChapterId& chapter);

  void showFightResult(const FightResultRecord& fight);
  void showRoomResult(const FightResultRecord& fight);
  void celebrate();

  void claimStarChest(const ClaimStarChest& ask);
  void sweep(const SweepStage& ask);
  void askPriceOfRest();
  void endRest(const ChapterId& chapter);
  void resetStage(const StageId& stage);

  DungeonsView dungeons_;
  ChaptersView chapters_;
  StagesView stages_;
  StarChestView starChest_;
  SweepChoiceView sweepChoice_;
  SweepResultView sweepResult_;
  WinView win_;
  LossView loss_;
  TrainingRoomView room_;
  RoomWinView roomWin_;
  RoomLossView roomLoss_;
};

}  // namespace client
