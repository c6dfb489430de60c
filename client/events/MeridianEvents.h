#pragma once

#include "client/events/Event.h"
#include "client/store/Record.h"

namespace client {

namespace Events {
inline constexpr Event<> Meridian_Controller_MeridianView_refreshMoney{
    "Meridian_Controller_MeridianView_refreshMoney"};
inline constexpr Event<WireId> Meridian_Controller_MeridianView_Show{
    "Meridian_Controller_MeridianView_Show"};
}  // namespace Events

}  // namespace client
