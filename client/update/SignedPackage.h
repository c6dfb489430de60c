#pragma once

#include <filesystem>
#include <string>
#include <string_view>

// An update: a signature of 64 bytes and the zip file that it seals. It holds data only; nothing in
// it is ever run.
namespace client {

struct UpdateRules {
  std::string publicKey;  // in hex; packages sealed with another one are refused
  // An old package is sealed as well as a new one: its own "version.json" must be above this.
  double newerThan = 0;
  std::filesystem::path folder;
};

// Puts the files of the package into the folder, over what is there: all of them or none. False
// when the package breaks the rules, is damaged, or names a file outside. Throws when the device
// cannot take the files; what was there stays.
bool unpackSigned(std::string_view package, const UpdateRules& rules);

// Ends an exchange of folders that was cut off half-way.
void recoverFolder(const std::filesystem::path& folder);

}  // namespace client
