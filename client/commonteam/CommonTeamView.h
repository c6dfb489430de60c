#pragma once

#include "client/components/FormationPlaces.h"
#include "client/events/CommonTeamEvents.h"
#include "client/layer/View.h"

namespace client {

// A line-up that one module keeps beside the formation: the six places, and all who stand outside.
// Each move goes to the server at once and shows when it has agreed.
class CommonTeamView : public View {
 public:
  CommonTeamView();
  void update(const ShowTeam& ask);
  void refresh();  // from the store

 protected:
  void initUI() override;

 private:
  void choose(int place);
  void showReserve();
  void takeOff();
  void place(const HeroRecord& hero);
  void move(int from, int to);

  TeamType type_ = TeamType::pointsMode;
  int chosen_ = 1;  // stays for the next time
  std::shared_ptr<FormationPlaces> places_;
};

}  // namespace client
