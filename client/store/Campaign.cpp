#include "client/store/Campaign.h"

#include <algorithm>

#include "client/store/PlayerState.h"

namespace client {

int SceneProgressRecord::star() const {
  int sum = 0;
  for (const auto& [id, stage] : stages) sum += stage.star;
  return sum;
}

namespace DataManager {
namespace {

CampaignState& campaign() {
  return current().campaign;
}

int totalStar(SceneType type) {
  return type == SceneType::elite ? 15 : 30;
}

// The entry of a stage that is open; made when it is the first time.
ForcesGroupProgressRecord* progress(StageId stage) {
  const ChapterId chapter = StaticDataManager::getSceneId(stage);
  if (!chapter || !isStageOpen(stage)) return nullptr;
  auto& scene = campaign().chapters[chapter];
  scene.sceneId = chapter;
  auto& entry = scene.stages[stage];
  entry.forcesGroupId = stage;
  return &entry;
}

SceneType typeOf(ChapterId chapter) {
  const auto* row = StaticDataManager::getSceneById(chapter);
  return row ? row->sceneType : SceneType::none;
}

OpenChapter openChapter(const StaticSceneRecord& row) {
  const auto* held = getSceneDataBySceneId(row.sceneId);
  return {&row, held ? held->star() : 0, totalStar(row.sceneType), held && held->passFlag};
}

}  // namespace

void saveSceneData(const Json& us) {
  campaign().chapters.clear();
  if (!us.is_array()) return;
  for (const Json& sent : us) {
    SceneProgressRecord scene;
    RecordReader read(sent);
    read("sid", scene.sceneId);
    read("pf", scene.passFlag);
    read("st1", scene.status1);
    read("st3", scene.status3);
    for (const auto& stage : readList<ForcesGroupProgressRecord>(engine::json::at(sent, "fsl")))
      scene.stages[stage.forcesGroupId] = stage;
    campaign().chapters[scene.sceneId] = std::move(scene);
  }
}
void saveSceneLoad(bool loaded) {
  campaign().loaded = loaded;
}
bool getSceneLoad() {
  return campaign().loaded;
}
const SceneProgressRecord* getSceneDataBySceneId(ChapterId chapter) {
  const auto found = campaign().chapters.find(chapter);
  return found == campaign().chapters.end() ? nullptr : &found->second;
}
const ForcesGroupProgressRecord* getStageProgress(StageId stage) {
  return progress(stage);
}

void saveOpenGroups(const Json& dt, const char* normal, const char* normalWon, const char* elite,
                    const char* eliteWon) {
  const auto save = [&](CampaignFront& front, const char* id, const char* won) {
    if (!engine::json::has(dt, id)) return;
    front = {StageId(engine::json::small(dt, id)), engine::json::whole(dt, won) == 1};
  };
  save(campaign().normal, normal, normalWon);
  save(campaign().elite, elite, eliteWon);
}
const CampaignFront& getFront(SceneType type) {
  return type == SceneType::elite ? campaign().elite : campaign().normal;
}
void saveLastElitegroupId(StageId stage) {
  campaign().lastElite = stage;
}
bool isStageOpen(StageId stage) {
  const SceneType type = typeOf(StaticDataManager::getSceneId(stage));
  return type == SceneType::activity ||
         (type != SceneType::none && stage <= getFront(type).groupIdMax);
}

std::vector<OpenChapter> getOpenedSceneList(SceneType type) {
  const ChapterId last = StaticDataManager::getSceneId(getFront(type).groupIdMax);
  std::vector<OpenChapter> open;
  for (const auto* row : StaticDataManager::getSceneList(type))
    if (row->sceneId <= last) open.push_back(openChapter(*row));
  return open;
}
std::optional<OpenChapter> getLastEliteScene() {
  const auto* row =
      StaticDataManager::getSceneById(StaticDataManager::getSceneId(campaign().lastElite));
  if (!row) return std::nullopt;
  return OpenChapter{row, 0, totalStar(SceneType::elite), false, false};
}
std::vector<OpenStage> getOpenedforcesGroupList(ChapterId chapter) {
  std::vector<OpenStage> open;
  for (const auto* group : StaticDataManager::getForcesGroupListBySceneId(chapter))
    if (const auto* entry = progress(group->groupId)) open.push_back({group, *entry});
  std::ranges::sort(open, {}, [](const OpenStage& stage) { return stage.row->groupId; });
  return open;
}
std::vector<OpenStage> getAssaultEliteScene(ChapterId chapter) {
  auto stages = getOpenedforcesGroupList(chapter);
  const CampaignFront& front = campaign().elite;
  std::erase_if(stages, [&](const OpenStage& stage) {
    const bool won = stage.row->groupId < front.groupIdMax ||
                     (stage.row->groupId == front.groupIdMax && front.won);
    return !won || stage.attemptsLeft() <= 0;
  });
  return stages;
}

void increaseFightTimes(StageId stage, int count) {
  if (auto* entry = progress(stage)) entry->times += count;
}
void saveResetDiamond(StageId stage, int nextPrice) {
  if (auto* entry = progress(stage)) {
    entry->resetCost = nextPrice;
    entry->times = 0;
  }
}
void updateSceneGroupInfo(StageId stage, int stars) {
  if (auto* entry = progress(stage)) entry->star = std::max(entry->star, stars);
}
void updatePassFlag(StageId stage) {
  const auto* group = StaticDataManager::getForcesGroup(stage);
  if (group && group->last().isSceneLast && typeOf(group->sceneId) != SceneType::activity)
    campaign().chapters[group->sceneId].passFlag = true;
}
void passSceneAwardInfo(ChapterId chapter) {
  const auto found = campaign().chapters.find(chapter);
  if (found == campaign().chapters.end() || !found->second.passFlag) return;
  SceneProgressRecord& scene = found->second;
  const int total = totalStar(typeOf(chapter));
  const auto earn = [&](ChestState& chest, int stars) {
    if (chest == ChestState::locked && scene.star() >= stars) chest = ChestState::claimable;
  };
  earn(scene.status1, total / 3);
  earn(scene.status3, total);
}
void updateAwardStatu(ChapterId chapter, int chest, ChestState state) {
  const auto found = campaign().chapters.find(chapter);
  if (found == campaign().chapters.end()) return;
  (chest == 1 ? found->second.status1 : found->second.status3) = state;
}

void saveResetForcesTimes(int used) {
  campaign().resetsUsed = used;
}
int getResetForcesTimes() {
  const auto& vip = StaticDataManager::getVipByLevel(getVipLevel());
  return std::max(0, vip.resetForcesTimesLimit - campaign().resetsUsed);
}
void saveForcesList(const Json& fs) {
  if (!fs.is_array()) return;
  for (const Json& sent : fs)
    if (auto* entry = progress(StageId(engine::json::small(sent, "fid"))))
      entry->times = engine::json::small(sent, "ts");
  campaign().loaded = false;  // so that the campaign asks for all of it again
}

SweepRecord& sweep() {
  return campaign().sweep;
}

}  // namespace DataManager
}  // namespace client
