#pragma once

#include <cstdint>

#include "client/events/Event.h"

namespace client {

enum class Bowl { copper = 1, martialSouls = 2, pills = 3, essence = 4 };  // the last is not open

struct OpenBowl {
  Bowl type = Bowl::copper;
  std::int64_t price = 0;  // in ingots, as the player saw it
};

namespace Events {
inline constexpr Event<> Cornucopia_Controller_CornucopiaView_Show{
    "Cornucopia_Controller_CornucopiaView_Show"};
inline constexpr Event<OpenBowl> Cornucopia_Controller_CornucopiaView_Exchange{
    "Cornucopia_Controller_CornucopiaView_Exchange"};
}  // namespace Events

}  // namespace client
