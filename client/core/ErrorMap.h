#pragma once

#include <optional>
#include <string_view>

namespace client {

struct Refusal {
  std::string_view text;
  bool goesOn = false;  // the caller hears of it all the same
};

// What the player is told when the server refuses a request with that code.
std::optional<Refusal> refusalOf(std::string_view act, int code);

}  // namespace client
