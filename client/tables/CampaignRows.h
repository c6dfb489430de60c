#pragma once

#include <map>
#include <string>
#include <vector>

#include "client/tables/Ids.h"

// The campaign: chapters of stages, stages of waves.
namespace client {

enum class SceneType { none = 0, normal = 1, elite = 2, activity = 3, tower = 4, bossFight = 5 };

// A chapter.
struct StaticSceneRecord {
  ChapterId sceneId;
  std::string sceneName;
  int sceneLevel = 0;
  std::string levelInfo;
  std::string heroInfo;
  SceneType sceneType = SceneType::none;
  int imgId = 0;
  GiftBagId oneStarReward, twoStarReward, thirdStarReward;
};
template <class Visitor>
void columns(Visitor& cell, StaticSceneRecord& row) {
  cell("sceneId", row.sceneId);
  cell("sceneName", row.sceneName);
  cell("sceneLevel", row.sceneLevel);
  cell("levelInfo", row.levelInfo);
  cell("heroInfo", row.heroInfo);
  cell("sceneType", row.sceneType);
  cell("imgId", row.imgId);
  cell("oneStarReward", row.oneStarReward);
  cell("twoStarReward", row.twoStarReward);
  cell("thirdStarReward", row.thirdStarReward);
}
inline int keyOf(const StaticSceneRecord& row) { return row.sceneId.value; }

// A wave.
struct StaticForcesRecord {
  WaveId forcesId;
  StageId groupId;
  ChapterId sceneId;
  int orderInGroup = 0;  // from 1
  std::string forcesName;
  std::string forcesDesc;
  SceneType forcesType = SceneType::none;
  int forcesLevel = 0;
  int openLevel = 0;
  int needPower = 0;  // stamina
  int timesLimit = 0;
  int imgId = 0;
  bool isLast = false;       // beating it beats the stage
  bool isSceneLast = false;  // and this one the chapter

  std::string icon() const;
};
template <class Visitor>
void columns(Visitor& cell, StaticForcesRecord& row) {
  cell("forcesId", row.forcesId);
  cell("groupId", row.groupId);
  cell("sceneId", row.sceneId);
  cell("orderInGroup", row.orderInGroup);
  cell("forcesName", row.forcesName);
  cell("forcesDesc", row.forcesDesc);
  cell("forcesType", row.forcesType);
  cell("forcesLevel", row.forcesLevel);
  cell("openLevel", row.openLevel);
  cell("needPower", row.needPower);
  cell("timesLimit", row.timesLimit);
  cell("imgId", row.imgId);
  cell("isLast", row.isLast);
  cell("isSceneLast", row.isSceneLast);
}
inline int keyOf(const StaticForcesRecord& row) { return row.forcesId.value; }

// A stage, fought as one.
struct StaticForcesGroupRecord {
  StageId groupId;
  ChapterId sceneId;
  int timesLimit = 0;
  std::map<int, const StaticForcesRecord*> forces;  // by their order

  const StaticForcesRecord& first() const { return *forces.begin()->second; }
  const StaticForcesRecord& last() const { return *forces.rbegin()->second; }
  int needPower() const;  // of all waves together
};

// Where a chapter stands on the map.
struct StaticScenePositionRecord {
  ChapterId sceneId;
  int x = 0;
  int y = 0;
};
template <class Visitor>
void columns(Visitor& cell, StaticScenePositionRecord& row) {
  cell("sceneId", row.sceneId);
  cell("x", row.x);
  cell("y", row.y);
}
inline int keyOf(const StaticScenePositionRecord& row) { return row.sceneId.value; }

struct StaticForcesDropRecord {
  StageId groupId;
  ItemType toolType = ItemType::none;
  int toolId = 0;
  int toolNum = 0;

  ItemRef item() const { return {toolType, toolId, toolNum}; }
};
template <class Visitor>
void columns(Visitor& cell, StaticForcesDropRecord& row) {
  cell("groupId", row.groupId);
  cell("toolType", row.toolType);
  cell("toolId", row.toolId);
  cell("toolNum", row.toolNum);
}
inline int keyOf(const StaticForcesDropRecord& row) { return row.groupId.value; }

}  // namespace client
