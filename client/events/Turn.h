#pragma once

namespace client {

// Which way an arrow leads through the heroes or pieces that a screen shows one after the other.
enum class Turn { none = 0, left = 1, right = 2 };

}  // namespace client
