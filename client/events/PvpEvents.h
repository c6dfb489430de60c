#pragma once

#include "client/events/Event.h"

namespace client {

namespace Events {
inline constexpr Event<> Pvp_Controller_PvpView_Show{"Pvp_Controller_PvpView_Show"};
}  // namespace Events

}  // namespace client
