#include "client/motion/FrameAnimConfig.h"

#include <algorithm>
#include <iterator>

namespace client {
namespace {

constexpr FrameAnimConfig catalogue[] = {
    {"hero_upgrade", "hero_upgrade", 19, 0.76, 2, false, "hero_upgrade"},
    {"hero_update", "hero_update", 14, 0.94, 2, false, "hero_update"},
    {"equiment_upgrade", "hero_upgrade", 19, 0.76, 2, false, "hero_upgrade"},
    {"obtain_material", "obtain_material", 28, 1, 3, false, ""},
    {"obtain_egg", "obtain_egg", 19, 1, 1, false, ""},
    {"hammer_fire", "hammer_fire", 13, 0.78, 1, false, ""},
    {"hammer", "hammer", 33, 1.98, 1, false, "equ_update"},
    {"buff_good", "buff_good", 23, 0.92, 1, false, ""},
    {"red_blood", "red_blood", 12, 0.6, 1, true, ""},
    {"blue_blood", "blue_blood", 12, 0.6, 1, true, ""},
    {"event", "event", 16, 1.2, 1, true, ""},
    {"pointer", "pointer", 8, 0.3, 1, false, ""},
};

}  // namespace

const FrameAnimConfig* FrameAnimConfig::getConfig(std::string_view name) {
  const auto* found = std::ranges::find(catalogue, name, &FrameAnimConfig::name);
  return found == std::end(catalogue) ? nullptr : found;
}

}  // namespace client
