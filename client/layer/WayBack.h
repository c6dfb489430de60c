#pragma once

#include <string_view>

#include "client/events/Event.h"

namespace client {

// Where the back button of a full screen leads when that other one was open before it. None: to the
// town. When nobody knows what was open before, the first of a screen's ways counts.
Notice wayBack(std::string_view screen, std::string_view before);

}  // namespace client
