#pragma once

#include "client/core/Request.h"

namespace client {

// Answers and pushes of older servers for which no feature waits: what they carry goes into the
// store, and nothing else happens. False when the act is not known.
bool takeOlderMessage(const ServerMessage& message);

}  // namespace client
