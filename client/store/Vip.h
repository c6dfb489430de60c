#pragma once

#include <algorithm>
#include <cstdint>

#include "client/tables/StaticData.h"

// What a VIP level allows. Levels above the highest have the highest one's rights, those below 0
// have none.
namespace client {

namespace DataManager {

using StaticDataManager::getVipByLevel;
inline constexpr auto& getMaxVipLevel = StaticDataManager::getVipMaxLevel;

// One right, asked for by the level: `getOpenSweepByLevel(3)`.
template <auto Right>
struct VipRight {
  auto operator()(int vipLevel) const { return getVipByLevel(vipLevel).*Right; }
};

inline constexpr VipRight<&StaticVipLevelRecord::buyPowerLimit> getBuyPowerLimitByLevel;
inline constexpr VipRight<&StaticVipLevelRecord::resetForcesTimesLimit>
    getResetForcesTimesLimitByLevel;
inline constexpr VipRight<&StaticVipLevelRecord::pkLimit> getPkLimitByLevel;
inline constexpr VipRight<&StaticVipLevelRecord::needMoney> getNeedMoneyByLevel;
inline constexpr VipRight<&StaticVipLevelRecord::openSweep> getOpenSweepByLevel;
inline constexpr VipRight<&StaticVipLevelRecord::openBattleSpeed> getOpenBattleSpeedByLevel;
inline constexpr VipRight<&StaticVipLevelRecord::pvpBattleSkip> getPvpBattleSkipByLevel;
inline constexpr VipRight<&StaticVipLevelRecord::pkBuyTimes> getPkBuyTimesByLevel;
inline constexpr VipRight<&StaticVipLevelRecord::manualSweepTimes> getManualSweepTimesByLevel;
inline constexpr VipRight<&StaticVipLevelRecord::openGoldUpgrade> getOpenGoldUpgradeByLevel;
inline constexpr VipRight<&StaticVipLevelRecord::openGemBox> getOpenGemBoxByLevel;
inline constexpr VipRight<&StaticVipLevelRecord::expeditionResetTimes>
    getExpeditionResetTimesByLevel;

}  // namespace DataManager

int compareUserVipLevelWithMaxLevel(int vipLevel);

inline constexpr int topVipLevel = 17;

// The level that a recharge total has reached, and the way from there to the next one. A stored
// level may lag behind the total for a moment; it never falls.
struct VipProgress {
  int level = 0;
  std::int64_t paid = 0;
  std::int64_t need = 0;  // in all, for the next level

  bool isTop() const { return level == topVipLevel; }
  std::int64_t missing() const { return need - paid; }
  float percent() const {
    return need > 0 ? 100.F * static_cast<float>(paid) / static_cast<float>(need) : 0;
  }
};
VipProgress vipProgress(int storedLevel, std::int64_t paid);

}  // namespace client
