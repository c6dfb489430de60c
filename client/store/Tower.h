#pragma once

#include <map>
#include <string>
#include <vector>

#include "client/store/Record.h"
#include "client/tables/StaticData.h"

// The tower of floors that are cleared one a day, and the room where the player trains. What the
// server tells of them is shown and not kept.
namespace client {

struct TowerFloorRecord {
  enum class Status { failed = -1, running = 0, passed = 1 };

  int floor = 0;
  Status status = Status::running;
  int stage = 0;
  int times = 0;  // attacks

  const StaticTowerStageRecord* row() const;  // who guards it
};
void fields(Fields& field, TowerFloorRecord& floor);

struct TowerFloorMapRecord {
  struct Cell {
    int map_id = 0;
    int floor_id = 0;
    int position = 0;
    int monster_type = 0;  // 0: a troop, 1: a box
    bool passed = false;
    int monster_id = 0;

    bool is_box() const { return monster_type == 1; }
    bool is_troop() const { return monster_type == 0; }
  };

  int map_id = 0;
  int floor_id = 0;
  std::map<int, Cell> monsters;  // by their places
  int troop_count = 0;           // beaten, and in all
  int total_troop_count = 0;
  int box_count = 0;
  int total_box_count = 0;
};
template <class Visitor>
void fields(Visitor& field, TowerFloorMapRecord::Cell& cell) {
  field("mid", cell.map_id);
  field("fl", cell.floor_id);
  field("pos", cell.position);
  field("obt", cell.monster_type);
  field("psd", cell.passed);
  field("obid", cell.monster_id);
}

struct TrainRoomRecord {
  int type = 0;
  int freeTimes = 0;
  int challengeTimes = 0;
  int color = 0;
  int canBuyTimes = 0;
  int gain = 0;
  WaveId forcesId;
  std::string boneName;
  int gold = 0;
  std::string monsterName;
};
void fields(Fields& field, TrainRoomRecord& room);

namespace DataTranslater {
std::vector<TowerFloorRecord> tranTowerListResult(const Json& sent);
TowerFloorMapRecord tranFloorData(const Json& md);
TrainRoomRecord tranRoomData(const Json& sent);
}  // namespace DataTranslater

namespace DataManager {
using StaticDataManager::getSystemTowerMap;
using StaticDataManager::getSystemTowerStageByIndex;
}  // namespace DataManager

}  // namespace client
