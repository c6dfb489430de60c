#pragma once

#include "client/events/Event.h"

namespace client {

namespace Events {
inline constexpr Event<> Mail_Controller_MailView_Show{"Mail_Controller_MailView_Show"};
}  // namespace Events

}  // namespace client
