#include "client/store/CampaignMaps.h"

#include <algorithm>
#include <optional>

#include "client/store/PlayerState.h"

namespace client {

std::map<StageId, int> DataTranslator::tranForcesGroupList(const Json& fs) {
  std::map<StageId, int> times;
  for (const auto& stage : readList<ForcesGroupProgressRecord>(fs))
    times[stage.forcesGroupId] = stage.times;
  return times;
}

namespace DataManager {
namespace {

ChapterId newestChapter() { return getSceneId(getGroupIdMax()); }
// The page on which the chapter of that number stands.
int pageOf(int chapter, int chaptersOnPage) {
  return std::max(1, (chapter + chaptersOnPage - 1) / chaptersOnPage);
}

const StaticResourcePassRecord* findResource(int dungeon, int difficulty, std::optional<int> stage,
                                             std::optional<int> stars) {
  for (const auto* row : StaticDataManager::tables().resources.all(dungeon))
    if (row->dif == difficulty && row->pass == stage.value_or(row->pass) &&
        row->starNum == stars.value_or(row->starNum))
      return row;
  return nullptr;
}

}  // namespace

CampaignMap getNormalMap(int id) {
  CampaignMap map{.id = id, .sceneList = {}};
  const ChapterId newest = newestChapter();
  int number = (id - 1) * static_cast<int>(map.sceneList.size());
  for (CampaignMap::Place& place : map.sceneList) {
    place.sceneId = ChapterId(++number);
    place.row = getSceneById(place.sceneId);
    place.isOpen = place.sceneId <= newest;
    place.isTop = place.sceneId == newest;
    if (const auto* position = StaticDataManager::getScenePosition(place.sceneId)) {
      place.x = position->x;
      place.y = position->y;
    }
  }
  return map;
}
std::vector<CampaignMap> getNormalMapList() {
  std::vector<CampaignMap> maps;
  for (int id = 1; id <= getNormalMapIdFromSceneId(); ++id) maps.push_back(getNormalMap(id));
  return maps;
}
int getNormalMapIdFromSceneId(ChapterId chapter) {
  return pageOf((chapter ? chapter : newestChapter()).value, 10);
}
int getEliteMapIdFromSceneId(ChapterId chapter) {
  return pageOf((chapter ? chapter : getSceneId(getEliteGroupIdMax())).value % 10000, 10);
}
bool isOpenedNewMap() {
  const auto chapters = StaticDataManager::getSceneList(SceneType::normal);
  const auto newest = std::ranges::find(chapters, newestChapter(), &StaticSceneRecord::sceneId);
  if (newest == chapters.end() || (newest - chapters.begin()) % 10 != 0) return false;
  const auto& stages = getForcesGroupList((*newest)->sceneId);
  return !stages.empty() && stages.back()->groupId == getGroupIdMax();
}
StageId getMaxGroupIdByScene(ChapterId chapter) {
  const auto& stages = getForcesGroupList(chapter);
  return stages.empty() ? StageId() : stages.front()->groupId;
}
StageId getNormalMapListLastGroupId() {
  return getMaxGroupIdByScene(getNormalMap(getNormalMapIdFromSceneId()).sceneList.back().sceneId);
}
std::map<int, std::vector<const StaticSceneRecord*>> getCanSeeMapList() {
  constexpr int onPage = 6;
  const ChapterId newest = newestChapter();
  const ChapterId last(newest ? pageOf(newest.value, onPage) * onPage : 0);
  std::map<int, std::vector<const StaticSceneRecord*>> pages;
  for (const auto* chapter : StaticDataManager::getSceneList(SceneType::normal))
    if (chapter->sceneId <= last) pages[pageOf(chapter->sceneId.value, onPage)].push_back(chapter);
  return pages;
}

bool isFinishLastEliteForce(ChapterId chapter) { return !getAssaultEliteScene(chapter).empty(); }
void saveEliteTipsStatus(bool remind) { current().campaign.eliteTips = remind; }
bool getEliteTipsStatus() { return current().campaign.eliteTips; }

std::vector<ActivityScene> getActivitySceneList(std::int64_t now) {
  constexpr double hour = 3'600'000;
  const auto& windows = current().events.sceneWindows;
  std::vector<ActivityScene> scenes;
  if (windows.empty()) return scenes;
  for (const auto* row : StaticDataManager::getSceneList(SceneType::activity)) {
    ActivityScene scene{.row = row};
    const auto window =
        std::ranges::find(windows, row->sceneId, &ActivitySceneConfigRecord::sceneId);
    if (window != windows.end()) {
      scene.openTime = window->openTime;
      scene.endTime = window->endTime;
      scene.isOpen = scene.openTime < now && now < scene.endTime;
      const std::int64_t next = scene.isOpen ? scene.endTime : scene.openTime;
      scene.remainTime = static_cast<double>(next - now) / hour;
    }
    if (scene.remainTime >= 0) scenes.push_back(scene);
  }
  return scenes;
}

const StaticResourcePassRecord* getResourceDifInfo(int dungeon, int difficulty) {
  return findResource(dungeon, difficulty, {}, {});
}
const StaticResourcePassRecord* getResourceDifPassInfo(int dungeon, int difficulty, int stage) {
  return findResource(dungeon, difficulty, stage, {});
}
const StaticResourcePassRecord* getResourceDifPassStarInfo(int dungeon, int difficulty, int stage,
                                                           int stars) {
  return findResource(dungeon, difficulty, stage, stars);
}

}  // namespace DataManager
}  // namespace client
