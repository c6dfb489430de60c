#pragma once

#include <string>

#include "client/events/Event.h"

// The daily tournament. The name "Arena" is its module's alone: the duel arena is "PKRank".
namespace client {

struct FightResultRecord;

inline constexpr int contestPlaces = 32;
inline constexpr int contestRestPrice = 20;  // in ingots: whoever has lost need not rest

// A fight to be watched again.
struct TournamentReport {
  std::string attacker, defender;  // nobody: the player's latest
};

namespace Events {
inline constexpr Event<> Arena_Controller_ArenaView_Show{"Arena_Controller_ArenaView_Show"};
// The store has a new status, or a message for the player.
inline constexpr Event<> Arena_Controller_ArenaView_Update{"Arena_Controller_ArenaView_Update"};
inline constexpr Event<> Arena_Controller_ArenaView_AddArenaTips{
    "Arena_Controller_ArenaView_AddArenaTips"};
inline constexpr Event<> Arena_Controller_ArenaProxy_Reg{"Arena_Controller_ArenaProxy_Reg"};
inline constexpr Event<> Arena_Controller_ArenaProxy_EndCoolTime{
    "Arena_Controller_ArenaProxy_EndCoolTime"};
// On one of the finalists, by the number of his place.
inline constexpr Event<int> Arena_Controller_ArenaProxy_Bet{"Arena_Controller_ArenaProxy_Bet"};
inline constexpr Event<TournamentReport> Arena_Controller_ArenaProxy_GetReport{
    "Arena_Controller_ArenaProxy_GetReport"};
inline constexpr Event<> Arena_Controller_HelpView_Show{"Arena_Controller_HelpView_Show"};
inline constexpr Event<> Arena_Controller_HistoryListView_Show{
    "Arena_Controller_HistoryListView_Show"};
// The line-up of the player of that name.
inline constexpr Event<std::string> Arena_Controller_PlayerEmbattleView_Show{
    "Arena_Controller_PlayerEmbattleView_Show"};
// How a fight of the tournament has ended. Whoever tells it closes the fight.
inline constexpr Event<FightResultRecord> Arena_Controller_ArenaResultView_Show{
    "Arena_Controller_ArenaResultView_Show"};
}  // namespace Events

}  // namespace client
