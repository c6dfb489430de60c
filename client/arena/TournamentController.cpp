#include "client/arena/TournamentController.h"

#include "client/components/Toast.h"
#include "client/events/PkEvents.h"
#include "client/layer/TellResult.h"

namespace client {

void TournamentController::initListeners() {
  addEventListener(Events::Arena_Controller_ArenaView_Show, &TournamentController::show);
  refreshes(Events::Arena_Controller_ArenaView_Update, tournament_);
  refreshes(Events::Arena_Controller_ArenaView_AddArenaTips, tournament_,
            &TournamentView::showMessage);
  addEventListener(Events::Arena_Controller_ArenaProxy_Reg, &TournamentController::signUp);
  addEventListener(Events::Arena_Controller_ArenaProxy_EndCoolTime,
                   &TournamentController::endCoolDown);
  addEventListener(Events::Arena_Controller_ArenaProxy_Bet, &TournamentController::bet);
  addEventListener(Events::Arena_Controller_ArenaProxy_GetReport, &TournamentController::watch);
  addEventListener(Events::Arena_Controller_HistoryListView_Show,
                   &TournamentController::showHistory);
  addEventListener(Events::Arena_Controller_PlayerEmbattleView_Show,
                   &TournamentController::showPlayer);
  opens(Events::Arena_Controller_HelpView_Show, help_);
  addEventListener(Events::Arena_Controller_ArenaResultView_Show,
                   &TournamentController::showResult);
  keepsCurrent(tournament_, &TournamentController::show);
  keepsCurrent(history_, &TournamentController::showHistory);
}

// It shows what is known; the server answers with a status.
void TournamentController::show() {
  tournament_.Show();
  tournament_.update();
  tournament_.showMessage();
  sendReq(Requests::ArenaProxy_enter);
}

// The control that asked for it waits for the next status. When none will come, it is given back.
template <class Ask>
void TournamentController::change(const Request<Ask, bool>& request, const Ask& ask) {
  const auto giveBack = [this] {
    if (tournament_.isShow()) tournament_.update();
  };
  sendReq(request, ask,
          [giveBack](bool done) {
            if (!done) giveBack();
          },
          {.onEnd = [giveBack](Outcome how) {
            if (how != Outcome::answered) giveBack();
          }});
}

void TournamentController::signUp() { change(Requests::ArenaProxy_reg); }
void TournamentController::endCoolDown() { change(Requests::ArenaProxy_endCoolTime); }
void TournamentController::bet(const int& place) {
  change(Requests::ArenaProxy_bet, BetOnFinalist{place});
}

void TournamentController::watch(const TournamentReport& fight) {
  sendReq(Requests::ArenaProxy_getReport, fight);
}

void TournamentController::showResult(const FightResultRecord& fight) {
  tellResult(fight, result_, result_);
}

void TournamentController::showHistory() {
  history_.Show();
  sendReq(Requests::ArenaProxy_getHistorys, {},
          [this](const std::vector<ContestHistoryRecord>& fights) {
            if (history_.isShow()) history_.update(fights);
          });
}

void TournamentController::showPlayer(const std::string& name) {
  sendReq(Requests::ArenaProxy_userDetail, name, [](const std::optional<PlayerDetailRecord>& him) {
    if (him) dispatchEvent(Events::Pk_Controller_PlayerEmbattleView_SearchShow, {.data = *him});
  });
}

}  // namespace client
