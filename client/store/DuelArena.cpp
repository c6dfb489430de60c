#include "client/store/DuelArena.h"

#include <algorithm>

#include "client/store/PlayerState.h"

namespace client::DataManager {
namespace {
DuelArenaState& arena() {
  return current().duelArena;
}
}  // namespace

void savePKRankInfo(const Json& dt) {
  arena().info = readRecord<PKRankInfoRecord>(dt);
}
const PKRankInfoRecord& getPKRankInfo() {
  return arena().info;
}
void updateUserPKRank(const UserPKRankRecord& user) {
  arena().info.userPKRank = user;
}
void updatePKRankPlayerList(std::vector<PKRankOpponentRecord> players) {
  arena().info.playerList = std::move(players);
}
void savePKRankSurplus(int fightsLeft) {
  arena().info.userPKRank.pkNum = fightsLeft;
}
void addPKRankBuyTime() {
  ++arena().info.buyNum;
}
void removeReFreshTimesByIndex(int count) {
  int& left = arena().info.userPKRank.refreshNum;
  left = std::max(0, left - count);
}

void savePKRankRewardInfo() {
  auto& tiers = arena().tiers;
  for (const PKRankRewardRecord& sent : arena().info.rewardList)
    for (PKRankRewardRecord& tier : tiers)
      if (tier.c == sent.c) tier.n = sent.n;
  const UserPKRankRecord& user = arena().info.userPKRank;
  tiers[0].done = user.maxWinCount >= 3;
  tiers[1].done = user.maxWinCount >= 5;
  tiers[2].done = user.maxWinCount >= 8 || user.totalWin >= 8;
}
const std::array<PKRankRewardRecord, 4>& getPKRankRewardInfo() {
  return arena().tiers;
}
void savePKRankRewardNum(int streak) {
  for (PKRankRewardRecord& tier : arena().tiers)
    if (tier.c == streak) --tier.n;
}

void savePKRankHistory(const Json& prl) {
  arena().history = readList<PKRankHistoryRecord>(prl);
}
const std::vector<PKRankHistoryRecord>& getPKRankHistory() {
  return arena().history;
}
void savePKRankRanking(const Json& srls) {
  arena().ranking = readList<PKRankRankingRecord>(srls);
}
const std::vector<PKRankRankingRecord>& getPKRankRanking() {
  return arena().ranking;
}

}  // namespace client::DataManager
