#pragma once

#include "client/events/Event.h"

namespace client {

struct TaskRecord;

namespace Events {
inline constexpr Event<TaskRecord> Achievement_Controller_FinishAchieve_Show{
    "Achievement_Controller_FinishAchieve_Show"};
inline constexpr Event<> Achievement_Controller_AchievementView_Show{
    "Achievement_Controller_AchievementView_Show"};
}  // namespace Events

}  // namespace client
