#pragma once

#include "client/components/FormationPlaces.h"
#include "client/events/ExpeditionEvents.h"
#include "client/layer/View.h"

namespace client {

class ScrollItem;

// The expedition's own line-up, set before each fight. Wounds are seen on everybody; the fallen
// stay behind.
class ExpeditionTeamView : public View {
 public:
  ExpeditionTeamView();

  void update(const ShowExpeditionTeam& against);
  void moved(const MoveInExpedition& move);  // the server has agreed

 protected:
  void initUI() override;

 private:
  void showTeam();
  void showOthers();
  void showOther(ScrollItem& cell, const HeroRecord& hero);
  void choose(int place);
  void place(const HeroRecord& hero);
  void takeOff();
  void drag(int from, int to);
  void challenge();

  ShowExpeditionTeam against_;
  std::shared_ptr<FormationPlaces> places_;
  int chosen_ = 1;
};

}  // namespace client
