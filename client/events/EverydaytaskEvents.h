#pragma once

#include "client/events/Event.h"

namespace client {

namespace Events {
inline constexpr Event<> Everydaytask_Controller_EverydaytaskView_Show{
    "Everydaytask_Controller_EverydaytaskView_Show"};
}  // namespace Events

}  // namespace client
