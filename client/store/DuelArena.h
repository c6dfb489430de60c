/*
 * Declares the records of the ranked duels, the state that holds them and the functions that read
 * and change it. Each record that comes from the server has a fields function that ties its
 * members to JSON keys. DuelArenaState joins the last reply with the tiers derived from it, the
 * history and the ranking.
 */
#pragma once

#include <array>
#include <string>
#include <vector>

#include "client/store/Record.h"
#include "client/tables/Ids.h"

// The ranked duels, in which streaks of wins are rewarded.
namespace client {

// The player's own standing. The win counts here decide which reward tiers are marked done.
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
void fields(Fields& field, UserPKRankRecord& user);

struct PKRankOpponentRecord {
  WireId userId;
  int userImgId = 0;
  std::string userName;
  int level = 0;
  bool isEnemy = false;
  WireId playerId;
  std::int64_t strength = 0;
};
void fields(Fields& field, PKRankOpponentRecord& opponent);

struct StreakGift {
  int winCount = 0;
  GiftBagId giftId;
};
void fields(Fields& field, StreakGift& gift);

// Serves both as an entry of the server's list and as a tier kept by the client; entries are
// matched by c.
struct PKRankRewardRecord {
  int c = 0;  // the streak
  int n = 0;  // rewards that wait
  // Set by the client for its tiers only; in entries of rewardList it stays false.
  bool done = false;
};
void fields(Fields& field, PKRankRewardRecord& tier);

// The main reply. rewardList is lowered on a claim together with the tiers, so that both agree.
struct PKRankInfoRecord {
  std::vector<PKRankOpponentRecord> playerList;
  UserPKRankRecord userPKRank;
  std::vector<StreakGift> winingGift;
  std::vector<PKRankRewardRecord> rewardList;
  int rewardId = 0;
  // Raised by addPKRankBuyTime after the reply has set it.
  int buyNum = 0;
};
void fields(Fields& field, PKRankInfoRecord& info);

struct PKRankHistoryRecord {
  std::string time;
  std::string userName;
  bool defiant = false;  // the player began it
  int result = 0;        // 1: the player won
};
void fields(Fields& field, PKRankHistoryRecord& fight);

struct PKRankRankingRecord {
  int rank = 0;
  std::string userName;
  int winCount = 0;
  HeroRowId systemHeroId;
  int level = 0;
};
void fields(Fields& field, PKRankRankingRecord& row);

// What a place in an earlier ranking brought.
struct HistoryAwardRecord {
  int rank = 0;
  GiftBagId giftId;
};
void fields(Fields& field, HistoryAwardRecord& award);

struct DuelArenaState {
  PKRankInfoRecord info;
  // The first three streaks are fixed by position, since savePKRankRewardInfo marks them by index.
  // The fourth has -1 as its streak and gets no done mark there.
  std::array<PKRankRewardRecord, 4> tiers{
      {{3, 0, false}, {5, 0, false}, {8, 0, false}, {-1, 0, false}}};
  std::vector<PKRankHistoryRecord> history;
  std::vector<PKRankRankingRecord> ranking;
};

namespace DataTranslator {
// These convert a reply and return the result; nothing is stored until it is passed to
// DataManager.
PKRankInfoRecord tranPKRankInfo(const Json& sent);
UserPKRankRecord tranUserPKRank(const Json& sent);
std::vector<PKRankOpponentRecord> tranPKRankList(const Json& sent);
std::vector<StreakGift> tranPKRankWiningGift(const Json& sent);
std::vector<PKRankHistoryRecord> tranPKRankHistory(const Json& sent);
std::vector<PKRankRankingRecord> tranPKRankRanking(const Json& sent);
std::vector<HistoryAwardRecord> tranHistoryAward(const Json& sent);
}  // namespace DataTranslator

namespace DataManager {

namespace sections {
// Writable access to the current player's state, for the code of the store; screens have the const
// getters below.
DuelArenaState& duelArena();
PKRankInfoRecord& duels();
}  // namespace sections

void savePKRankInfo(const Json& sent);
const PKRankInfoRecord& getPKRankInfo();
void updateUserPKRank(UserPKRankRecord value);
// Replaces only the opponents and leaves the player's record and the rewards alone.
void updatePKRankPlayerList(std::vector<PKRankOpponentRecord> value);
void savePKRankSurplus(int value);
int getPKRankBuyNum();
void addPKRankBuyTime();
// Lowers the refreshes left by count, to zero at the least.
void removeReFreshTimesByIndex(int count);

// Brings the tiers up to what the last reply told.
void savePKRankRewardInfo();
const std::array<PKRankRewardRecord, 4>& getPKRankRewardInfo();
void savePKRankRewardNum(int streak);  // one was claimed

void savePKRankHistory(const Json& sent);
const std::vector<PKRankHistoryRecord>& getPKRankHistory();
void savePKRankRanking(const Json& sent);
const std::vector<PKRankRankingRecord>& getPKRankRanking();

}  // namespace DataManager
}  // namespace client
