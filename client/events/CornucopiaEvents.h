#pragma once

#include "client/events/Event.h"

namespace client {

namespace Events {
inline constexpr Event<> Cornucopia_Controller_CornucopiaView_Show{
    "Cornucopia_Controller_CornucopiaView_Show"};
}  // namespace Events

}  // namespace client
