#pragma once

#include "client/events/Event.h"

namespace client {

namespace Events {
inline constexpr Event<> UserHelper_Controller_UserHelperView_Show{
    "UserHelper_Controller_UserHelperView_Show"};
}  // namespace Events

}  // namespace client
