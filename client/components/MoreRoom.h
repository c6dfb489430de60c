#pragma once

#include "client/components/GameButton.h"

namespace client {

class ScrollItem;

// The cell behind a bag's last place leads to the good that adds places to it.
GameButton& offerRoom(ScrollItem& cell, const std::string& picture, int good);

}  // namespace client
