#pragma once

#include <functional>
#include <string>

#include "client/events/Request.h"
#include "engine/net/Http.h"

namespace client {

// What the game's web API answered.
struct HttpData {
  int code = 0;  // of HTTP
  Json data;     // null when the body is no JSON

  int rc() const { return engine::json::small(data, "rc"); }
  const Json& dt() const { return engine::json::at(data, "dt"); }
};

// Asks an address of the web API, with the waiting overlay up. When no answer comes the player is
// told and may try again, which asks the same once more.
void createHTTPRequest(const std::string& path, engine::WebValues query,
                       std::function<void(const HttpData&)> callback);

}  // namespace client
