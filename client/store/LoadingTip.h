#pragma once

#include <array>

namespace client::DataManager {

// The loading screen shows one of them.
constexpr std::array<const char*, 4> getLoadingTip() {
  return {"在【阵容】中调整阵位、更换英雄、更换装备等等", "英雄通过激活英雄功勋后提升品质",
          "宝石提升装备属性，而不是提升英雄属性", "分解英雄会返回英雄升级所消耗的武魂"};
}

}  // namespace client::DataManager
