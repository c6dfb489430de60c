#pragma once

#include "client/activities/EventRows.h"
#include "client/components/CountdownLabel.h"
#include "client/layer/View.h"

namespace client {

// What is going on: a tab for each event, its words and the time that it lasts, and what it pays.
class ActivitiesView : public View {
 public:
  ActivitiesView();
  void update();
  void reload();    // the chosen event once more; when others are on now, the first of them
  void showRows();  // as the store has them

 protected:
  void initUI() override;
  void dispose() override;

 private:
  void addTabs();
  void choose(int event);
  void countDown(std::int64_t end);
  std::vector<EventRow> rows();

  std::vector<int> events_;  // that have a tab
  int event_ = 0;            // the chosen one; 0 when none is on
  CountdownLabel left_;
  PrizeDraws draws_;
};

}  // namespace client
