#pragma once

#include "client/events/Event.h"

namespace client {

namespace Events {
inline constexpr Event<> Expedition_Controller_ExpeditionView_Show{
    "Expedition_Controller_ExpeditionView_Show"};
inline constexpr Event<> Expedition_Controller_ExchangeAwardView_Show{
    "Expedition_Controller_ExchangeAwardView_Show"};
}  // namespace Events

}  // namespace client
