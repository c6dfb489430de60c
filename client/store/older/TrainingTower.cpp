#include "client/store/older/TrainingTower.h"

#include <algorithm>

#include "client/store/Lists.h"
#include "client/store/PlayerState.h"

namespace client::DataManager {
namespace {

void sortRooms() {
  std::ranges::stable_sort(sections::trainingTower().rooms, {},
                           [](const Json& room) { return engine::json::whole(room, "ilu"); });
}
Json* roomOf(const WireId& rid) {
  for (Json& room : sections::trainingTower().rooms)
    if (WireId(engine::json::at(room, "rid")) == rid) return &room;
  return nullptr;
}

}  // namespace

TrainingTowerState& sections::trainingTower() { return current().trainingTower; }
TrainingTowerRecord& sections::repair() { return current().trainingTower.info; }

HeroList getGodHeroList() {
  constexpr int godly = 6, lowest = 120;
  HeroList gods = select(getHeroList(), [](const HeroRecord& hero) {
    return hero.row().color == godly && hero.level >= lowest;
  });
  orderBy(gods, most(&HeroRecord::systemDeifyId));
  return gods;
}
DeifyBonus getAllAtt(CharacterId hero, int nodeLevel) {
  DeifyBonus sum;
  // Each kind of node gives one attribute.
  for (const auto* node : StaticDataManager::getSystemDeifyNodeUnderLevel(hero, nodeLevel)) {
    if (node->type == 1) sum.life += node->life;
    if (node->type == 2) sum.physicalAttack += node->physicalAttack;
    if (node->type == 3) sum.physicalDefense += node->physicalDefense;
  }
  return sum;
}

void saveRepairRoomInfo(const Json& rol) {
  sections::trainingTower().rooms = readList<Json>(rol);
  sortRooms();
}

void updateRepairRoomInfo(const Json& room) {
  if (Json* known = roomOf(WireId(engine::json::at(room, "rid")))) *known = room;
  sortRooms();
}

bool getRepairRoomHasPersonByRoomId(const WireId& rid) {
  const Json* room = roomOf(rid);
  return room && !engine::json::has(*room, "uid");
}

void saveRepairReportInfo(Json report) {
  report["id"] = ++sections::trainingTower().lastReport;
  sections::trainingTower().reports.push_back(std::move(report));
}
const Json* getRepairReportInfoByType(int type) {
  for (const Json& report : sections::trainingTower().reports)
    if (engine::json::small(report, "type") == type) return &report;
  return nullptr;
}
void removeRepairReportInfo(int id) {
  std::erase_if(sections::trainingTower().reports,
                [id](const Json& report) { return engine::json::small(report, "id") == id; });
}

void saveRepairUserInfo(Json value) { sections::repair().userInfo = std::move(value); }
const Json& getRepairUserInfo() { return sections::repair().userInfo; }
void saveRepairTowerData(Json value) { sections::repair().towerInfo = std::move(value); }
const Json& getRepairTowerData() { return sections::repair().towerInfo; }
void saveCurRepairTowerID(WireId value) { sections::repair().twid = std::move(value); }
const WireId& getCurRepairTowerID() { return sections::repair().twid; }
void saveCurRepairRoomID(WireId value) { sections::repair().rid = std::move(value); }
const WireId& getCurRepairRoomID() { return sections::repair().rid; }
const std::vector<Json>& getRepairRoomInfo() { return sections::trainingTower().rooms; }
const std::vector<Json>& getRepairReportList() { return sections::trainingTower().reports; }
void saveRepairInfo(TrainingTowerRecord value) { sections::repair() = std::move(value); }
const TrainingTowerRecord& getRepairInfo() { return sections::repair(); }

}  // namespace client::DataManager
