#pragma once

#include "client/events/Event.h"

namespace client {

struct ShowContests {
  int index = 1;  // the entry with which the list begins
};

namespace Events {
inline constexpr Event<ShowContests> Pvp_Controller_PvpView_Show{"Pvp_Controller_PvpView_Show"};
}  // namespace Events

}  // namespace client
