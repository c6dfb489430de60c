#pragma once

#include "client/events/Event.h"

namespace client {

namespace Events {
inline constexpr Event<int> Mall_Controller_MallPopupView_Show{
    "Mall_Controller_MallPopupView_Show"};
inline constexpr Event<> Mall_Controller_MallRecuitView_Show{"Mall_Controller_MallRecuitView_Show"};
inline constexpr Event<> Mall_Controller_MallView_Show{"Mall_Controller_MallView_Show"};
}  // namespace Events

}  // namespace client
