#pragma once

#include "client/events/Event.h"

namespace client {

namespace Events {
inline constexpr Event<> Friends_Controller_FriendsView_Show{"Friends_Controller_FriendsView_Show"};
}  // namespace Events

}  // namespace client
