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
  void reload();    // the chosen event once more
  void showRows();  // as the store has them

 protected:
  void initUI() override;
  void dispose() override;

 private:
  void addTabs();
  void choose(int event);
  void showTexts(const SystemActivityRecord& event);
  void countDown(std::int64_t end);
  std::vector<EventRow> rows();

  int event_ = 0;  // the chosen one; 0 when none is on
  CountdownLabel left_;
  PrizeDraws draws_;
};

}  // namespace client
