#pragma once

#include "client/events/StonefusionEvents.h"

// The fusion with charms.
namespace client::Events {

inline constexpr Event<> Fusion_Controller_FusionView_Show{"Fusion_Controller_FusionView_Show"};
inline constexpr Event<> Fusion_Controller_FusionPopupView_Show{
    "Fusion_Controller_FusionPopupView_Show"};
inline constexpr Event<GemId> Fusion_Controller_FusionView_addStone{
    "Fusion_Controller_FusionView_addStone"};
inline constexpr Event<FuseGems> Fusion_Controller_FusionProxy_upgrade{
    "Fusion_Controller_FusionProxy_upgrade"};

}  // namespace client::Events
