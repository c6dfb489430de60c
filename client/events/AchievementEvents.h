#pragma once

#include "client/events/Event.h"

namespace client {

struct TaskRecord;

struct ClaimAchievement {
  int id = 0;
};

namespace Events {
inline constexpr Event<TaskRecord> Achievement_Controller_FinishAchieve_Show{
    "Achievement_Controller_FinishAchieve_Show"};
inline constexpr Event<> Achievement_Controller_AchievementView_Show{
    "Achievement_Controller_AchievementView_Show"};
inline constexpr Event<ClaimAchievement> Achievement_Controller_AchievementProxy_Recieve{
    "Achievement_Controller_AchievementProxy_Recieve"};
// Loads the list without opening anything.
inline constexpr Event<> Achievement_Controller_AchievementView_Get{
    "Achievement_Controller_AchievementView_Get"};
}  // namespace Events

}  // namespace client
