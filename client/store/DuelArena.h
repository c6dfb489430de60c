#pragma once

#include <array>
#include <string>
#include <vector>

#include "client/store/Sections.h"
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

// What a place in an earlier ranking brought.
struct HistoryAwardRecord {
  int rank = 0;
  GiftBagId giftId;
};
template <class Visitor>
void fields(Visitor& field, HistoryAwardRecord& award) {
  field("rk", award.rank);
  field("gid", award.giftId);
}

struct DuelArenaState {
  PKRankInfoRecord info;
  std::array<PKRankRewardRecord, 4> tiers{
      {{3, 0, false}, {5, 0, false}, {8, 0, false}, {-1, 0, false}}};
  std::vector<PKRankHistoryRecord> history;
  std::vector<PKRankRankingRecord> ranking;
};

namespace DataTranslater {
inline constexpr auto& tranPKRankInfo = readRecord<PKRankInfoRecord>;
inline constexpr auto& tranUserPKRank = readRecord<UserPKRankRecord>;
inline constexpr auto& tranPKRankList = readList<PKRankOpponentRecord>;
inline constexpr auto& tranPKRankWiningGift = readList<StreakGift>;
inline constexpr auto& tranPKRankHistory = readList<PKRankHistoryRecord>;
inline constexpr auto& tranPKRankRanking = readList<PKRankRankingRecord>;
inline constexpr auto& tranHistoryAward = readList<HistoryAwardRecord>;
}  // namespace DataTranslater

namespace DataManager {

namespace sections {
DuelArenaState& duelArena();
PKRankInfoRecord& duels();
}  // namespace sections

inline constexpr auto& savePKRankInfo = saveSent<sections::duels>;
inline constexpr auto& getPKRankInfo = getValue<sections::duels>;
inline constexpr auto& updateUserPKRank = saveValue<sections::duels, &PKRankInfoRecord::userPKRank>;
inline constexpr auto& updatePKRankPlayerList =
    saveValue<sections::duels, &PKRankInfoRecord::playerList>;
inline constexpr auto& savePKRankSurplus =
    saveValue<sections::duels, &PKRankInfoRecord::userPKRank, &UserPKRankRecord::pkNum>;
inline constexpr auto& getPKRankBuyNum = getValue<sections::duels, &PKRankInfoRecord::buyNum>;
void addPKRankBuyTime();
void removeReFreshTimesByIndex(int count);

// Brings the tiers up to what the last reply told.
void savePKRankRewardInfo();
inline constexpr auto& getPKRankRewardInfo = getValue<sections::duelArena, &DuelArenaState::tiers>;
void savePKRankRewardNum(int streak);  // one was claimed

inline constexpr auto& savePKRankHistory = saveSent<sections::duelArena, &DuelArenaState::history>;
inline constexpr auto& getPKRankHistory = getValue<sections::duelArena, &DuelArenaState::history>;
inline constexpr auto& savePKRankRanking = saveSent<sections::duelArena, &DuelArenaState::ranking>;
inline constexpr auto& getPKRankRanking = getValue<sections::duelArena, &DuelArenaState::ranking>;

}  // namespace DataManager
}  // namespace client
