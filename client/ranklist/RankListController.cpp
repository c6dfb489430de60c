#include "client/ranklist/RankListController.h"

#include "client/events/RankListRequests.h"

namespace client {

void RankListController::initListeners() {
  addEventListener(Events::RankList_Controller_RankListView_Show, &RankListController::show);
  addEventListener(Events::RankList_Controller_RankListView_GetRankList, &RankListController::load);
  keepsCurrent(boards_, &RankListController::loadAgain);
}

void RankListController::show(const ShowRanking& ask) {
  boards_.Show();
  load(ask);
}

// A board that does not come leaves the one that shows.
void RankListController::load(const ShowRanking& ask) {
  asked_ = ask;
  sendReq(Requests::RankListProxy_getRanks, ask, [this, ask](bool succeeded) {
    if (succeeded && boards_.isShow()) boards_.update(ask.type);
  });
}

}  // namespace client
