#pragma once

#include <vector>

#include "client/store/Record.h"

// The tower in whose rooms heroes train. No screen shows it yet; towers, rooms and reports stay as
// the server sent them.
namespace client {

struct TrainingTowerState {
  Json userInfo;     // "cd": the time left, "utid": the tower where the player trains
  Json towerInfo;    // the list of towers
  WireId twid, rid;  // the tower and the room that are open
  std::vector<Json> rooms;
  std::vector<Json> reports;
  int lastReport = 1;
};

namespace DataManager {

TrainingTowerState& trainingTower();
// Those that are in use come last.
void saveRepairRoomInfo(const Json& rol);
// A room of the tower that is open, or else nothing.
void updateRepairRoomInfo(const Json& room);
// True when it is there and nobody trains in it.
bool getRepairRoomHasPersonByRoomId(const WireId& rid);

void saveRepairReportInfo(Json report);  // which gets a number, from 2
const Json* getRepairReportInfoByType(int type);
void removeRepairReportInfo(int id);

}  // namespace DataManager
}  // namespace client
