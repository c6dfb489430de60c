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

namespace Events {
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
