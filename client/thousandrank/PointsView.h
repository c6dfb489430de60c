#pragma once

#include "client/core/Patience.h"
#include "client/events/Request.h"
#include "client/layer/View.h"
#include "client/thousandrank/PointsCountdown.h"

namespace client {

class ScrollItem;

// The points mode: what the player's fights have come to, three rankings, and the search for the
// next opponent. It enters again by itself when vigour comes back or a round ends.
class PointsView : public View {
 public:
  PointsView();

  // Asks the server how things stand, and shows the ranking of that number.
  void enter(int ranking, RequestOptions options = {});
  void endSearch(bool queued);  // the server has answered, or will not
  void lock();                  // a fight has come: nobody leaves until the next answer
  void remindMessage();

 protected:
  void initUI() override;

 private:
  bool isQueued() const;
  void entered(int code, int ranking);
  void update(int ranking);
  void showStanding();
  void showMultiplier();
  void showRewardHint();
  void showRanking(int number);
  void search();
  void showWeekRanking();
  void tick();
  void showTimeLeft();

  ThousandInfoRecord info_;
  bool open_ = false;
  bool searches_ = false;  // asked for, and not refused
  PointsCountdown countdown_;
  int dots_ = 0;
  int ranking_ = 1;
  Patience patience_;
};

}  // namespace client
