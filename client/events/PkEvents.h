#pragma once

#include "client/events/FriendsEvents.h"
#include "client/store/PlayerDetail.h"

namespace client {

struct FightResultRecord;

// Another player's line-up, and which buttons of friendship stand below it.
struct ShowPlayer {
  PlayerDetailRecord data;
  SearchUser::Buttons kind = SearchUser::Buttons::none;
  std::string heroName;
};

struct ShowPlayerById {
  WireId id;
};

inline constexpr int prestigeOfLoss = 5;  // on the ladder

struct BuyChallenge {
  static constexpr int noneLeft = 2005;  // a code

  std::int64_t cost = 0;  // in ingots, as it was shown
};

namespace Events {
inline constexpr Event<> Pk_Controller_PkView_Show{"Pk_Controller_PkView_Show"};
inline constexpr Event<> Pk_Controller_ExchangeView_Show{"Pk_Controller_ExchangeView_Show"};
inline constexpr Event<> Pk_Controller_RankView_Show{"Pk_Controller_RankView_Show"};
inline constexpr Event<> Pk_Controller_RewardListView_Show{"Pk_Controller_RewardListView_Show"};
inline constexpr Event<> Pk_Controller_Refresh_Update{"Pk_Controller_Refresh_Update"};
inline constexpr Event<> Pk_Controller_Proxy_PkBuyChanceView_Show{
    "Pk_Controller_Proxy_PkBuyChanceView_Show"};
inline constexpr Event<BuyChallenge> Pk_Controller_Proxy_PkBuyChanceView_BuyChance{
    "Pk_Controller_Proxy_PkBuyChanceView_BuyChance"};
inline constexpr Event<ShowPlayerById> Pk_Controller_PlayerEmbattleView_Show{
    "Pk_Controller_PlayerEmbattleView_Show"};
// How a fight on the ladder has ended. Whoever tells it closes the fight.
inline constexpr Event<FightResultRecord> Pk_Controller_PkResultView_Show{
    "Pk_Controller_PkResultView_Show"};
// The best rank ever held there, and its award.
inline constexpr Event<> Pk_Controller_HistroyResultView_Show{
    "Pk_Controller_HistroyResultView_Show"};
inline constexpr Event<ShowPlayer> Pk_Controller_PlayerEmbattleView_SearchShow{
    "Pk_Controller_PlayerEmbattleView_SearchShow"};
inline constexpr Event<> Pk_Controller_PlayerEmbattleView_Close{
    "Pk_Controller_PlayerEmbattleView_Close"};
}  // namespace Events

}  // namespace client
