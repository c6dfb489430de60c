#pragma once

#include "client/events/Event.h"

namespace client {

struct ServerMessage;

namespace Events {
// The number of a tutorial step; the tutorial decides whether it plays.
inline constexpr Event<int> Guide_Controller_ConditionGuide_Show{
    "Guide_Controller_ConditionGuide_Show"};
// The story before a new player's first steps, with the answer to his login; it ends in the choice
// of a name.
inline constexpr Event<ServerMessage> Guide_Controller_OpeningaAnimationView_Show{
    "Guide_Controller_OpeningaAnimationView_Show"};
}  // namespace Events

}  // namespace client
