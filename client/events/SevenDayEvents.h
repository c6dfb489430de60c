#pragma once

#include "client/events/Event.h"

namespace client {

struct ClaimDay {
  int day = 0;  // from 1
};

namespace Events {
inline constexpr Event<> SevenDay_Controller_SevenDayView_Show{
    "SevenDay_Controller_SevenDayView_Show"};
inline constexpr Event<> SevenDay_Controller_SevenDayView_Close{
    "SevenDay_Controller_SevenDayView_Close"};
inline constexpr Event<ClaimDay> SevenDay_Controller_SevenDayProxy_Recieve{
    "SevenDay_Controller_SevenDayProxy_Recieve"};
}  // namespace Events

}  // namespace client
