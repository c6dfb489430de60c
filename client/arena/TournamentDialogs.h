#pragma once

#include <vector>

#include "client/layer/View.h"
#include "client/store/Fights.h"
#include "client/store/Tournament.h"

namespace client {

// The player's own fights in tournaments.
class TournamentHistoryView : public View {
 public:
  TournamentHistoryView();
  void update(const std::vector<ContestHistoryRecord>& fights);

 protected:
  void initUI() override;
};

// Two pages: the rules, and what each place is worth.
class TournamentHelpView : public View {
 public:
  TournamentHelpView();
  void update();

 protected:
  void initUI() override;

 private:
  void showPage(int page);
};

// Who has won a fight of the tournament. A touch closes it together with the fight.
class TournamentResultView : public View {
 public:
  TournamentResultView();
  void update(const FightResultRecord& fight);
};

}  // namespace client
