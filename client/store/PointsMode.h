#pragma once

#include <array>
#include <string>
#include <vector>

#include "client/store/Bag.h"
#include "client/store/Heroes.h"
#include "client/store/Record.h"

// The points mode, in which the server matches players.
namespace client {

struct ThousandInfoRecord {
  static constexpr int mostVigour = 30;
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

namespace DataTranslator {
ThousandInfoRecord tranThousandInfo(const Json& sent);
}

namespace DataManager {

namespace sections {
PointsModeState& pointsMode();
}
// What a reply leaves out stays.
void saveUserThousandInfo(const Json& sent);
const ThousandInfoRecord& getThousandInfo();
void saveThousandRankListTime(const Json& sent);
const std::vector<ThousandRankRecord>& getThousandListTime();
void saveThousandRankListWin(const Json& sent);
const std::vector<ThousandRankRecord>& getThousandListWin();
void saveThousandRankListMine(const Json& sent);
const std::vector<ThousandRankRecord>& getThousandListMine();

void saveThousandAwardList(const Json& sent);
const std::vector<ThousandAwardRecord>& getThousandAwardList();
void deleteThousandAward(const WireId& id);

void saveThousandHeroList(const Json& list);
HeroList getThousandPosHeroList();
HeroList getThousandUnPosHeroList();
void changeThousandTeamPos(const WireId& userHeroId, int pos);

}  // namespace DataManager
}  // namespace client
