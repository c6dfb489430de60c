#pragma once

#include "client/events/Event.h"

namespace client {

struct ClaimTask {
  int task = 0;
};

// Twice a day there is something to eat, for two hours each.
enum class Meal { none = 0, noon = 1, evening = 2 };

namespace Events {
inline constexpr Event<> Everydaytask_Controller_EverydaytaskView_Show{
    "Everydaytask_Controller_EverydaytaskView_Show"};
inline constexpr Event<ClaimTask> Everydaytask_Controller_EverydaytaskView_GetAwardList{
    "Everydaytask_Controller_EverydaytaskView_GetAwardList"};
inline constexpr Event<Meal> Everydaytask_Controller_EverydaytaskView_getPower{
    "Everydaytask_Controller_EverydaytaskView_getPower"};
inline constexpr Event<> Everydaytask_Controller_EverydaytaskView_getTaskList{
    "Everydaytask_Controller_EverydaytaskView_getTaskList"};
}  // namespace Events

}  // namespace client
