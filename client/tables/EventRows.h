#pragma once

#include <string>
#include <vector>

#include "client/tables/Cells.h"
#include "client/tables/Ids.h"

// Events, and what they exchange. Installations may lack these files: their tables are empty then.
namespace client {

struct StaticEventRecord {
  static constexpr int noPicture = -1;  // while 0 hides the event

  int eventsId = 0;
  std::string dec_1;
  std::string dec_2;
  int imgId = 0;
  std::string panel_name;
};
template <class Visitor>
void columns(Visitor& cell, StaticEventRecord& row) {
  cell("eventsId", row.eventsId);
  cell("dec_1", row.dec_1);
  cell("dec_2", row.dec_2);
  cell("imgId", row.imgId, StaticEventRecord::noPicture);
  cell("panel_name", row.panel_name);
}
inline int keyOf(const StaticEventRecord& row) { return row.eventsId; }
void leaveOutHidden(std::vector<StaticEventRecord>& rows);

struct ActivityDrawToolRecord {
  int toolID = 0;
  std::string toolName;
  int toolType = 0;
  int isLight = 0;
  int pos = 0;
};
template <class Visitor>
void columns(Visitor& cell, ActivityDrawToolRecord& row) {
  cell("toolID", row.toolID);
  cell("toolName", row.toolName);
  cell("toolType", row.toolType);
  cell("isLight", row.isLight);
  cell("pos", row.pos);
}
inline int keyOf(const ActivityDrawToolRecord& row) { return row.toolID; }

struct StaticActivityTaskRecord {
  int activityTaskId = 0;
  int targetType = 0;
  std::string targetDesc;
  int needFinishTimes = 0;
  int point = 0;
};
template <class Visitor>
void columns(Visitor& cell, StaticActivityTaskRecord& row) {
  cell("activityTaskId", row.activityTaskId);
  cell("targetType", row.targetType);
  cell("targetDesc", row.targetDesc);
  cell("needFinishTimes", row.needFinishTimes);
  cell("point", row.point);
}
inline int keyOf(const StaticActivityTaskRecord& row) { return row.activityTaskId; }

struct StaticActivityTaskRewardRecord {
  int activityTaskRewardId = 0;
  int toolNum = 0;
  int toolId = 0;
  int toolType = 0;
  int point = 0;
};
template <class Visitor>
void columns(Visitor& cell, StaticActivityTaskRewardRecord& row) {
  cell("activityTaskRewardId", row.activityTaskRewardId);
  cell("toolNum", row.toolNum);
  cell("toolId", row.toolId);
  cell("toolType", row.toolType);
  cell("point", row.point);
}
inline int keyOf(const StaticActivityTaskRewardRecord& row) { return row.activityTaskRewardId; }

// What may be exchanged for what.
struct StaticToolExchangeRecord {
  int exchangeId = 0;
  std::string description;
  std::vector<ItemRef> preExchangeItems;
  std::vector<ItemRef> postExchangeItems;
};
template <class Visitor>
void columns(Visitor& cell, StaticToolExchangeRecord& row) {
  cell("exchangeId", row.exchangeId);
  cell("description", row.description);
  cell("preExchangeItems", row.preExchangeItems);
  cell("postExchangeItems", row.postExchangeItems);
}
inline int keyOf(const StaticToolExchangeRecord& row) { return row.exchangeId; }

// What it costs to see new goods, for each time.
struct StaticMallRefreshPriceRecord {
  int monunt = 0;
  int toolType = 0;
  int times = 0;
};
template <class Visitor>
void columns(Visitor& cell, StaticMallRefreshPriceRecord& row) {
  cell("monunt", row.monunt);
  cell("toolType", row.toolType);
  cell("times", row.times);
}
inline int keyOf(const StaticMallRefreshPriceRecord& row) { return row.times; }

}  // namespace client
