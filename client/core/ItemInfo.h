#pragma once

#include "client/tables/Ids.h"

// Where taps and levels lead.
namespace client {

// Opens what there is to know about a thing: each kind has its own dialog.
void showIconInfo(const ItemRef& item);

// Asks the tutorial for the step that the player's present level brings.
void checkGuide();

}  // namespace client
