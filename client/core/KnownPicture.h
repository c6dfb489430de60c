#pragma once

#include <string>

#include "client/core/Engine.h"

namespace client {

// For names with a number that the server has sent: it may know more than this client.
inline std::string knownPicture(std::string name, std::string otherwise) {
  return Engine::current().pictures.exists(name) ? std::move(name) : std::move(otherwise);
}

}  // namespace client
