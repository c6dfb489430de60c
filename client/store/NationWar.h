#pragma once

#include <string>
#include <vector>

#include "client/store/Record.h"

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

namespace DataManager {

NationWarState& nationWar();
// Only what the update brings changes.
void updateCityWarInfo(const Json& wab);
void setMyDefenseNum(int count);
int getMyDefenseNum();
// How many stand in a watched city; nothing when it is not watched.
std::optional<int> getLookCityInfoByPoint(int point);

void addWarFight(const Json& report);
void removeFight(const WireId& rid);      // it has been seen
std::vector<const WarFight*> getFight();  // the first three that have not

}  // namespace DataManager
}  // namespace client
