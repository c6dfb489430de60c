#pragma once

namespace client {

// Asks whether to buy stamina.
void offerStamina();
// The same to a player who has too little of it for what he wants to do.
void offerMissingStamina();

}  // namespace client
