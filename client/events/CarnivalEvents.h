#pragma once

#include "client/events/Event.h"

namespace client {

namespace Events {
inline constexpr Event<> Carnival_Controller_CarnivalView_Update{
    "Carnival_Controller_CarnivalView_Update"};
inline constexpr Event<> Carnival_Controller_CarnivalView_Show{
    "Carnival_Controller_CarnivalView_Show"};
}  // namespace Events

}  // namespace client
