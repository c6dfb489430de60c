#pragma once

#include <functional>
#include <string>

namespace client {

// Logs in to the partner's account. Only a complete answer changes what is stored: a cancelled or
// broken login leaves the account of before. `failed` gets the words for the player, none when he
// cancelled.
void loginPartner(const std::string& userName, const std::string& password,
                  std::function<void()> done, std::function<void(const std::string& error)> failed);

}  // namespace client
