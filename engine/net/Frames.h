#pragma once

#include <cstdint>
#include <functional>
#include <optional>
#include <string>
#include <string_view>

namespace engine {

// How texts travel on a socket: four bytes of length, high byte first, then the text. Length 0 is
// the heart beat, which the server returns.
class FrameReader {
 public:
  static constexpr std::uint32_t largest = 8 * 1024 * 1024;

  // Takes what has arrived; false when the other side breaks the form, and the connection must end.
  bool take(std::string_view bytes, const std::function<void(std::string)>& frame);

 private:
  std::string waiting_;
};

std::string frameOf(std::string_view text);

}  // namespace engine
