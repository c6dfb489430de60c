#pragma once

namespace client {

// Animations are timed in pictures, of which thirty are shown a second.
inline constexpr double frame = 1.0 / 30;

}  // namespace client
