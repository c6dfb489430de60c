#include "client/store/Ladder.h"

#include "client/store/PlayerState.h"

namespace client::DataManager {
namespace {
LadderState& ladder() {
  return current().ladder;
}
}  // namespace

void saveUserPkInfo(const Json& pkif) {
  if (!pkif.is_object()) return;
  UserPkInfoRecord& info = ladder().info;
  RecordReader read(pkif);
  // Challenges left and bought are sent only when they change.
  read("pkt", info.pktimes, int(info.pktimes));
  read("bpkt", info.buyTimes, int(info.buyTimes));
  read("fr", info.bestRank);
  read("sc", info.score);
  read("rk", info.totalRank);
  read("grk", info.groupRank);
  read("bpktm", info.buyTimesMoney);
  read("grep", info.gainRep);
}
const UserPkInfoRecord& getUserPKInfo() {
  return ladder().info;
}
void savePkTimes(int left) {
  ladder().info.pktimes = left;
}
void saveBuyPkTimes(int bought) {
  ladder().info.buyTimes = bought;
}
int getUserPKPreRank() {
  return ladder().rankBefore;
}
std::pair<int, int> getPkRankScore(int rank) {
  const auto* row = StaticDataManager::tables().pkRankScores.find(rank);
  return row ? std::pair(row->giftYb, row->giftScore) : std::pair(0, 0);
}

void saveRankList(const Json& dt) {
  const int type = engine::json::small(dt, "tp");
  if (type < static_cast<int>(RankType::transcript) || type > static_cast<int>(RankType::recharge))
    return;
  ladder().leaderboards[static_cast<RankType>(type)] = {
      engine::json::small(dt, "ur"), readList<LevelRankRecord>(engine::json::at(dt, "ul"))};
}
const Leaderboard& getRankList(RankType type) {
  return ladder().leaderboards[type];
}

}  // namespace client::DataManager
