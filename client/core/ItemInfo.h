#pragma once

#include "client/tables/Ids.h"

namespace client {

// Opens what there is to know about a thing: each kind has its own dialog.
void showIconInfo(const ItemRef& item);
// The same in lists of rewards and goods: heroes open as heroes, and currencies tell nothing.
void showRewardInfo(const ItemRef& item);

}  // namespace client
