#include "client/fight/FightController.h"

#include "client/core/NewLevel.h"
#include "client/events/AchievementEvents.h"
#include "client/events/PkEvents.h"
#include "client/store/HandOver.h"

namespace client {

void FightController::initListeners() {
  addEventListener(Events::Fight_Controller_FightView_Show, &FightController::showFightView);
  addEventListener(Events::Fight_Controller_FightView_StartPushFight,
                   &FightController::startPushFight);
  addEventListener(Events::Fight_Controller_FightProxy_fight, &FightController::fight);
  addEventListener(Events::Fight_Controller_FightView_GoNext, &FightController::goNext);
  addEventListener(Events::Fight_Controller_FightView_PlayFight, &FightController::playFight);
  addEventListener(Events::Fight_Controller_FightView_Close, &FightController::closeFight);
  addEventListener(Events::Fight_Controller_Remind_Receive_Chat_Message,
                   &FightController::remindChatMessage);
  addEventListener(Events::Fight_Controller_FightView_IsShow, &FightController::isFightViewShow);
  addEventListener(Events::Fight_Controller_IsFinishAchieve_IsShow,
                   &FightController::checkHaveAchieveTips);
}

FightView& FightController::show() {
  if (!view_) view_.emplace();
  view_->Show();
  return *view_;
}

// --- Fights

void FightController::showFightView(const FightInfo& fight) {
  if (isShown() && view_->isFighting()) return;
  if (FightView::canBegin(fight)) show().update(fight);
}

void FightController::startPushFight(const FightResultRecord& fight) {
  if (!isShown()) show().startPushFight(fight);
}

void FightController::fight(const FightRequestRecord& wave) {
  if (isShown()) view_->ask(wave);
}

void FightController::goNext() {
  if (isShown()) view_->goNext();
}

void FightController::playFight() {
  if (isShown() && view_->logic()) view_->logic()->playFight();
}

// --- The end, and what has waited for it

void FightController::closeFight(const CloseFight& how) {
  if (!view_) return;
  view_->Close();
  if (how.pk && DataManager::getPkGoldAward() > 0) {
    dispatchEvent(Events::Pk_Controller_HistroyResultView_Show);
    return;
  }
  if (!how.campaign) checkHaveAchieveTips();
  if (!how.pk && DataManager::getShowGuideStatus()) checkGuide();
}

void FightController::isFightViewShow(const FightNews& news) {
  if (isShown()) {
    if (news.info) DataManager::addAchieveTips(*news.info);
  } else if (news.info) {
    dispatchEvent(Events::Achievement_Controller_FinishAchieve_Show, *news.info);
  } else {
    checkGuide();
  }
}

void FightController::checkHaveAchieveTips() {
  const auto tips = DataManager::getAchieveTipsList();  // a dialog takes off what it shows
  for (const TaskRecord& tip : tips)
    dispatchEvent(Events::Achievement_Controller_FinishAchieve_Show, tip);
}

void FightController::remindChatMessage(const ChatMessageRecord& message) {
  if (isShown() && view_->logic()) view_->logic()->state().remindChatMessage(message);
}

}  // namespace client
