#include "client/store/TrainingTower.h"

#include <algorithm>

#include "client/store/PlayerState.h"

namespace client::DataManager {
namespace {

void sortRooms() {
  std::ranges::stable_sort(trainingTower().rooms, {},
                           [](const Json& room) { return engine::json::whole(room, "ilu"); });
}
Json* roomOf(const WireId& rid) {
  for (Json& room : trainingTower().rooms)
    if (WireId(engine::json::at(room, "rid")) == rid) return &room;
  return nullptr;
}

}  // namespace

TrainingTowerState& trainingTower() {
  return current().trainingTower;
}

void saveRepairRoomInfo(const Json& rol) {
  trainingTower().rooms = readList<Json>(rol);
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
  report["id"] = ++trainingTower().lastReport;
  trainingTower().reports.push_back(std::move(report));
}
const Json* getRepairReportInfoByType(int type) {
  for (const Json& report : trainingTower().reports)
    if (engine::json::small(report, "tp") == type) return &report;
  return nullptr;
}
void removeRepairReportInfo(int id) {
  std::erase_if(trainingTower().reports,
                [id](const Json& report) { return engine::json::small(report, "id") == id; });
}

}  // namespace client::DataManager
