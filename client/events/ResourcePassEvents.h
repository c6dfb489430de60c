#pragma once

#include "client/events/Event.h"

namespace client {

// The stages of a dungeon of resources.
struct ResourceStages {
  int index = 0;
  int dif = 0;
};

namespace Events {
inline constexpr Event<> ResourcePass_Controller_ResourcePassView_Show{
    "ResourcePass_Controller_ResourcePassView_Show"};
inline constexpr Event<ResourceStages> ResourcePass_Controller_PassMapView_Show{
    "ResourcePass_Controller_PassMapView_Show"};
// A stage of the map has been won.
inline constexpr Event<> ResourcePass_Controller_PassMapView_FreshPassMap{
    "ResourcePass_Controller_PassMapView_FreshPassMap"};
}  // namespace Events

}  // namespace client
