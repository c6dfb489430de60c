#pragma once

#include "client/events/ThousandRankEvents.h"

namespace client {

// Line-ups that single modes keep beside the formation.
enum class TeamType { pointsMode = 3 };
struct ShowTeam {
  TeamType teamType = TeamType::pointsMode;
};

namespace Events {
inline constexpr Event<ShowTeam> CommonTeam_Controller_CommonTeamView_Show{
    "CommonTeam_Controller_CommonTeamView_Show"};
// The server has agreed to the move.
inline constexpr Event<MoveInTeam> CommonTeam_Controller_CommonTeamView_changePos{
    "CommonTeam_Controller_CommonTeamView_changePos"};
}  // namespace Events

}  // namespace client
