#pragma once

#include "client/events/Event.h"

namespace client {

namespace Events {
inline constexpr Event<> Activities_Controller_ActivitiesView_Show{
    "Activities_Controller_ActivitiesView_Show"};
}  // namespace Events

}  // namespace client
