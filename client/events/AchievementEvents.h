#pragma once

#include "client/events/Event.h"

namespace client {

namespace Events {
inline constexpr Event<> Achievement_Controller_AchievementView_Show{
    "Achievement_Controller_AchievementView_Show"};
}  // namespace Events

}  // namespace client
