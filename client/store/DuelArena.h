#pragma once

#include <array>
#include <string>
#include <vector>

#include "client/store/Record.h"
#include "client/tables/Ids.h"

// The ranked duels, in which streaks of wins are rewarded.
namespace client {

struct UserPKRankRecord {
  int score = 0;
  int refreshNum = 0;
  int pkNum = 0;  // fights left
  int threeRewardStatus = 0;
  int fiveRewardStatus = 0;
  int eightRewardStatus = 0;
  int rank = 0;
  int maxWinCount = 0;
  int winCount = 0;
  int needGold = 0;  // a fight costs it when none is left
  int totalWin = 0;
};
template <class Visitor>
void fields(Visitor& field, UserPKRankRecord& user) {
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

struct PKRankOpponentRecord {
  WireId userId;
  int userImgId = 0;
  std::string userName;
  int level = 0;
  bool isEnemy = false;
  WireId playerId;
  std::int64_t strength = 0;
};
template <class Visitor>
void fields(Visitor& field, PKRankOpponentRecord& opponent) {
  field("uid", opponent.userId);
  field("uiid", opponent.userImgId);
  field("unm", opponent.userName);
  field("lv", opponent.level);
  field("ie", opponent.isEnemy);
  field("pid", opponent.playerId);
  field("att", opponent.strength);
}

struct StreakGift {
  int winCount = 0;
  GiftBagId giftId;
};
template <class Visitor>
void fields(Visitor& field, StreakGift& gift) {
  field("wc", gift.winCount);
  field("gid", gift.giftId);
}

struct PKRankRewardRecord {
  int c = 0;  // the streak
  int n = 0;  // rewards that wait
  bool done = false;
};
template <class Visitor>
void fields(Visitor& field, PKRankRewardRecord& tier) {
  field("c", tier.c);
  field("n", tier.n);
}

struct PKRankInfoRecord {
  std::vector<PKRankOpponentRecord> playerList;
  UserPKRankRecord userPKRank;
  std::vector<StreakGift> winingGift;
  std::vector<PKRankRewardRecord> rewardList;
  int rewardId = 0;
  int buyNum = 0;
};
template <class Visitor>
void fields(Visitor& field, PKRankInfoRecord& info) {
  field("pls", info.playerList);
  field("uaf", info.userPKRank);
  field("wls", info.winingGift);
  field("bo", info.rewardList);
  field("rid", info.rewardId);
  field("bn", info.buyNum);
}

struct PKRankHistoryRecord {
  std::string time;
  std::string userName;
  bool defiant = false;  // the player began it
  int result = 0;        // 1: the player won
};
template <class Visitor>
void fields(Visitor& field, PKRankHistoryRecord& fight) {
  field("tm", fight.time);
  field("unm", fight.userName);
  field("df", fight.defiant);
  field("rst", fight.result);
}

struct PKRankRankingRecord {
  int rank = 0;
  std::string userName;
  int winCount = 0;
  HeroRowId systemHeroId;
  int level = 0;
};
template <class Visitor>
void fields(Visitor& field, PKRankRankingRecord& row) {
  field("rk", row.rank);
  field("un", row.userName);
  field("wc", row.winCount);
  field("shid", row.systemHeroId);
  field("lv", row.level);
}

struct DuelArenaState {
  PKRankInfoRecord info;
  std::array<PKRankRewardRecord, 4> tiers{
      {{3, 0, false}, {5, 0, false}, {8, 0, false}, {-1, 0, false}}};
  std::vector<PKRankHistoryRecord> history;
  std::vector<PKRankRankingRecord> ranking;
};

namespace DataManager {

void savePKRankInfo(const Json& dt);
const PKRankInfoRecord& getPKRankInfo();
void updateUserPKRank(const UserPKRankRecord& user);
void updatePKRankPlayerList(std::vector<PKRankOpponentRecord> players);
void savePKRankSurplus(int fightsLeft);
void addPKRankBuyTime();
void removeReFreshTimesByIndex(int count);

// Brings the tiers up to what the last reply told.
void savePKRankRewardInfo();
const std::array<PKRankRewardRecord, 4>& getPKRankRewardInfo();
void savePKRankRewardNum(int streak);  // one was claimed

void savePKRankHistory(const Json& prl);
const std::vector<PKRankHistoryRecord>& getPKRankHistory();
void savePKRankRanking(const Json& srls);
const std::vector<PKRankRankingRecord>& getPKRankRanking();

}  // namespace DataManager
}  // namespace client
