#pragma once

#include "client/events/Event.h"

namespace client {

// For the buttons that lead to a feature: tells the player when it is not built yet.
void openFeature(const Notice& feature);

}  // namespace client
