#pragma once

#include <string>
#include <vector>

#include "client/events/Event.h"
#include "client/store/Items.h"

namespace client {

struct FightResultRecord;

struct ConfirmDuel {
  int index = 1;  // of the opponents on offer
};
struct BuyDuels {
  int num = 1;
  std::int64_t cost = 0;  // in ingots, as it was shown
};
// One of the gifts that streaks and victories bring.
struct ClaimDuelGift {
  std::vector<ItemRef> giftList;
  int winCount = 0;  // the goal
};

namespace Events {
inline constexpr Event<> PKRank_Controller_PKRankView_Show{"PKRank_Controller_PKRankView_Show"};
// How a duel or a fight of the expedition has ended. Whoever tells it closes the fight.
inline constexpr Event<FightResultRecord> PKRank_Controller_PKRankFightResult_Show{
    "PKRank_Controller_PKRankFightResult_Show"};
inline constexpr Event<ConfirmDuel> PKRank_Controller_PKRankSureView_Show{
    "PKRank_Controller_PKRankSureView_Show"};
inline constexpr Event<> PKRank_Controller_PKRankProxy_refresh{
    "PKRank_Controller_PKRankProxy_refresh"};
inline constexpr Event<> PKRank_Controller_PKRankBuyTimeView_Show{
    "PKRank_Controller_PKRankBuyTimeView_Show"};
inline constexpr Event<BuyDuels> PKRank_Controller_PKRankBuyTimeView_BuyTime{
    "PKRank_Controller_PKRankBuyTimeView_BuyTime"};
inline constexpr Event<> PKRank_Controller_PKRankAwardView_Show{
    "PKRank_Controller_PKRankAwardView_Show"};
inline constexpr Event<ClaimDuelGift> PKRank_Controller_PKRankAwardShowView_Show{
    "PKRank_Controller_PKRankAwardShowView_Show"};
inline constexpr Event<> PKRank_Controller_PKRankView_RefreshData{
    "PKRank_Controller_PKRankView_RefreshData"};
inline constexpr Event<> PKRank_Controller_PKRankHistoryView_Show{
    "PKRank_Controller_PKRankHistoryView_Show"};
inline constexpr Event<> PKRank_Controller_PKRankRankingView_Show{
    "PKRank_Controller_PKRankRankingView_Show"};
}  // namespace Events

}  // namespace client
