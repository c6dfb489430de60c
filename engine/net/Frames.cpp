/*
 * Cuts a stream of bytes into texts and puts the length before texts to be sent.
 */
#include "engine/net/Frames.h"

namespace engine {

bool FrameReader::take(std::string_view bytes, const std::function<void(std::string)>& frame) {
  waiting_.append(bytes);
  std::size_t at = 0;
  const auto byte = [&](std::size_t i) {
    return static_cast<std::uint32_t>(static_cast<unsigned char>(waiting_[at + i]));
  };
  while (waiting_.size() - at >= 4) {
    const std::uint32_t length = byte(0) << 24 | byte(1) << 16 | byte(2) << 8 | byte(3);
    // Earlier frames have been handed out by now. The bytes stay in the buffer, so the reader is
    // of no further use.
    if (length > largest) return false;
    if (waiting_.size() - at - 4 < length) break;
    frame(waiting_.substr(at + 4, length));
    at += 4 + length;
  }
  waiting_.erase(0, at);
  return true;
}

std::string frameOf(std::string_view text) {
  const auto length = static_cast<std::uint32_t>(text.size());
  std::string frame;
  frame.reserve(4 + text.size());
  // A text of 5 bytes starts with 0, 0, 0, 5.
  for (const int shift : {24, 16, 8, 0}) frame += static_cast<char>(length >> shift & 0xFF);
  return frame.append(text);
}

}  // namespace engine
