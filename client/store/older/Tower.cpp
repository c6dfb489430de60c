#include "client/store/older/Tower.h"

namespace client {

const StaticTowerStageRecord* TowerFloorRecord::row() const {
  return StaticDataManager::getSystemTowerStageByStage(stage);
}

TowerFloorMapRecord DataTranslator::tranFloorData(const Json& md) {
  TowerFloorMapRecord floor;
  const auto cells = readList<TowerFloorMapRecord::Cell>(md);
  if (cells.empty()) return floor;
  floor.mapId = cells.front().mapId;
  floor.floorId = cells.front().floorId;
  for (const auto& cell : cells) {
    floor.monsters[cell.position] = cell;
    floor.totalTroopCount += cell.isTroop();
    floor.troopCount += cell.isTroop() && cell.passed;
    floor.totalBoxCount += cell.isBox();
    floor.boxCount += cell.isBox() && cell.passed;
  }
  return floor;
}

void fields(Fields& field, TowerFloorMapRecord::Cell& cell) {
  field("mid", cell.mapId);
  field("fl", cell.floorId);
  field("pos", cell.position);
  field("obt", cell.monsterType);
  field("psd", cell.passed);
  field("obid", cell.monsterId);
}
void fields(Fields& field, TowerFloorRecord& floor) {
  field("fl", floor.floor);
  field("st", floor.status);
  field("sg", floor.stage);
  field("ts", floor.times);
}
void fields(Fields& field, TrainRoomRecord& room) {
  field("tp", room.type);
  field("ft", room.freeTimes);
  field("ct", room.challengeTimes);
  field("cl", room.color);
  field("cbt", room.canBuyTimes);
  field("cn", room.gain);
  field("fi", room.forcesId);
  field("mn", room.boneName);
  field("gold", room.gold);
  field("fn", room.monsterName);
}

namespace DataTranslator {
std::vector<TowerFloorRecord> tranTowerListResult(const Json& sent) {
  return readList<TowerFloorRecord>(sent);
}
TrainRoomRecord tranRoomData(const Json& sent) { return readRecord<TrainRoomRecord>(sent); }
}  // namespace DataTranslator

}  // namespace client
