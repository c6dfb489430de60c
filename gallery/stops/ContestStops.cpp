/*
 * Registers the stops for the PvP, ladder and ranking screens in a single insertion at the end of
 * the tour's list. Most openers just dispatch an event; the history result also fills the shared
 * DataManager first.
 */
#include "client/events/PkEvents.h"
#include "client/events/PvpEvents.h"
#include "client/events/RankListEvents.h"
#include "client/store/PlayerState.h"
#include "gallery/Stops.h"

namespace gallery {

using namespace client;  // NOLINT(google-build-using-namespace): walks through the client

void ContestStops(Stops& tour) {
  // Both outcomes carry the same 12 prestige, so the won and the lost record differ in nothing but
  // the result.
  const auto fight = [](FightOutcome how) {
    return FightResultRecord{
        .dropList = Drop{.prestige = 12}, .type = FightKind::pkFight, .result = how};
  };
  // The fifth field names what is tapped after opening. PlayerEmbattleView has no event of its own
  // here: it is reached through "cell 1" of the ladder or a button in "cell 2" of the hero
  // ranking.
  tour.inTown.insert(
      tour.inTown.end(),
      {{"PvpView", ViewType::panel, open(Events::Pvp_Controller_PvpView_Show)},
       {"PkView", ViewType::panel, open(Events::Pk_Controller_PkView_Show)},
       {"PlayerEmbattleView",
        ViewType::dialog,
        open(Events::Pk_Controller_PkView_Show),
        "",
        {"cell 1"}},
       {"PlayerEmbattleView",
        ViewType::dialog,
        open(Events::RankList_Controller_RankListView_Show, ShowRanking{RankType::hero}),
        "player_of_a_board",
        {"cell 2/who_btn"}},
       {"RankView", ViewType::dialog, open(Events::Pk_Controller_RankView_Show)},
       {"PkRewardListView", ViewType::dialog, open(Events::Pk_Controller_RewardListView_Show)},
       {"PkBuyChanceView", ViewType::dialog,
        open(Events::Pk_Controller_Proxy_PkBuyChanceView_Show)},
       {"PkResultWinView", ViewType::dialog,
        open(Events::Pk_Controller_PkResultView_Show, fight(FightOutcome::attackerWon))},
       {"PkResultFailedView", ViewType::dialog,
        open(Events::Pk_Controller_PkResultView_Show, fight(FightOutcome::defenderWon))},
       {"PkHistoryResultView", ViewType::dialog,
        [] {
          // These three saves come before the dispatch, so the view finds them; 95 against an
          // earlier rank of 120 makes a climb of 25 places.
          DataManager::saveUserPkInfo({{"rk", 95}, {"fr", 95}});
          DataManager::saveUserPKPreRank(120);
          DataManager::savePkGoldAward(125);
          dispatchEvent(Events::Pk_Controller_HistroyResultView_Show);
        }},
       {"RankListView", ViewType::dialog, open(Events::RankList_Controller_RankListView_Show)}});
}

}  // namespace gallery
