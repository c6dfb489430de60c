#pragma once

#include "client/events/Event.h"
#include "client/tables/Ids.h"

namespace client {

// Four gems of a kind become one of its next level, or one of them is lost. Charms guard them.
struct FuseGems {
  static constexpr int count = 4;

  GemId gem;
  bool addsCharms = false;  // the player lets the screen add them each time
  bool guarded = false;
};

namespace Events {
inline constexpr Event<> Stonefusion_Controller_StonefusionView_Show{
    "Stonefusion_Controller_StonefusionView_Show"};
inline constexpr Event<> Stonefusion_Controller_FusionPopupView_Show{
    "Stonefusion_Controller_FusionPopupView_Show"};
inline constexpr Event<GemId> Stonefusion_Controller_FusionView_addStone{
    "Stonefusion_Controller_FusionView_addStone"};
inline constexpr Event<FuseGems> Stonefusion_Controller_FusionProxy_upgrade{
    "Stonefusion_Controller_FusionProxy_upgrade"};
}  // namespace Events

}  // namespace client
