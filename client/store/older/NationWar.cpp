#include "client/store/older/NationWar.h"

#include "client/store/Lists.h"
#include "client/store/PlayerState.h"

namespace client::DataManager {

NationWarState& sections::nationWar() { return current().nationWar; }
WarEnterRecord& sections::war() { return current().nationWar.war; }

void clearWarData() { setWarInfo({}); }

void updateCityWarInfo(const Json& wab) {
  if (!wab.is_object()) return;
  auto& now = sections::war().curUserWarInfo;
  Json merged = now ? writeRecord(*now) : Json::object();
  merged.update(wab);
  now = DataTranslator::tranWarInfo(merged);
}

void setMyDefenseNum(int count) {
  if (auto& now = sections::war().curUserWarInfo) now->myDefenseNum = count;
}
int getMyDefenseNum() {
  const auto& now = sections::war().curUserWarInfo;
  return now ? now->myDefenseNum : 0;
}

std::optional<int> getLookCityInfoByPoint(int point) {
  const auto* city = findBy(getLookCityList(), point, &WarCityRecord::point);
  return city ? std::optional(city->personNum) : std::nullopt;
}

void addWarFight(const Json& report) { sections::nationWar().fights.push_back({report}); }
void removeFight(const WireId& rid) {
  for (WarFight& fight : sections::nationWar().fights)
    if (WireId(engine::json::at(fight.report, "rid")) == rid) fight.isSee = true;
}
void removeAllFight() { sections::nationWar().fights.clear(); }
std::vector<const WarFight*> getFight() {
  auto unseen =
      select(sections::nationWar().fights, [](const WarFight& fight) { return !fight.isSee; });
  if (unseen.size() > 3) unseen.resize(3);
  return unseen;
}

}  // namespace client::DataManager

namespace client {

void fields(Fields& field, WarInfoRecord& info) {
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
void fields(Fields& field, WarCityRecord& city) {
  field("po", city.point);
  field("cid", city.countryID);
  field("pn", city.personNum);
}
void fields(Fields& field, WarRankRecord& row) {
  field("un", row.nickname);
  field("rk", row.rank);
  field("ul", row.userLevel);
  field("uv", row.userVipLevel);
  field("shid", row.systemHeroID);
  field("atn", row.attackNum);
  field("st", row.status);
}
void fields(Fields& field, WarEnterRecord& war) {
  field("stm", war.warStartTime);
  field("etm", war.warEndTime);
  field("hl", war.cannotSignUpList);
  field("uws", war.curUserWarInfo);
  field("pus", war.lastUserWarInfo);
  field("cl", war.allCityStates);
  field("pcl", war.lastAllCityStates);
}

namespace DataTranslator {
WarEnterRecord tranEnterInfo(const Json& sent) { return readRecord<WarEnterRecord>(sent); }
WarInfoRecord tranWarInfo(const Json& sent) { return readRecord<WarInfoRecord>(sent); }
std::vector<WarCityRecord> tranCityInfo(const Json& sent) { return readList<WarCityRecord>(sent); }
std::vector<WarRankRecord> tranWarRankList(const Json& sent) {
  return readList<WarRankRecord>(sent);
}
}  // namespace DataTranslator

namespace DataManager {
void setWarStartTime(std::int64_t value) { sections::war().warStartTime = value; }
std::int64_t getWarStartTime() { return sections::war().warStartTime; }
void setWarEndTime(std::int64_t value) { sections::war().warEndTime = value; }
std::int64_t getWarEndTime() { return sections::war().warEndTime; }
void setWarCannotSignUpList(std::vector<int> value) {
  sections::war().cannotSignUpList = std::move(value);
}
const std::vector<int>& getWarCannotSignUpList() { return sections::war().cannotSignUpList; }
void setCurUserWarInfo(std::optional<WarInfoRecord> value) {
  sections::war().curUserWarInfo = std::move(value);
}
const std::optional<WarInfoRecord>& getCurUserWarInfo() { return sections::war().curUserWarInfo; }
void setLastUserWarInfo(std::optional<WarInfoRecord> value) {
  sections::war().lastUserWarInfo = std::move(value);
}
const std::optional<WarInfoRecord>& getLastUserWarInfo() { return sections::war().lastUserWarInfo; }
void setAllCityStates(std::vector<WarCityRecord> value) {
  sections::war().allCityStates = std::move(value);
}
const std::vector<WarCityRecord>& getAllCityStates() { return sections::war().allCityStates; }
void setLastAllCityStates(std::vector<WarCityRecord> value) {
  sections::war().lastAllCityStates = std::move(value);
}
const std::vector<WarCityRecord>& getLastAllCityStates() {
  return sections::war().lastAllCityStates;
}
void setLookCityList(std::vector<WarCityRecord> value) {
  sections::nationWar().lookCityList = std::move(value);
}
const std::vector<WarCityRecord>& getLookCityList() { return sections::nationWar().lookCityList; }
void setWarInfo(WarEnterRecord value) { sections::war() = std::move(value); }
const WarEnterRecord& getWarInfo() { return sections::war(); }
}  // namespace DataManager

}  // namespace client
