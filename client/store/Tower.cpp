#include "client/store/Tower.h"

namespace client {

const StaticTowerStageRecord* TowerFloorRecord::row() const {
  return StaticDataManager::getSystemTowerStageByStage(stage);
}

TowerFloorMapRecord DataTranslater::tranFloorData(const Json& md) {
  TowerFloorMapRecord floor;
  const auto cells = readList<TowerFloorMapRecord::Cell>(md);
  if (cells.empty()) return floor;
  floor.map_id = cells.front().map_id;
  floor.floor_id = cells.front().floor_id;
  for (const auto& cell : cells) {
    floor.monsters[cell.position] = cell;
    floor.total_troop_count += cell.is_troop();
    floor.troop_count += cell.is_troop() && cell.passed;
    floor.total_box_count += cell.is_box();
    floor.box_count += cell.is_box() && cell.passed;
  }
  return floor;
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

namespace DataTranslater {
std::vector<TowerFloorRecord> tranTowerListResult(const Json& sent) {
  return readList<TowerFloorRecord>(sent);
}
TrainRoomRecord tranRoomData(const Json& sent) { return readRecord<TrainRoomRecord>(sent); }
}  // namespace DataTranslater

}  // namespace client
