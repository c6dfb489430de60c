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
void fields(Fields& field, ContestRewardRecord::Round& round) {
  field("ro", round.reward);
  field("id", round.id);
  field("flag", round.flag);
  field("tls", round.toolList);
}
void fields(Fields& field, ContestRewardRecord& reward) {
  field("st", reward.rounds);
  field("se", reward.endTime);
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

void fields(Fields& field, ContestPlayerRecord& player) {
  field("ind", player.place);
  field("gid", player.group);
  field("drn", player.lostIn);
  field("shid", player.hero);
  field("un", player.name);
}
void fields(Fields& field, ContestOpponentRecord& opponent) {
  field("un", opponent.name);
  field("lv", opponent.level);
  field("pr", opponent.power);
  field("img", opponent.card);
}
void fields(Fields& field, ContestStatusRecord& status) {
  field("st", status.phase);
  field("nst", status.phaseEnds);
  field("nstn", status.nextPhase);
  field("round", status.round);
  field("rl", status.players);
  field("vst", status.part);
  field("rmc", status.taken);
  field("stips", status.bestPlace);
  field("tips", status.message);
  field("lwst", status.fight);
  field("tuinfo", status.opponent);
  field("ct", status.coolDownEnds);
  field("isbet", status.betsOpen);
  field("bind", status.backed, -1);
}
void fields(Fields& field, ContestHistoryRecord& fight) {
  field("flag", fight.won);
  field("time", fight.time);
  field("step", fight.stage);
  field("tun", fight.opponent);
}

namespace DataTranslator {
std::vector<ContestRankRecord> tranContestRank(const Json& sent) {
  return readList<ContestRankRecord>(sent);
}
ContestRewardRecord tranContestReward(const Json& sent) {
  return readRecord<ContestRewardRecord>(sent);
}
ContestUserInfo tranContestUserInfo(const Json& sent) { return readRecord<ContestUserInfo>(sent); }
}  // namespace DataTranslator

namespace DataManager {
void saveArenaTips(const Json& sent) { Fields::read(sent, sections::tournament().tip); }
const std::optional<ArenaTip>& getArenaTips() { return sections::tournament().tip; }

void saveContestStatus(const Json& sent) {
  ContestStatusRecord& kept = sections::tournament().status;
  auto news = readRecord<ContestStatusRecord>(sent);
  if (!news.phaseEnds) news.phaseEnds = kept.phaseEnds;
  if (news.phase) {
    kept = std::move(news);
  } else {
    kept.phaseEnds = news.phaseEnds;
    kept.nextPhase = std::move(news.nextPhase);
  }
}
const ContestStatusRecord& getContestStatus() { return sections::tournament().status; }
}  // namespace DataManager

}  // namespace client
