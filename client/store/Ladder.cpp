#include "client/store/Ladder.h"

#include <algorithm>

#include "client/store/PlayerState.h"
#include "engine/base/Log.h"

namespace client {

int PkGroupPlayerRecord::rankScore() const { return DataManager::getRankScore(totalRank); }
HeroList PkGroupPlayerRecord::heroList() const { return shownHeroes(heroes); }

namespace DataManager {

LadderState& sections::ladder() { return current().ladder; }
UserPkInfoRecord& sections::standing() { return current().ladder.info; }

void saveUserPkInfo(const Json& pkif) {
  if (!pkif.is_object()) return engine::log::info("no standing on the ladder has come");
  UserPkInfoRecord& info = sections::standing();
  Fields read = Fields::of(pkif);
  // Challenges left and bought are sent only when they change.
  read("pkt", info.pkTimes, int(info.pkTimes));
  read("bpkt", info.buyTimes, int(info.buyTimes));
  read("fr", info.bestRank);
  read("sc", info.score);
  read("rk", info.totalRank);
  read("grk", info.groupRank);
  read("bpktm", info.buyTimesMoney);
  read("grep", info.gainRep);
}

int getGroupRankId() {
  const int level = getUserLevel();
  if (level >= 20 && level < 40) return 1;
  return std::min(level / 10 - 2, 13);
}
std::string getGroupName(int group) {
  static constexpr const char* names[] = {"弟子组", "武师组", "高手组",
                                          "大师组", "宗师组", "先天组"};
  return group >= 1 && group <= static_cast<int>(std::size(names)) ? names[group - 1] : "";
}
int getRankScore(int rank) {
  const auto* row = StaticDataManager::tables().rankScores.find(std::min(rank, MAX_RANK));
  return row ? row->score : 0;
}
std::pair<int, int> getPkRankScore(int rank) {
  const auto* row = StaticDataManager::tables().pkRankScores.find(rank);
  return row ? std::pair(row->giftYb, row->giftScore) : std::pair(0, 0);
}

std::array<PvpModeRecord, 4> getPvpConfig() { return {{{1}, {2}, {3}, {4}}}; }

}  // namespace DataManager

void fields(Fields& field, PkPlayerRecord& player) {
  field("nn", player.nickname);
  field("lv", player.level);
  field("pid", player.playerId);
  field("rk", player.totalRank);
  field("sc", player.score);
  field("vl", player.vipLevel);
  field("img", player.imgId, 999901);
  field("cor", player.color);
  field("att", player.strength);
}
void fields(Fields& field, PkGroupPlayerRecord& player) {
  field("nn", player.nickname);
  field("pid", player.playerId);
  field("sc", player.score);
  field("rk", player.totalRank);
  field("grk", player.groupRank);
  field("lv", player.level);
  field("vl", player.vipLevel);
  field("hs", player.heroes);
}
void fields(Fields& field, PkGroupRecord& group) {
  field("gro", group.groupId);
  field("un", group.nickname);
}
void fields(Fields& field, PkAwardLogRecord& award) {
  field("un", award.nickname);
  field("go", award.gold);
  field("gr", award.groupRank);
  field("tls", award.list);
}

namespace DataTranslator {
std::vector<PkPlayerRecord> tranPkPlayers(const Json& sent) {
  return readList<PkPlayerRecord>(sent);
}
std::vector<PkGroupPlayerRecord> tranPkGroupTen(const Json& sent) {
  return readList<PkGroupPlayerRecord>(sent);
}
std::vector<PkGroupRecord> tranPkGroups(const Json& sent) { return readList<PkGroupRecord>(sent); }
std::vector<PkAwardLogRecord> tranPkAwardLog(const Json& sent) {
  return readList<PkAwardLogRecord>(sent);
}
}  // namespace DataTranslator

namespace DataManager {
int getRank() { return sections::standing().totalRank; }
int getGroupRank() { return sections::standing().groupRank; }
int getUserPKBestRank() { return sections::standing().bestRank; }
int getGainRep() { return sections::standing().gainRep; }
void savePkTimes(int value) { sections::standing().pkTimes = value; }
int getPkTimeLimit() { return sections::standing().pkTimes; }
void saveBuyPkTimes(int value) { sections::standing().buyTimes = value; }
int getBuyPkTimes() { return sections::standing().buyTimes; }
void saveUserPkAwardInfo(int value) { sections::standing().ig = value; }
int getPKAward() { return sections::standing().ig; }
void saveUserPKPreRank(int value) { sections::ladder().rankBefore = value; }
int getUserPKPreRank() { return sections::ladder().rankBefore; }
void setPkPage(int value) { sections::ladder().page = value; }
int getPkPage() { return sections::ladder().page; }
const UserPkInfoRecord& getUserPKInfo() { return sections::standing(); }
}  // namespace DataManager

}  // namespace client
