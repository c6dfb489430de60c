#include "client/store/Vip.h"

namespace client {

int compareUserVipLevelWithMaxLevel(int vipLevel) {
  return std::min(vipLevel, DataManager::getMaxVipLevel());
}

}  // namespace client
