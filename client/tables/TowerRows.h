#pragma once

#include <string>
#include <vector>

#include "client/tables/Cells.h"

// The tower and its floors. Installations may lack these files: their tables are empty then.
namespace client {

// A floor of the tower and who guards it.
struct StaticTowerStageRecord {
  int index = 0;  // its place in the file, from 1
  int stage = 0;
  int bossImgId = 0;
  int level = 0;
  std::string bossName;
  std::string stageDesc;

  std::string icon() const;
};
template <class Visitor>
void columns(Visitor& cell, StaticTowerStageRecord& row) {
  cell("stage", row.stage);
  cell("bossImgId", row.bossImgId);
  cell("level", row.level);
  cell("bossName", row.bossName);
  cell("stageDesc", row.stageDesc);
}
inline int keyOf(const StaticTowerStageRecord& row) { return row.stage; }
void countStages(std::vector<StaticTowerStageRecord>& rows);

// The ground of a tower's floor.
struct StaticTowerMapRecord {
  struct Cell {
    bool left = false, right = false, top = false, bottom = false;  // one may walk on that way
    int pos = 0;
    bool empty = false;  // nothing is in the way
    int deck_id = 0;     // what is
  };

  int towerMapId = 0;
  int width = 0;
  int height = 0;
  int startPos = 0;
  int endPos = 0;
  std::vector<Cell> grid;
};
template <class Visitor>
void columns(Visitor& cell, StaticTowerMapRecord::Cell& ground) {
  cell("left", ground.left);
  cell("right", ground.right);
  cell("top", ground.top);
  cell("bottom", ground.bottom);
  cell("pos", ground.pos);
  cell("empty", ground.empty);
  cell("deck_id", ground.deck_id);
}
template <class Visitor>
void columns(Visitor& cell, StaticTowerMapRecord& row) {
  cell("towerMapId", row.towerMapId);
  cell("width", row.width);
  cell("height", row.height);
  cell("startPos", row.startPos);
  cell("endPos", row.endPos);
  cell("grid", row.grid);
}

}  // namespace client
