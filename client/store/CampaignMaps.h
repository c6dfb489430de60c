#pragma once

#include <array>
#include <map>
#include <vector>

#include "client/store/Campaign.h"

// The campaign as its maps show it, and what dungeons and stages hold.
namespace client {

// Ten chapters in a row, and where they stand.
struct CampaignMap {
  struct Place {
    ChapterId sceneId;
    const StaticSceneRecord* row = nullptr;
    bool isOpen = false;
    bool isTop = false;  // the newest that is open
    int x = 0;
    int y = 0;
  };
  int id = 0;  // from 1
  std::array<Place, 10> sceneList;
};

// A chapter that is open for some days.
struct ActivityScene {
  const StaticSceneRecord* row = nullptr;
  std::int64_t openTime = 0;
  std::int64_t endTime = 0;
  bool isOpen = false;
  double remainTime = 0;  // hours until it ends or opens
};

namespace DataTranslator {
// What midnight leaves of the attempts, by stage.
std::map<StageId, int> tranForcesGroupList(const Json& fs);
}  // namespace DataTranslator

namespace DataManager {

using StaticDataManager::getForcesDrop;

CampaignMap getNormalMap(int id);
std::vector<CampaignMap> getNormalMapList();  // up to the one with the newest chapter
// Without a chapter, where the newest one stands.
int getNormalMapIdFromSceneId(ChapterId chapter = {});
int getEliteMapIdFromSceneId(ChapterId chapter = {});
bool isOpenedNewMap();                            // the newest stage begins one
StageId getMaxGroupIdByScene(ChapterId chapter);  // its last stage
StageId getNormalMapListLastGroupId();
// The same chapters on pages of six, all of the newest page.
std::map<int, std::vector<const StaticSceneRecord*>> getCanSeeMapList();

bool isFinishLastEliteForce(ChapterId chapter);  // an assault is possible
void saveEliteTipsStatus(bool remind);
bool getEliteTipsStatus();

// Without those that are over.
std::vector<ActivityScene> getActivitySceneList(std::int64_t serverMs);

// The first stage of a resource dungeon that fits; null when there is none.
const StaticResourcePassRecord* getResourceDifInfo(int dungeon, int difficulty);
const StaticResourcePassRecord* getResourceDifPassInfo(int dungeon, int difficulty, int stage);
const StaticResourcePassRecord* getResourceDifPassStarInfo(int dungeon, int difficulty, int stage,
                                                           int stars);
// The box of an expedition's stage.
inline constexpr auto& getBoxInfoByIndex = StaticDataManager::getExpeditionBox;

}  // namespace DataManager
}  // namespace client
