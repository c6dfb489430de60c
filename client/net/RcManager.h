#pragma once

#include <optional>
#include <string_view>

// What the player is told when the server refuses something.
namespace client::RcManager {

struct Refusal {
  std::string_view text;
  bool pass = false;  // the caller hears of it all the same
};

// Nothing when the act has no text for that code.
std::optional<Refusal> getError(std::string_view act, int code);

}  // namespace client::RcManager
