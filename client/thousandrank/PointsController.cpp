#include "client/thousandrank/PointsController.h"

#include "client/components/Toast.h"
#include "client/events/CommonTeamEvents.h"
#include "client/store/PlayerState.h"

namespace client {

void PointsController::initListeners() {
  addEventListener(Events::ThousandRank_Controller_ThousandRankView_Show, &PointsController::show);
  addEventListener(Events::ThousandRank_Controller_GetAwardView_Show, &PointsController::showPacks);
  opens(Events::ThousandRank_Controller_AwardInfo_Show, contents_);
  opens(Events::ThousandRank_Controller_ExchangeAwardView_Show, shop_);
  opens(Events::ThousandRank_Controller_ThousandRuleView_Show, rules_);
  addEventListener(Events::ThousandRank_Controller_ThousandTeamView_Show,
                   &PointsController::showTeam);
  addEventListener(Events::ThousandRank_Controller_ThousandTeamView_changePos,
                   &PointsController::move);
  addEventListener(Events::ThousandRank_Controller_ThousandRankProxy_getAward,
                   &PointsController::claim);
  addEventListener(Events::ThousandRank_Controller_ThousandRankProxy_searchRival,
                   &PointsController::search);
  addEventListener(Events::ThousandRank_Controller_ThousandRankProxy_outRival,
                   &PointsController::leaveQueue);
  refreshes(Events::ThousandRank_Controller_ExchangeAwardView_refreshHonour, shop_,
            &TokenShopView::showTokens);
  refreshes(Events::ThousandRank_Controller_ThousandRankView_message, mode_,
            &PointsView::remindMessage);
  addEventListener(Events::ThousandRank_Controller_ThousandRankView_backEnabled,
                   &PointsController::takeFight);
  keepsCurrent(mode_, &PointsController::enterAgain);
  keepsCurrent(packs_, &PointsController::showPacks);
}

void PointsController::show(const ShowPointsMode& ask) {
  mode_.Show();
  mode_.enter(ask.index);
}

void PointsController::enterAgain() { mode_.enter(1); }

void PointsController::search(const ShowPointsMode& ask) {
  const auto end = [this](bool queued) {
    if (mode_.isShow()) mode_.endSearch(queued);
  };
  sendReq(Requests::ThousandRankProxy_searchRival, {},
          [this, end, ask](int code) {
            if (code == PointsCode::queuedAlready) Tips("已在匹配队列中");
            end(code == DATA_SUCC || code == PointsCode::queuedAlready);
            if (code == DATA_SUCC && mode_.isShow()) mode_.enter(ask.index);
          },
          {.waitText = "匹配对手中，请稍后", .onEnd = [end](Outcome how) {
             if (how != Outcome::answered) end(false);
           }});
}

void PointsController::leaveQueue() {
  sendReq(Requests::ThousandRankProxy_outTheRival, {}, [](int code) {
    if (code == DATA_SUCC) Tips("您已经退出千人斩匹配");
  });
}

// Whoever is elsewhere by now stays there.
void PointsController::takeFight() {
  if (!mode_.isShow()) return;
  mode_.lock();
  mode_.enter(1, {.waits = false});
}

void PointsController::showPacks() {
  packs_.Show();
  sendReq(Requests::ThousandRankProxy_enterGetAward, {}, [this](int code) {
    if (code == DATA_SUCC && packs_.isShow()) packs_.update();
  });
}

void PointsController::claim(const ClaimPack& pack) {
  sendReq(Requests::ThousandRankProxy_getAward, pack, [this, id = pack.id](bool claimed) {
    if (!claimed) return;
    Tips("领取成功");
    DataManager::deleteThousandAward(id);
    if (packs_.isShow()) packs_.update();
    if (DataManager::getThousandAwardList().empty() && mode_.isShow()) mode_.enter(1);
  });
}

void PointsController::showTeam() {
  sendReq(Requests::ThousandRankProxy_getThousandTeamData, {}, [](bool) {
    dispatchEvent(Events::CommonTeam_Controller_CommonTeamView_Show,
                  {.teamType = TeamType::pointsMode});
  });
}

// The line-up shows what the store holds, also when the server has refused.
void PointsController::move(const MoveInTeam& move) {
  const auto redraw = [move] {
    dispatchEvent(Events::CommonTeam_Controller_CommonTeamView_changePos, move);
  };
  sendReq(Requests::ThousandRankProxy_changePos, move,
          [move](bool moved) {
            if (!moved) return;
            Tips("换阵成功");
            DataManager::changeThousandTeamPos(move.hero, move.to);
            if (move.other) DataManager::changeThousandTeamPos(*move.other, move.from);
          },
          {.onEnd = [redraw](Outcome) { redraw(); }});
}

}  // namespace client
