/*
 * Keeps the ranked duel data of the current player state and maps the server's short JSON keys to
 * its records. Whole replies and parts of them are stored through the save and update functions,
 * while the tran functions only convert and leave the state alone. The reward tiers live apart
 * from the reply's own list, so savePKRankInfo has to run before savePKRankRewardInfo, which
 * derives the tiers from what was stored. Readers get references to the live state, not copies.
 */
#include "client/store/DuelArena.h"

#include <algorithm>

#include "client/store/PlayerState.h"

namespace client::DataManager {

DuelArenaState& sections::duelArena() { return current().duelArena; }
PKRankInfoRecord& sections::duels() { return current().duelArena.info; }

void addPKRankBuyTime() { ++sections::duels().buyNum; }
// Despite the name it takes an amount, not an index. The result stops at zero: with 2 refreshes
// left and a count of 5, 0 remain.
void removeReFreshTimesByIndex(int count) {
  int& left = sections::duels().userPKRank.refreshNum;
  left = std::max(0, left - count);
}

// Copies the waiting rewards into the tiers by matching the streak, then works out the done marks
// from the player's record. A tier that the reply doesn't list keeps its old number.
void savePKRankRewardInfo() {
  auto& tiers = sections::duelArena().tiers;
  for (const PKRankRewardRecord& sent : getPKRankInfo().rewardList)
    for (PKRankRewardRecord& tier : tiers)
      if (tier.c == sent.c) tier.n = sent.n;
  const UserPKRankRecord& user = getPKRankInfo().userPKRank;
  // The marks go by position, so the tiers must stay in the order 3, 5, 8. A best streak of 6
  // marks the first two.
  tiers[0].done = user.maxWinCount >= 3;
  tiers[1].done = user.maxWinCount >= 5;
  // The third tier can also be reached by 8 wins in total, without a streak.
  tiers[2].done = user.maxWinCount >= 8 || user.totalWin >= 8;
}
// Takes one reward off in both places, never going below zero. If only the tier were lowered, the
// next savePKRankRewardInfo would copy the old number back from rewardList.
void savePKRankRewardNum(int streak) {
  for (PKRankRewardRecord& tier : sections::duelArena().tiers)
    if (tier.c == streak) tier.n = std::max(0, tier.n - 1);
  // The list is filled from here when the screen opens again.
  for (PKRankRewardRecord& sent : sections::duels().rewardList)
    if (sent.c == streak) sent.n = std::max(0, sent.n - 1);
}

}  // namespace client::DataManager

namespace client {

// The keys are those of the server's replies; a changed key here would no longer find its value.
void fields(Fields& field, UserPKRankRecord& user) {
  field("sc", user.score);
  field("rfn", user.refreshNum);
  field("pn", user.pkNum);
  field("trs", user.threeRewardStatus);
  field("frs", user.fiveRewardStatus);
  field("ers", user.eightRewardStatus);
  field("rk", user.rank);
  field("mwc", user.maxWinCount);
  field("wc", user.winCount);
  field("ng", user.needGold);
  field("wn", user.totalWin);
}
void fields(Fields& field, PKRankOpponentRecord& opponent) {
  field("uid", opponent.userId);
  field("uiid", opponent.userImgId);
  field("unm", opponent.userName);
  field("lv", opponent.level);
  field("ie", opponent.isEnemy);
  field("pid", opponent.playerId);
  field("att", opponent.strength);
}
void fields(Fields& field, StreakGift& gift) {
  field("wc", gift.winCount);
  field("gid", gift.giftId);
}
// The done mark is not read from the reply, because savePKRankRewardInfo works it out.
void fields(Fields& field, PKRankRewardRecord& tier) {
  field("c", tier.c);
  field("n", tier.n);
}
// The nested records and lists are read through their own fields functions.
void fields(Fields& field, PKRankInfoRecord& info) {
  field("pls", info.playerList);
  field("uaf", info.userPKRank);
  field("wls", info.winingGift);
  field("bo", info.rewardList);
  field("rid", info.rewardId);
  field("bn", info.buyNum);
}
void fields(Fields& field, PKRankHistoryRecord& fight) {
  field("tm", fight.time);
  field("unm", fight.userName);
  field("df", fight.defiant);
  field("rst", fight.result);
}
void fields(Fields& field, PKRankRankingRecord& row) {
  field("rk", row.rank);
  field("un", row.userName);
  field("wc", row.winCount);
  field("shid", row.systemHeroId);
  field("lv", row.level);
}
void fields(Fields& field, HistoryAwardRecord& award) {
  field("rk", award.rank);
  field("gid", award.giftId);
}

namespace DataTranslator {
PKRankInfoRecord tranPKRankInfo(const Json& sent) { return readRecord<PKRankInfoRecord>(sent); }
UserPKRankRecord tranUserPKRank(const Json& sent) { return readRecord<UserPKRankRecord>(sent); }
std::vector<PKRankOpponentRecord> tranPKRankList(const Json& sent) {
  return readList<PKRankOpponentRecord>(sent);
}
std::vector<StreakGift> tranPKRankWiningGift(const Json& sent) {
  return readList<StreakGift>(sent);
}
std::vector<PKRankHistoryRecord> tranPKRankHistory(const Json& sent) {
  return readList<PKRankHistoryRecord>(sent);
}
std::vector<PKRankRankingRecord> tranPKRankRanking(const Json& sent) {
  return readList<PKRankRankingRecord>(sent);
}
std::vector<HistoryAwardRecord> tranHistoryAward(const Json& sent) {
  return readList<HistoryAwardRecord>(sent);
}
}  // namespace DataTranslator

namespace DataManager {
// Replaces the whole record, so the fights left and the refresh count change with it.
void updateUserPKRank(UserPKRankRecord value) { sections::duels().userPKRank = std::move(value); }
void updatePKRankPlayerList(std::vector<PKRankOpponentRecord> value) {
  sections::duels().playerList = std::move(value);
}
// Changes only the fights left and leaves the rest of the player's record as it was.
void savePKRankSurplus(int value) { sections::duels().userPKRank.pkNum = value; }
int getPKRankBuyNum() { return sections::duels().buyNum; }
void savePKRankHistory(const Json& sent) { Fields::read(sent, sections::duelArena().history); }
const std::vector<PKRankHistoryRecord>& getPKRankHistory() { return sections::duelArena().history; }
void savePKRankRanking(const Json& sent) { Fields::read(sent, sections::duelArena().ranking); }
const std::vector<PKRankRankingRecord>& getPKRankRanking() { return sections::duelArena().ranking; }
void savePKRankInfo(const Json& sent) { Fields::read(sent, sections::duels()); }
const PKRankInfoRecord& getPKRankInfo() { return sections::duels(); }
const std::array<PKRankRewardRecord, 4>& getPKRankRewardInfo() {
  return sections::duelArena().tiers;
}
}  // namespace DataManager

}  // namespace client
