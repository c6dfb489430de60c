#pragma once

#include "client/events/Request.h"

// The first look at each message: shows what the player must know of a refusal.
namespace client::ErrorInterceptor {

// True when the message ends here.
bool intercept(const ServerMessage& message);

}  // namespace client::ErrorInterceptor
