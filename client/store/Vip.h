#pragma once

#include <algorithm>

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

}  // namespace client
