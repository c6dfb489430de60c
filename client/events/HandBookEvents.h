#pragma once

#include "client/events/Event.h"

namespace client {

namespace Events {
inline constexpr Event<> HandBook_Controller_HandBookView_Show{
    "HandBook_Controller_HandBookView_Show"};
}  // namespace Events

}  // namespace client
