#pragma once

#include "client/events/Event.h"

namespace client {

namespace Events {
inline constexpr Event<> SevenDay_Controller_SevenDayView_Show{
    "SevenDay_Controller_SevenDayView_Show"};
}  // namespace Events

}  // namespace client
