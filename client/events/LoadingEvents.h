#pragma once

#include <functional>

#include "client/events/Event.h"

namespace client {

struct LoadingProgress {
  int percent = 0;
};

// The fight behind the doors can be seen.
struct OpenDoors {
  std::function<void()> opened;  // comes at once when none are closed
};

namespace Events {
inline constexpr Event<> Loading_Controller_LoadingView_Show{"Loading_Controller_LoadingView_Show"};
inline constexpr Event<> Loading_Controller_LoadingView_HideLoading{
    "Loading_Controller_LoadingView_HideLoading"};
inline constexpr Event<> Loading_Controller_LoadingView_Continue{
    "Loading_Controller_LoadingView_Continue"};
// The doors that close before a fight, and open on it once it is ready.
inline constexpr Event<> Loading_Controller_WaitView_Show{"Loading_Controller_WaitView_Show"};
inline constexpr Event<OpenDoors> Loading_Controller_WaitView_Close{
    "Loading_Controller_WaitView_Close"};
// At 90 % the bar waits for the player's data, at 100 % it is done.
inline constexpr Event<LoadingProgress> Loading_View_Progress{"Loading_View_Progress"};
}  // namespace Events

}  // namespace client
