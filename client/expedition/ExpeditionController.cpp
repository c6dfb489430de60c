#include "client/expedition/ExpeditionController.h"

#include "client/components/Toast.h"
#include "client/store/PlayerState.h"

namespace client {

void ExpeditionController::initListeners() {
  addEventListener(Events::Expedition_Controller_ExpeditionView_Show, &ExpeditionController::enter);
  opens(Events::Expedition_Controller_CheckRuleView_Show, rules_);
  opens(Events::Expedition_Controller_ExchangeAwardView_Show, shop_);
  addEventListener(Events::Expedition_Controller_MonsterEmbattleView_Show,
                   &ExpeditionController::showEnemy);
  opens(Events::Expedition_Controller_ExpeditionEmbattleView_Show, team_);
  opens(Events::Expedition_Controller_BoxAwardView_Show, box_);
  addEventListener(Events::Expedition_Controller_ExpeditionProxy_GetBoxAward,
                   &ExpeditionController::claim);
  addEventListener(Events::Expedition_Controller_ExpeditionProxy_ChangePos,
                   &ExpeditionController::move);
  addEventListener(Events::Expedition_Controller_ExpeditionProxy_StarAgain,
                   &ExpeditionController::startAgain);
  keepsCurrent(map_, &ExpeditionController::enter);
}

void ExpeditionController::enter() {
  sendReq(Requests::ExpeditionProxy_enterExpedition, {}, [this](bool succeeded) {
    if (!succeeded) return;
    map_.Show();
    map_.update();
  });
}

void ExpeditionController::showEnemy(const ShowCamp& camp) {
  enemy_.Show();
  sendReq(Requests::ExpeditionProxy_getMonsterEmbattle, camp,
          enemy_.getPanel()->bind([this, camp](const std::optional<MonsterEmbattleRecord>& enemy) {
            if (enemy) enemy_.update(camp.exId, *enemy);
          }),
          {.onEnd = enemy_.getPanel()->bind([this](Outcome how) {
            if (how == Outcome::lost) enemy_.Close();  // the map lies below, and he taps again
          })});
}

void ExpeditionController::claim(const ShowCamp& camp) {
  sendReq(Requests::ExpeditionProxy_getGift, camp, [this](bool succeeded) {
    if (!succeeded) return;
    Tips("领取成功");
    if (map_.isShow()) map_.update();
  });
}

void ExpeditionController::move(const MoveInExpedition& move) {
  sendReq(Requests::ExpeditionProxy_changePos, move, [this, move](bool succeeded) {
    if (!succeeded) return;
    DataManager::updateExpeditionHeroData(move.hero, move.place);
    if (move.other) DataManager::updateExpeditionHeroData(*move.other, move.otherPlace.value_or(0));
    if (team_.isShow()) team_.moved(move);
  });
}

void ExpeditionController::startAgain() {
  sendReq(Requests::ExpeditionProxy_startAgain, {},
          [this](int code) {
            if (code == DATA_SUCC) enter();
            if (code == ExpeditionReset::noneLeft) Tips("刷新次数不足");
            if (code == ExpeditionReset::tooFewIngots) Tips("元宝不足");
          },
          {.onEnd = [this](Outcome) {
            if (map_.isShow()) map_.removeCover();
          }});
}

}  // namespace client
