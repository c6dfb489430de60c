#pragma once

#include <vector>

#include "client/store/Heroes.h"
#include "client/store/Record.h"

// Heroes who are made gods, and the tower in whose rooms they train. No screen shows it yet;
// towers, rooms and reports stay as the server sent them.
namespace client {

struct TrainingTowerRecord {
  Json userInfo;     // "cd": the time left, "utid": the tower where the player trains
  Json towerInfo;    // the list of towers
  WireId twid, rid;  // the tower and the room that are open
};

struct TrainingTowerState {
  TrainingTowerRecord info;
  std::vector<Json> rooms;
  std::vector<Json> reports;
  int lastReport = 1;
};

namespace DataManager {

namespace sections {
TrainingTowerState& trainingTower();
TrainingTowerRecord& repair();
}  // namespace sections

HeroList getGodHeroList();  // who has come furthest first
// What the nodes of a character add up to that level.
struct DeifyBonus {
  int life = 0;
  int physicalAttack = 0;
  int physicalDefense = 0;
};
DeifyBonus getAllAtt(CharacterId hero, int nodeLevel);

void saveRepairInfo(TrainingTowerRecord value);
const TrainingTowerRecord& getRepairInfo();
void saveRepairUserInfo(Json value);
const Json& getRepairUserInfo();
void saveRepairTowerData(Json value);
const Json& getRepairTowerData();
void saveCurRepairTowerID(WireId value);
const WireId& getCurRepairTowerID();
void saveCurRepairRoomID(WireId value);
const WireId& getCurRepairRoomID();

// Those that are in use come last.
void saveRepairRoomInfo(const Json& rol);
// A room of the tower that is open, or else nothing.
void updateRepairRoomInfo(const Json& room);
const std::vector<Json>& getRepairRoomInfo();
// In spite of its name it is true when the room is there and nobody trains in it.
bool getRepairRoomHasPersonByRoomId(const WireId& rid);

void saveRepairReportInfo(Json report);  // which gets a number, from 2
const std::vector<Json>& getRepairReportList();
const Json* getRepairReportInfoByType(int type);
void removeRepairReportInfo(int id);

}  // namespace DataManager
}  // namespace client
