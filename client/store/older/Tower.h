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
    int mapId = 0;
    int floorId = 0;
    int position = 0;
    int monsterType = 0;  // 0: a troop, 1: a box
    bool passed = false;
    int monsterId = 0;

    bool isBox() const { return monsterType == 1; }
    bool isTroop() const { return monsterType == 0; }
  };

  int mapId = 0;
  int floorId = 0;
  std::map<int, Cell> monsters;  // by their places
  int troopCount = 0;            // beaten, and in all
  int totalTroopCount = 0;
  int boxCount = 0;
  int totalBoxCount = 0;
};
void fields(Fields& field, TowerFloorMapRecord::Cell& cell);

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

namespace DataTranslator {
std::vector<TowerFloorRecord> tranTowerListResult(const Json& sent);
TowerFloorMapRecord tranFloorData(const Json& md);
TrainRoomRecord tranRoomData(const Json& sent);
}  // namespace DataTranslator

namespace DataManager {
using StaticDataManager::getSystemTowerMap;
using StaticDataManager::getSystemTowerStageByIndex;
}  // namespace DataManager

}  // namespace client
