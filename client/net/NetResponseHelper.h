#pragma once

#include "client/events/Request.h"

namespace client::NetResponseHelper {

// Hands on what nobody waits for: pushes go to their modules; what older servers say goes into the
// store, and nothing else happens.
void route(const ServerMessage& message);

}  // namespace client::NetResponseHelper
