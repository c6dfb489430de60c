#pragma once

#include "client/events/Event.h"
#include "client/tables/Ids.h"

namespace client {

namespace Events {
inline constexpr Event<> Stonefusion_Controller_StonefusionView_Show{
    "Stonefusion_Controller_StonefusionView_Show"};
inline constexpr Event<> Stonefusion_Controller_FusionPopupView_Show{
    "Stonefusion_Controller_FusionPopupView_Show"};
// The gem of which four are to be fused.
inline constexpr Event<GemId> Stonefusion_Controller_FusionView_addStone{
    "Stonefusion_Controller_FusionView_addStone"};
inline constexpr Event<GemId> Stonefusion_Controller_FusionProxy_upgrade{
    "Stonefusion_Controller_FusionProxy_upgrade"};
}  // namespace Events

}  // namespace client
