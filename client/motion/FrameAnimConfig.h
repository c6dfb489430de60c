#pragma once

#include <string_view>

namespace client {

// Animations that belong to no table of effects. Their frames lie in "frame_anim/<frame_path>/".
struct FrameAnimConfig {
  std::string_view name;
  std::string_view framePath;
  int frame_count;
  double duration;  // of all frames
  float scale;
  bool repeats;  // others go when they end
  std::string_view sound;

  // Nothing when there is none of that name.
  static const FrameAnimConfig* getConfig(std::string_view name);
};

}  // namespace client
