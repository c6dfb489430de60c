#pragma once

#include "client/events/Event.h"

namespace client {

namespace Events {
inline constexpr Event<> Vip_Controller_VipView_Show{"Vip_Controller_VipView_Show"};
inline constexpr Event<> Vip_Controller_VipView_GetGift{"Vip_Controller_VipView_GetGift"};
}  // namespace Events

}  // namespace client
