#pragma once

#include <filesystem>
#include <string>
#include <string_view>

namespace client {

// An update: a signature of 64 bytes and the zip file that it seals. It holds data only; nothing in
// it is ever run.
//
// Puts the files of the package into `folder`, over what is there: all of them or none. False when
// the package is not signed by the owner of the key, is damaged, or names a file outside. Throws
// when the device cannot take the files; what was there stays.
bool unpackSigned(std::string_view package, std::string_view publicKeyHex,
                  const std::filesystem::path& folder);

// Ends an exchange of folders that was cut off half-way.
void recoverFolder(const std::filesystem::path& folder);

}  // namespace client
