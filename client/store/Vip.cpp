#include "client/store/Vip.h"

namespace client {

int compareUserVipLevelWithMaxLevel(int vipLevel) {
  return std::min(vipLevel, DataManager::getMaxVipLevel());
}

VipProgress vipProgress(int storedLevel, std::int64_t paid) {
  const auto need = [](int level) -> std::int64_t {
    return DataManager::getNeedMoneyByLevel(level);
  };
  int level = std::clamp(storedLevel, 0, topVipLevel);
  while (level < topVipLevel && paid >= need(level + 1)) ++level;
  return {level, paid, need(level + 1)};
}

}  // namespace client
