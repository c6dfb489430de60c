#pragma once

#include "client/events/Event.h"
#include "client/store/Leaderboards.h"

namespace client {

struct ShowRanking {
  RankType type = RankType::level;
};

namespace Events {
inline constexpr Event<ShowRanking> RankList_Controller_RankListView_Show{
    "RankList_Controller_RankListView_Show"};
inline constexpr Event<ShowRanking> RankList_Controller_RankListView_GetRankList{
    "RankList_Controller_RankListView_GetRankList"};
}  // namespace Events

}  // namespace client
