#pragma once

#include "client/arena/TournamentDialogs.h"
#include "client/arena/TournamentView.h"
#include "client/events/ArenaRequests.h"
#include "client/events/Controller.h"

namespace client {

class TournamentController : public Controller {
 public:
  void initListeners() override;

 private:
  void show();
  void signUp();
  void endCoolDown();
  void bet(const int& place);
  void watch(const TournamentReport& fight);
  void showResult(const FightResultRecord& fight);
  void showHistory();
  void showPlayer(const std::string& name);

  template <class Ask>
  void change(const Request<Ask, bool>& request, const Ask& ask = {});

  TournamentView tournament_;
  TournamentHistoryView history_;
  TournamentHelpView help_;
  TournamentResultView result_;
};

}  // namespace client
