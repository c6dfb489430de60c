#pragma once

#include "client/core/Config.h"
#include "client/core/Surroundings.h"

namespace client {

// The store of one kind of phone takes no month cards, but for one partner.
inline bool sellsMonthCards() {
  return surroundings().platform != Platform::ios || Config::partnerId == 1101;
}

}  // namespace client
