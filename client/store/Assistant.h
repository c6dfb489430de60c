#pragma once

#include <string>

#include "client/store/Sections.h"
#include "client/tables/OlderRows.h"

// The assistant who greets the player and comments on what goes on. No screen shows one yet.
namespace client::DataManager {

namespace sections {
int& assistant();  // the id of the current one
}

inline constexpr auto& loadSecretary = saveValue<sections::assistant>;
// Without an assistant these are "" or null.
std::string getSecretaryImg();
std::string getSecretaryName();
std::string getSecretaryRandomContent(std::size_t number);
const SecretaryLine* getSecretaryConditionContent(const std::string& condition);

}  // namespace client::DataManager
