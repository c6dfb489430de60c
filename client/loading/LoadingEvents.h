#pragma once

#include "client/core/Event.h"

namespace client {

struct LoadingProgress {
  int percent = 0;
};

namespace Events {
inline constexpr Event<> Loading_Controller_LoadingView_Show{"Loading_Controller_LoadingView_Show"};
inline constexpr Event<> Loading_Controller_LoadingView_HideLoading{
    "Loading_Controller_LoadingView_HideLoading"};
inline constexpr Event<> Loading_Controller_LoadingView_Continue{
    "Loading_Controller_LoadingView_Continue"};
// At 90 % the bar waits for the player's data, at 100 % it is done.
inline constexpr Event<LoadingProgress> Loading_View_Progress{"Loading_View_Progress"};
}  // namespace Events

}  // namespace client
