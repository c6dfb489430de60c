#pragma once

#include "client/events/Request.h"

namespace client::NetResponseHelper {

// Hands on what nobody waits for: a push goes to the proxy that takes it, and a reply like one;
// what older servers say goes into the store, and nothing else happens.
void route(const ServerMessage& message);

}  // namespace client::NetResponseHelper
