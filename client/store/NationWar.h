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
void fields(Fields& field, WarInfoRecord& info);

struct WarCityRecord {
  int point = 0;
  int countryID = 0;
  int personNum = 0;
};
void fields(Fields& field, WarCityRecord& city);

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
void fields(Fields& field, WarRankRecord& row);

struct WarEnterRecord {
  std::int64_t warStartTime = 0;
  std::int64_t warEndTime = 0;
  std::vector<int> cannotSignUpList;  // countries
  std::optional<WarInfoRecord> curUserWarInfo, lastUserWarInfo;
  std::vector<WarCityRecord> allCityStatu, lastAllCityStatu;
};
void fields(Fields& field, WarEnterRecord& war);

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
