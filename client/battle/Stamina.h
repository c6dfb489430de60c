#pragma once

namespace client {

// The player has too little of it for what he wants to do: offers him more.
void offerStamina();

}  // namespace client
