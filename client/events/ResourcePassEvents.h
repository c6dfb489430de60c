#pragma once

#include "client/events/Event.h"

namespace client::Events {
inline constexpr Event<> ResourcePass_Controller_ResourcePassView_Show{
    "ResourcePass_Controller_ResourcePassView_Show"};
// A stage of the map has been won.
inline constexpr Event<> ResourcePass_Controller_PassMapView_FreshPassMap{
    "ResourcePass_Controller_PassMapView_FreshPassMap"};
}  // namespace client::Events
