#pragma once

#include "client/events/Event.h"

namespace client {

namespace Events {
inline constexpr Event<> Recharge_Controller_RechargeView_Show{
    "Recharge_Controller_RechargeView_Show"};
}  // namespace Events

}  // namespace client
