#include "client/store/NationWar.h"

#include "client/store/Lists.h"
#include "client/store/PlayerState.h"

namespace client::DataManager {

NationWarState& nationWar() {
  return current().nationWar;
}

void updateCityWarInfo(const Json& wab) {
  if (!wab.is_object()) return;
  auto& now = nationWar().war.curUserWarInfo;
  Json merged = now ? writeRecord(*now) : Json::object();
  merged.update(wab);
  now = readRecord<WarInfoRecord>(merged);
}

void setMyDefenseNum(int count) {
  if (auto& now = nationWar().war.curUserWarInfo) now->myDefenseNum = count;
}
int getMyDefenseNum() {
  const auto& now = nationWar().war.curUserWarInfo;
  return now ? now->myDefenseNum : 0;
}

std::optional<int> getLookCityInfoByPoint(int point) {
  const auto* city = findBy(nationWar().lookCityList, point, &WarCityRecord::point);
  return city ? std::optional(city->personNum) : std::nullopt;
}

void addWarFight(const Json& report) {
  nationWar().fights.push_back({report});
}
void removeFight(const WireId& rid) {
  for (WarFight& fight : nationWar().fights)
    if (WireId(engine::json::at(fight.report, "rid")) == rid) fight.isSee = true;
}
std::vector<const WarFight*> getFight() {
  auto unseen = select(nationWar().fights, [](const WarFight& fight) { return !fight.isSee; });
  if (unseen.size() > 3) unseen.resize(3);
  return unseen;
}

}  // namespace client::DataManager
