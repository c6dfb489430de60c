#pragma once

#include "client/events/Controller.h"
#include "client/ranklist/RankListView.h"

namespace client {

class RankListController : public Controller {
 public:
  void initListeners() override;

 private:
  void show(const ShowRanking& ask);
  void load(const ShowRanking& ask);
  void loadAgain() { load(ShowRanking(asked_)); }

  RankListView boards_;
  ShowRanking asked_;
};

}  // namespace client
