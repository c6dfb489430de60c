#pragma once

#include <array>
#include <optional>
#include <string>
#include <vector>

#include "client/store/Heroes.h"
#include "client/store/Record.h"

// The points mode, in which the server matches players, and the daily tournament.
namespace client {

struct ThousandInfoRecord {
  enum class Status { canSearch = 0, outsideSignUp = 1, queued = 2 };

  int totalCount = 0;
  int point = 0;
  int vigour = 0;
  int vigourAddSecond = 0;
  int rank = 0;
  int round = 0;
  int multi = 0;
  int nextTime = 0;  // ms left in the round
  bool rew = false;  // a reward waits
  Status status = Status::canSearch;
  std::array<std::string, 6> txt;

  int secondsLeft() const { return nextTime / 1000; }
};
template <class Visitor>
void fields(Visitor& field, ThousandInfoRecord& info) {
  field("ttc", info.totalCount);
  field("pot", info.point);
  field("vig", info.vigour);
  field("vigas", info.vigourAddSecond);
  field("rank", info.rank);
  field("round", info.round);
  field("multi", info.multi);
  field("nextm", info.nextTime);
  field("rew", info.rew);
  field("st", info.status);
  field("txt1", info.txt[0]);
  field("txt2", info.txt[1]);
  field("txt3", info.txt[2]);
  field("txt4", info.txt[3]);
  field("txt5", info.txt[4]);
  field("txt6", info.txt[5]);
}

struct ThousandRankRecord {
  std::string username;
  int point = 0;
  int rank = 0;
  int win = 0;
};
template <class Visitor>
void fields(Visitor& field, ThousandRankRecord& row) {
  field("un", row.username);
  field("point", row.point);
  field("rank", row.rank);
  field("win", row.win);
}

struct ThousandAwardRecord {
  WireId id;
  std::string title;
  std::string date;
  std::vector<ItemRef> tls;
};
template <class Visitor>
void fields(Visitor& field, ThousandAwardRecord& award) {
  field("id", award.id);
  field("title", award.title);
  field("date", award.date);
  field("tls", award.tls);
}

struct ArenaTip {
  int type = 0;
  std::string msg;
};
template <class Visitor>
void fields(Visitor& field, ArenaTip& tip) {
  field("tp", tip.type);
  field("msg", tip.msg);
}

struct PointsModeState {
  ThousandInfoRecord info;
  std::vector<ThousandRankRecord> live, streaks, own;
  std::vector<ThousandAwardRecord> awards;
  std::vector<HeroRecord> heroes;
  std::optional<ArenaTip> tournamentTip;  // shown once
};

namespace DataManager {

void saveThousand(const Json& dt);  // standing and rankings; what is absent stays
const PointsModeState& getThousand();
void saveThousandAwardList(const Json& list);
void deleteThousandAward(const WireId& id);
void saveThousandHeroList(const Json& list);
HeroList getThousandPosHeroList();
HeroList getThousandUnPosHeroList();
void changeThousandTeamPos(const WireId& userHeroId, int pos);

void saveArenaTips(const Json& dt);
const std::optional<ArenaTip>& getArenaTips();
void checkedArenaTips();

}  // namespace DataManager
}  // namespace client
