#include "client/store/Tournament.h"

#include "client/store/PlayerState.h"

namespace client::DataManager {

TournamentState& sections::tournament() { return current().tournament; }

void checkedArenaTips() { sections::tournament().tip.reset(); }

}  // namespace client::DataManager

namespace client {

void fields(Fields& field, ContestRankRecord& row) {
  field("un", row.username);
  field("rk", row.rank);
  field("uv", row.vipLevel);
  field("ul", row.userLevel);
  field("uh", row.userHero);
}
void fields(Fields& field, ContestRewardRecord& reward) {
  field("st", reward.lunshu);
  field("se", reward.jieshu);
  field("cd", reward.cd);
  field("cls", reward.rewardList);
}
void fields(Fields& field, ContestUserInfo& player) {
  field("nk", player.nickname);
  field("pid", player.playerId);
  field("level", player.level);
  field("hls", player.heroes);
}
void fields(Fields& field, ArenaTip& tip) {
  field("tp", tip.type);
  field("msg", tip.msg);
}

namespace DataTranslater {
std::vector<ContestRankRecord> tranContestRank(const Json& sent) {
  return readList<ContestRankRecord>(sent);
}
ContestRewardRecord tranContestReward(const Json& sent) {
  return readRecord<ContestRewardRecord>(sent);
}
ContestUserInfo tranContestUserInfo(const Json& sent) { return readRecord<ContestUserInfo>(sent); }
}  // namespace DataTranslater

namespace DataManager {
void saveArenaTips(const Json& sent) { Fields::read(sent, sections::tournament().tip); }
const std::optional<ArenaTip>& getArenaTips() { return sections::tournament().tip; }
}  // namespace DataManager

}  // namespace client
