#pragma once

#include <string>
#include <vector>

#include "client/store/Sections.h"
#include "client/tables/Ids.h"

// The war of the nations, as the server tells it. No screen shows it yet.
namespace client {

struct WarInfoRecord {
  int point = 0;  // the city where the player stands
  int countryID = 0;
  int myDefenseNum = 0;  // battles won behind the wall, and before it
  int myAttackNum = 0;
  std::int64_t inspireCD = 0;
  std::int64_t actionTime = 0;
  std::int64_t liftTime = 0;
  std::int64_t drawTime = 0;
  int inspireNum = 0;
};
template <class Visitor>
void fields(Visitor& field, WarInfoRecord& info) {
  field("po", info.point);
  field("cid", info.countryID);
  field("mdn", info.myDefenseNum);
  field("man", info.myAttackNum);
  field("icd", info.inspireCD);
  field("acd", info.actionTime);
  field("lcd", info.liftTime);
  field("dcd", info.drawTime);
  field("inm", info.inspireNum);
}

struct WarCityRecord {
  int point = 0;
  int countryID = 0;
  int personNum = 0;
};
template <class Visitor>
void fields(Visitor& field, WarCityRecord& city) {
  field("po", city.point);
  field("cid", city.countryID);
  field("pn", city.personNum);
}

struct WarRankRecord {
  enum class Reward { none = 0, claimable = 1, claimed = 2 };

  std::string nickname;
  int rank = 0;
  int userLevel = 0;
  int userVipLevel = 0;
  HeroRowId systemHeroID;
  int attackNum = 0;
  Reward status = Reward::none;
};
template <class Visitor>
void fields(Visitor& field, WarRankRecord& row) {
  field("un", row.nickname);
  field("rk", row.rank);
  field("ul", row.userLevel);
  field("uv", row.userVipLevel);
  field("shid", row.systemHeroID);
  field("atn", row.attackNum);
  field("st", row.status);
}

struct WarEnterRecord {
  std::int64_t warStartTime = 0;
  std::int64_t warEndTime = 0;
  std::vector<int> cannotSignUpList;  // countries
  std::optional<WarInfoRecord> curUserWarInfo, lastUserWarInfo;
  std::vector<WarCityRecord> allCityStatu, lastAllCityStatu;
};
template <class Visitor>
void fields(Visitor& field, WarEnterRecord& war) {
  field("stm", war.warStartTime);
  field("etm", war.warEndTime);
  field("hl", war.cannotSignUpList);
  field("uws", war.curUserWarInfo);
  field("pus", war.lastUserWarInfo);
  field("cl", war.allCityStatu);
  field("pcl", war.lastAllCityStatu);
}

struct WarFight {
  Json report;
  bool isSee = false;
};

struct NationWarState {
  WarEnterRecord war;
  std::vector<WarFight> fights;
  std::vector<WarCityRecord> lookCityList;
};

namespace DataTranslater {
inline constexpr auto& tranEnterInfo = readRecord<WarEnterRecord>;
inline constexpr auto& tranWarInfo = readRecord<WarInfoRecord>;
inline constexpr auto& tranCityInfo = readList<WarCityRecord>;
inline constexpr auto& tranWarRankList = readList<WarRankRecord>;
}  // namespace DataTranslater

namespace DataManager {

namespace sections {
NationWarState& nationWar();
WarEnterRecord& war();
}  // namespace sections

inline constexpr auto& setWarInfo = saveValue<sections::war>;
inline constexpr auto& getWarInfo = getValue<sections::war>;
void clearWarData();
inline constexpr auto& setWarStartTime = saveValue<sections::war, &WarEnterRecord::warStartTime>;
inline constexpr auto& getWarStartTime = getValue<sections::war, &WarEnterRecord::warStartTime>;
inline constexpr auto& setWarEndTime = saveValue<sections::war, &WarEnterRecord::warEndTime>;
inline constexpr auto& getWarEndTime = getValue<sections::war, &WarEnterRecord::warEndTime>;
inline constexpr auto& setWarCannotSignUpList =
    saveValue<sections::war, &WarEnterRecord::cannotSignUpList>;
inline constexpr auto& getWarCannotSignUpList =
    getValue<sections::war, &WarEnterRecord::cannotSignUpList>;
inline constexpr auto& setCurUserWarInfo =
    saveValue<sections::war, &WarEnterRecord::curUserWarInfo>;
inline constexpr auto& getCurUserWarInfo = getValue<sections::war, &WarEnterRecord::curUserWarInfo>;
inline constexpr auto& setLastUserWarInfo =
    saveValue<sections::war, &WarEnterRecord::lastUserWarInfo>;
inline constexpr auto& getLastUserWarInfo =
    getValue<sections::war, &WarEnterRecord::lastUserWarInfo>;
inline constexpr auto& setAllCityStatu = saveValue<sections::war, &WarEnterRecord::allCityStatu>;
inline constexpr auto& getAllCityStatu = getValue<sections::war, &WarEnterRecord::allCityStatu>;
inline constexpr auto& setLastAllCityStatu =
    saveValue<sections::war, &WarEnterRecord::lastAllCityStatu>;
inline constexpr auto& getLastAllCityStatu =
    getValue<sections::war, &WarEnterRecord::lastAllCityStatu>;

// Only what the update brings changes.
void updateCityWarInfo(const Json& wab);
void setMyDefenseNum(int count);
int getMyDefenseNum();
inline constexpr auto& setLookCityList =
    saveValue<sections::nationWar, &NationWarState::lookCityList>;
inline constexpr auto& getLookCityList =
    getValue<sections::nationWar, &NationWarState::lookCityList>;
// How many stand in a watched city; nothing when it is not watched.
std::optional<int> getLookCityInfoByPoint(int point);

void addWarFight(const Json& report);
void removeFight(const WireId& rid);  // it has been seen
void removeAllFight();
std::vector<const WarFight*> getFight();  // the first three that have not

}  // namespace DataManager
}  // namespace client
