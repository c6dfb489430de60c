#include "client/battle/BattleController.h"

#include "client/components/Toast.h"
#include "client/events/BattleRequests.h"
#include "client/events/FightEvents.h"
#include "client/layer/TellResult.h"
#include "client/layer/ViewManager.h"
#include "client/store/PlayerState.h"

namespace client {
namespace {

// The campaign's progress may not be there yet: at the start, after midnight, and after the
// connection was lost. Whatever the answer, the player gets on; the next door asks again.
void withProgress(std::function<void()> then) {
  if (DataManager::getSceneLoad()) return then();
  sendReq(Requests::BattleProxy_loadScenes, {}, nullptr,
          {.onEnd = [then = std::move(then)](Outcome) { then(); }});
}

}  // namespace

void BattleController::initListeners() {
  using Self = BattleController;
  addEventListener(Events::Battle_Controller_BattleView_Show, &Self::showDungeons);
  addEventListener(Events::Battle_Controller_EssenceView_Show, &Self::showDungeons);
  addEventListener(Events::Battle_Controller_CarbonView_Show, &Self::showChapters);
  addEventListener(Events::Battle_Controller_SceneView_Show, &Self::showStages);
  addEventListener(Events::Battle_Controller_SceneView_JumpTo, &Self::jumpToStage);
  addEventListener(Events::Battle_Controller_LoadScene, &Self::loadProgress);
  addEventListener(Events::Battle_Controller_SceneView_UpdateForces, &Self::updateStages);
  refreshes(Events::Battle_Controller_SceneView_updatePower, stages_, &StagesView::showPower);
  refreshes(Events::Battle_Controller_SceneView_refreshPower, stages_, &StagesView::showPower);
  addEventListener(Events::Battle_Controller_SceneView_throughScene, &Self::celebrate);

  addEventListener(Events::Battle_Controller_BattleResultView_Show, &Self::showFightResult);
  addEventListener(Events::Battle_Controller_RoomResult_Show, &Self::showRoomResult);
  opens(Events::Battle_Controller_TrainView_Show, room_);

  opens(Events::Battle_Controller_SceneAwardView_Show, starChest_);
  addEventListener(Events::Battle_Controller_BattleProxy_getAward, &Self::claimStarChest);
  refreshes(Events::Battle_Controller_BattleProxy_getAwardStatu, starChest_,
            &StarChestView::refreshButton);

  opens(Events::Battle_Controller_SweepSelectView_Show, sweepChoice_);
  addEventListener(Events::Battle_Controller_BattleProxy_sweep, &Self::sweep);
  opens(Events::Battle_Controller_SweepCount_Show, sweepResult_);
  addEventListener(Events::Battle_Controller_SceneView_getGoldCancelSweep, &Self::askPriceOfRest);
  addEventListener(Events::Battle_Controller_SceneView_CancelSweep, &Self::endRest);
  addEventListener(Events::Battle_Controller_Battle_resetBattle, &Self::resetStage);
  keepsCurrent(stages_, &Self::reloadStages);
}

// --- The way to a stage

void BattleController::showDungeons() {
  dungeons_.Show();
  withProgress([] {});
}

void BattleController::showChapters(const SceneType& type) {
  withProgress([this, type] {
    chapters_.Show();
    chapters_.update(type);
  });
}

void BattleController::showStages(const ShowStages& ask) {
  withProgress([this, ask] {
    stages_.Show();
    if (ask.chapter) stages_.update(ask);
  });
  // For the store alone: no screen shows it.
  sendReq(Requests::BattleProxy_getSweepStatus, {}, nullptr, {.waits = false});
}
void BattleController::jumpToStage(const ShowStages& ask) {
  if (ask.chapter) views().leaveFor({Events::Battle_Controller_SceneView_Show, ask});
}

void BattleController::reloadStages() {
  withProgress([this] {
    if (stages_.isShow()) stages_.refresh();
    if (starChest_.isShow()) starChest_.refreshButton();
    if (sweepChoice_.isShow()) sweepChoice_.refresh();
  });
}

void BattleController::loadProgress() { sendReq(Requests::BattleProxy_loadScenes); }

void BattleController::updateStages(const ChapterId& chapter) {
  if (chapter && stages_.isShow()) stages_.update({.chapter = chapter});
}

// --- Fights

void BattleController::showFightResult(const FightResultRecord& fight) {
  tellResult(fight, win_, loss_);
  if (!fight.won()) return;
  if (fight.type == FightKind::battleFight) DataManager::saveLastEliteGroupId(fight.lastEliteId);
  if (stages_.isShow()) stages_.refresh();
}

void BattleController::showRoomResult(const FightResultRecord& fight) {
  tellResult(fight, roomWin_, roomLoss_);
}

// What else has been achieved is told once the celebration is over.
void BattleController::celebrate() {
  if (!stages_.isShow() || !stages_.celebrate())
    dispatchEvent(Events::Fight_Controller_IsFinishAchieve_IsShow);
}

// --- Star chests

void BattleController::claimStarChest(const ClaimStarChest& ask) {
  DrawStarChest draw{.chapter = ask.chapter, .chest = ask.chest};
  if (ask.guided) {
    draw.guide = 1;
  } else {
    draw.type = DataManager::getSceneType(ask.chapter);
  }
  sendReq(Requests::BattleProxy_drawForcesStarReward, draw,
          [this, guided = ask.guided](const CampaignReward& reward) {
            if (reward.code != DATA_SUCC) return;
            Tips("领取奖励成功");
            starChest_.Close();
            if (!guided && stages_.isShow()) stages_.refreshChests();
          });
}

// --- Sweeps

void BattleController::sweep(const SweepStage& ask) {
  sendReq(Requests::BattleProxy_sweep, ask, [this, ask](const CampaignReward& reward) {
    if (reward.code != DATA_SUCC) return;
    DataManager::saveSceneTimes(ask.stage, ask.times);
    sweepChoice_.Close();
    sweepResult_.Show();
    sweepResult_.update(reward.drop);
    if (stages_.isShow()) stages_.refresh();
  });
}

void BattleController::askPriceOfRest() { sendReq(Requests::BattleProxy_cancelGold); }

void BattleController::endRest(const ChapterId& chapter) {
  sendReq(Requests::BattleProxy_cancelSweep, {}, [this, chapter](int code) {
    if (code == DATA_SUCC) updateStages(chapter);
  });
}

void BattleController::resetStage(const StageId& stage) {
  sendReq(Requests::BattleProxy_resetBattle, stage, [this, stage](const StageReset& reset) {
    if (reset.code == StageReset::noneLeft) return Tips("重置次数不足");
    if (reset.code == StageReset::tooFewIngots) return Tips("元宝不足");
    if (reset.code != DATA_SUCC) return;
    Tips("重置成功");
    DataManager::saveResetDiamond(stage, reset.nextPrice);
    DataManager::saveSceneTimes(stage, 0, true);
    DataManager::refreshResetForcesTimes();
    if (stages_.isShow()) stages_.refreshChosen();
  });
}

}  // namespace client
