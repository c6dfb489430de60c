#pragma once

#include <array>
#include <string>
#include <vector>

#include "client/store/Bag.h"
#include "client/store/Heroes.h"
#include "client/store/Sections.h"

// The points mode, in which the server matches players.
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
  int msLeft = 0;    // of the round
  bool rew = false;  // a reward waits
  Status status = Status::canSearch;
  std::array<std::string, 6> txt;

  int nextTime() const { return msLeft / 1000; }  // seconds left of the round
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
  field("nextm", info.msLeft);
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
  int win = 0;  // in the ranking by streaks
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

struct PointsModeState {
  ThousandInfoRecord info;
  std::vector<ThousandRankRecord> live, streaks, own;
  std::vector<ThousandAwardRecord> awards;
  std::vector<HeroRecord> heroes;  // with their places in this mode's formation
};

namespace DataTranslater {
inline constexpr auto& tranThousandInfo = readRecord<ThousandInfoRecord>;
}

namespace DataManager {

namespace sections {
PointsModeState& pointsMode();
}
// What a reply leaves out stays.
inline constexpr auto& saveUserThousandInfo =
    saveSentOrKeep<sections::pointsMode, &PointsModeState::info>;
inline constexpr auto& getThousandInfo = getValue<sections::pointsMode, &PointsModeState::info>;
inline constexpr auto& saveThousandRankListTime =
    saveSentOrKeep<sections::pointsMode, &PointsModeState::live>;
inline constexpr auto& getThousandListTime = getValue<sections::pointsMode, &PointsModeState::live>;
inline constexpr auto& saveThousandRankListWin =
    saveSentOrKeep<sections::pointsMode, &PointsModeState::streaks>;
inline constexpr auto& getThousandListWin =
    getValue<sections::pointsMode, &PointsModeState::streaks>;
inline constexpr auto& saveThousandRankListMine =
    saveSentOrKeep<sections::pointsMode, &PointsModeState::own>;
inline constexpr auto& getThousandListMine = getValue<sections::pointsMode, &PointsModeState::own>;

inline constexpr auto& saveThousandAwardList =
    saveSentOrKeep<sections::pointsMode, &PointsModeState::awards>;
inline constexpr auto& getThousandAwardList =
    getValue<sections::pointsMode, &PointsModeState::awards>;
void deleteThousandAward(const WireId& id);

void saveThousandHeroList(const Json& list);
HeroList getThousandPosHeroList();
HeroList getThousandUnPosHeroList();
void changeThousandTeamPos(const WireId& userHeroId, int pos);

}  // namespace DataManager
}  // namespace client
