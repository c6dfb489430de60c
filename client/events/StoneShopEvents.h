#pragma once

#include "client/events/Event.h"

namespace client {

namespace Events {
inline constexpr Event<> StoneShop_Controller_StoneShopView_Show{
    "StoneShop_Controller_StoneShopView_Show"};
}  // namespace Events

}  // namespace client
