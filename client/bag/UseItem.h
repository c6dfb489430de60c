#pragma once

namespace client {

// Opens a chest or hands in a prize card, unless something is missing for it: room in a bag, or
// where the player can be reached. Then the dialog that helps opens, and the answer is false.
bool useItem(int item);

}  // namespace client
