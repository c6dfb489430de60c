#pragma once

#include "client/events/Event.h"
#include "client/tables/Ids.h"

namespace client {

namespace Events {
// Where a hero or a piece can be had.
inline constexpr Event<ItemRef> InfoHepler_Controller_InfoHeplerView_Show{
    "InfoHepler_Controller_InfoHeplerView_Show"};
}  // namespace Events

}  // namespace client
