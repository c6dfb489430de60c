#pragma once

#include "client/components/GameButton.h"
#include "client/store/Items.h"

namespace client {

// Leads to the places where the thing is to be had.
std::shared_ptr<GameButton> sourceButton(const ItemRef& thing);

}  // namespace client
