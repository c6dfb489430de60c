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
void fields(Fields& field, ThousandInfoRecord& info);

struct ThousandRankRecord {
  std::string username;
  int point = 0;
  int rank = 0;
  int win = 0;  // in the ranking by streaks
};
void fields(Fields& field, ThousandRankRecord& row);

struct ThousandAwardRecord {
  WireId id;
  std::string title;
  std::string date;
  std::vector<ItemRef> tls;
};
void fields(Fields& field, ThousandAwardRecord& award);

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
