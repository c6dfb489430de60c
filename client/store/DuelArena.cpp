#include "client/store/DuelArena.h"

#include <algorithm>

#include "client/store/PlayerState.h"

namespace client::DataManager {

DuelArenaState& sections::duelArena() {
  return current().duelArena;
}
PKRankInfoRecord& sections::duels() {
  return current().duelArena.info;
}

void addPKRankBuyTime() {
  ++sections::duels().buyNum;
}
void removeReFreshTimesByIndex(int count) {
  int& left = sections::duels().userPKRank.refreshNum;
  left = std::max(0, left - count);
}

void savePKRankRewardInfo() {
  auto& tiers = sections::duelArena().tiers;
  for (const PKRankRewardRecord& sent : getPKRankInfo().rewardList)
    for (PKRankRewardRecord& tier : tiers)
      if (tier.c == sent.c) tier.n = sent.n;
  const UserPKRankRecord& user = getPKRankInfo().userPKRank;
  tiers[0].done = user.maxWinCount >= 3;
  tiers[1].done = user.maxWinCount >= 5;
  tiers[2].done = user.maxWinCount >= 8 || user.totalWin >= 8;
}
void savePKRankRewardNum(int streak) {
  for (PKRankRewardRecord& tier : sections::duelArena().tiers)
    if (tier.c == streak) tier.n = std::max(0, tier.n - 1);
  // The list is filled from here when the screen opens again.
  for (PKRankRewardRecord& sent : sections::duels().rewardList)
    if (sent.c == streak) sent.n = std::max(0, sent.n - 1);
}

}  // namespace client::DataManager
