#pragma once

#include <string>
#include <vector>

#include "client/store/Record.h"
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
  std::vector<WarCityRecord> allCityStates, lastAllCityStates;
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

namespace DataTranslator {
WarEnterRecord tranEnterInfo(const Json& sent);
WarInfoRecord tranWarInfo(const Json& sent);
std::vector<WarCityRecord> tranCityInfo(const Json& sent);
std::vector<WarRankRecord> tranWarRankList(const Json& sent);
}  // namespace DataTranslator

namespace DataManager {

namespace sections {
NationWarState& nationWar();
WarEnterRecord& war();
}  // namespace sections

void setWarInfo(WarEnterRecord value);
const WarEnterRecord& getWarInfo();
void clearWarData();
void setWarStartTime(std::int64_t value);
std::int64_t getWarStartTime();
void setWarEndTime(std::int64_t value);
std::int64_t getWarEndTime();
void setWarCannotSignUpList(std::vector<int> value);
const std::vector<int>& getWarCannotSignUpList();
void setCurUserWarInfo(std::optional<WarInfoRecord> value);
const std::optional<WarInfoRecord>& getCurUserWarInfo();
void setLastUserWarInfo(std::optional<WarInfoRecord> value);
const std::optional<WarInfoRecord>& getLastUserWarInfo();
void setAllCityStates(std::vector<WarCityRecord> value);
const std::vector<WarCityRecord>& getAllCityStates();
void setLastAllCityStates(std::vector<WarCityRecord> value);
const std::vector<WarCityRecord>& getLastAllCityStates();

// Only what the update brings changes.
void updateCityWarInfo(const Json& wab);
void setMyDefenseNum(int count);
int getMyDefenseNum();
void setLookCityList(std::vector<WarCityRecord> value);
const std::vector<WarCityRecord>& getLookCityList();
// How many stand in a watched city; nothing when it is not watched.
std::optional<int> getLookCityInfoByPoint(int point);

void addWarFight(const Json& report);
void removeFight(const WireId& rid);  // it has been seen
void removeAllFight();
std::vector<const WarFight*> getFight();  // the first three that have not

}  // namespace DataManager
}  // namespace client
