#pragma once

#include <string>

#include "client/tables/Cells.h"

// Towers in which heroes train, and what it opens. Installations may lack these files: their tables
// are empty then.
namespace client {

struct StaticDeifyNodeRecord {
  int heroId = 0;
  int deifyNodeLevel = 0;
  int type = 0;
  int life = 0;
  int physicalAttack = 0;
  int physicalDefense = 0;
  int systemDeityNode = 0;
  int needGodSoulNum = 0;
};
template <class Visitor>
void columns(Visitor& cell, StaticDeifyNodeRecord& row) {
  cell("heroId", row.heroId);
  cell("deifyNodeLevel", row.deifyNodeLevel);
  cell("type", row.type);
  cell("life", row.life);
  cell("physicalAttack", row.physicalAttack);
  cell("physicalDefense", row.physicalDefense);
  cell("systemDeityNode", row.systemDeityNode);
  cell("needGodSoulNum", row.needGodSoulNum);
}
inline int keyOf(const StaticDeifyNodeRecord& row) { return row.heroId; }

// A tower in which heroes train.
struct StaticDeifyTowerRecord {
  int systemTowerId = 0;
  int id = 0;
  std::string towerName;
  int openLevel = 0;
  int roomNum = 0;
  int img = 0;
  int practiceImg = 0;
  int doubleOutputPrice = 0;
  int protectTimePrice = 0;
  int output = 0;
  int copper = 0;
};
template <class Visitor>
void columns(Visitor& cell, StaticDeifyTowerRecord& row) {
  cell("systemTowerId", row.systemTowerId);
  cell("id", row.id);
  cell("towerName", row.towerName);
  cell("openLevel", row.openLevel);
  cell("roomNum", row.roomNum);
  cell("img", row.img);
  cell("practiceImg", row.practiceImg);
  cell("doubleOutputPrice", row.doubleOutputPrice);
  cell("protectTimePrice", row.protectTimePrice);
  cell("output", row.output);
  cell("copper", row.copper);
}
inline int keyOf(const StaticDeifyTowerRecord& row) { return row.systemTowerId; }

struct StaticDeifyRoomRecord {
  int id = 0;
  std::string roomName;
  int roomId = 0;
  int towerId = 0;
};
template <class Visitor>
void columns(Visitor& cell, StaticDeifyRoomRecord& row) {
  cell("id", row.id);
  cell("roomName", row.roomName);
  cell("roomId", row.roomId);
  cell("towerId", row.towerId);
}
inline int keyOf(const StaticDeifyRoomRecord& row) { return row.towerId; }

}  // namespace client
