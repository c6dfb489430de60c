#pragma once

#include <string>

#include "client/store/Record.h"
#include "client/tables/HelpRows.h"

// The assistant who greets the player and comments on what goes on. No screen shows one yet.
namespace client::DataManager {

namespace sections {
int& assistant();  // the id of the current one
}

void loadSecretary(int value);
// Without an assistant these are "" or null.
std::string getSecretaryImg();
std::string getSecretaryName();
std::string getSecretaryRandomContent(std::size_t number);
const SecretaryLine* getSecretaryConditionContent(const std::string& condition);

}  // namespace client::DataManager
