#include "client/store/Campaign.h"

#include <algorithm>
#include <array>

#include "client/store/PlayerState.h"

namespace client {

int SceneProgressRecord::star() const {
  int sum = 0;
  for (const auto& [id, stage] : stages) sum += stage.star;
  return sum;
}

namespace DataManager {
namespace {

CampaignState& campaign() { return current().campaign; }

int totalStar(SceneType type) { return type == SceneType::elite ? 15 : 30; }

SceneProgressRecord* held(ChapterId chapter) {
  const auto found = campaign().chapters.find(chapter);
  return found == campaign().chapters.end() ? nullptr : &found->second;
}

// The entry of a stage that is open; made when it is the first time.
ForcesGroupProgressRecord* progress(StageId stage) {
  const ChapterId chapter = getSceneId(stage);
  if (!chapter || !isStageOpen(stage)) return nullptr;
  auto& scene = campaign().chapters[chapter];
  scene.sceneId = chapter;
  auto& entry = scene.stages[stage];
  entry.forcesGroupId = stage;
  return &entry;
}

ChestState& chestOf(SceneProgressRecord& scene, int chest) {
  return chest == 1 ? scene.status1 : scene.status3;
}

std::vector<OpenChapter> openChapters(SceneType type) {
  const ChapterId last = getSceneId(getFront(type).groupIdMax);
  std::vector<OpenChapter> open;
  for (const auto* row : StaticDataManager::getSceneList(type)) {
    if (row->sceneId > last) break;
    const auto* scene = held(row->sceneId);
    open.push_back({row, getSceneStar(row->sceneId), totalStar(type), scene && scene->passFlag});
  }
  return open;
}

}  // namespace

void saveSceneData(const Json& us) {
  campaign().chapters.clear();
  if (!us.is_array()) return;
  for (const Json& sent : us) {
    SceneProgressRecord scene;
    Fields read = Fields::of(sent);
    read("sid", scene.sceneId);
    read("pf", scene.passFlag);
    read("st1", scene.status1);
    read("st2", scene.status2);
    read("st3", scene.status3);
    for (const auto& stage : readList<ForcesGroupProgressRecord>(engine::json::at(sent, "fsl")))
      scene.stages[stage.forcesGroupId] = stage;
    campaign().chapters[scene.sceneId] = std::move(scene);
  }
}
void saveSceneLoad(bool loaded) { campaign().loaded = loaded; }
bool getSceneLoad() { return campaign().loaded; }
void saveForcesLoadSucc(bool loaded) { campaign().forcesLoaded = loaded; }
bool isForcesLoadSucc() { return campaign().forcesLoaded; }
void saveBattleSceneData(Json value) { campaign().view = std::move(value); }
const Json& getBattleView() { return campaign().view; }

void saveGroupIdMax(SceneType type, const std::optional<StageId>& newest, bool won) {
  if (newest) (type == SceneType::elite ? campaign().elite : campaign().normal) = {*newest, won};
}
const CampaignFront& getFront(SceneType type) {
  return type == SceneType::elite ? campaign().elite : campaign().normal;
}
StageId getGroupIdMax() { return campaign().normal.groupIdMax; }
StageId getEliteGroupIdMax() { return campaign().elite.groupIdMax; }
bool canGoOnInNormalScene() { return !campaign().normal.won; }
bool canGoOnInEliteScene() { return !campaign().elite.won; }
void saveLastEliteGroupId(StageId stage) { campaign().lastElite = stage; }
bool isStageOpen(StageId stage) {
  const auto* row = getSceneById(getSceneId(stage));
  return row &&
         (row->sceneType == SceneType::activity || stage <= getFront(row->sceneType).groupIdMax);
}
SceneType getSceneType(ChapterId chapter) {
  if (const auto* row = getSceneById(chapter)) return row->sceneType;
  constexpr std::array byNumber{SceneType::normal,   SceneType::none,  SceneType::elite,
                                SceneType::activity, SceneType::tower, SceneType::bossFight};
  const auto range = static_cast<std::size_t>(std::max(0, chapter.value) / 10000);
  return range < byNumber.size() ? byNumber[range] : SceneType::none;
}
bool isEliteCampaignScene(ChapterId chapter) { return getSceneType(chapter) == SceneType::elite; }

std::vector<OpenChapter> getOpenedSceneList() { return openChapters(SceneType::normal); }
std::vector<OpenChapter> getOpenedEliteSceneList() { return openChapters(SceneType::elite); }
std::optional<OpenChapter> getLastEliteScene() {
  const auto* row = getSceneById(getSceneId(campaign().lastElite));
  if (!row) return std::nullopt;
  return OpenChapter{row, 0, totalStar(SceneType::elite), false, false};
}
const SceneProgressRecord* getSceneDataBySceneId(ChapterId chapter) { return held(chapter); }
int getSceneStar(ChapterId chapter) {
  const SceneProgressRecord* scene = held(chapter);
  return scene ? scene->star() : 0;
}
void updatePassFlag(StageId stage) {
  const auto* group = StaticDataManager::getForcesGroup(stage);
  SceneProgressRecord* scene = group ? held(group->sceneId) : nullptr;
  if (scene && group->last().isSceneLast && getSceneType(group->sceneId) != SceneType::activity)
    scene->passFlag = true;
}
void passSceneAwardInfo(ChapterId chapter) {
  SceneProgressRecord* scene = held(chapter);
  const int total = totalStar(getSceneType(chapter));
  // Every stage gives up to three stars, and none may be missing.
  if (!scene || !scene->passFlag || static_cast<int>(scene->stages.size()) != total / 3) return;
  const auto earn = [&](ChestState& chest, int stars) {
    if (chest == ChestState::locked && scene->star() >= stars) chest = ChestState::claimable;
  };
  earn(scene->status1, total / 3);
  earn(scene->status3, total);
}
ChestState getAwardStatus(ChapterId chapter, int chest) {
  SceneProgressRecord* scene = held(chapter);
  return scene ? chestOf(*scene, chest) : ChestState::locked;
}
void updateAwardStatus(ChapterId chapter, int chest, ChestState state) {
  if (SceneProgressRecord* scene = held(chapter)) chestOf(*scene, chest) = state;
}

std::vector<OpenStage> getOpenedForcesGroupList(ChapterId chapter) {
  std::vector<OpenStage> open;
  for (const auto* group : getForcesGroupList(chapter))
    if (const auto* entry = progress(group->groupId)) open.push_back({group, *entry});
  std::ranges::sort(open, {}, [](const OpenStage& stage) { return stage.row->groupId; });
  return open;
}
std::vector<OpenStage> getAssaultEliteScene(ChapterId chapter) {
  auto stages = getOpenedForcesGroupList(chapter);
  const CampaignFront& front = campaign().elite;
  std::erase_if(stages, [&](const OpenStage& stage) {
    const bool won = stage.row->groupId < front.groupIdMax ||
                     (stage.row->groupId == front.groupIdMax && front.won);
    return !won || stage.attemptsLeft() <= 0;
  });
  return stages;
}
const ForcesGroupProgressRecord* getStageProgress(StageId stage) { return progress(stage); }
int getForcesFightTimesById(StageId stage) {
  const auto* entry = progress(stage);
  return entry ? entry->times : 0;
}
void increaseFightTimes(StageId stage, int count) {
  if (auto* entry = progress(stage)) entry->times += count;
}
void updateSceneGroupInfoTimes(StageId stage, int count) { increaseFightTimes(stage, -count); }
void saveSceneTimes(StageId stage, int count, bool clean) {
  if (auto* entry = progress(stage)) entry->times = clean ? 0 : entry->times + count;
}
void saveResetDiamond(StageId stage, int nextPrice) {
  if (auto* entry = progress(stage)) entry->resetCost = nextPrice;
}
void updateSceneGroupInfo(StageId stage, int stars) {
  if (auto* entry = progress(stage)) entry->star = std::max(entry->star, stars);
}

void saveResetForcesTimes(int used) { campaign().resetsUsed = used; }
void refreshResetForcesTimes() { ++campaign().resetsUsed; }
int getResetForcesTimes() {
  return std::max(0, getResetForcesTimesLimitByLevel(getVipLevel()) - campaign().resetsUsed);
}
void saveForcesTimes(const Json& fbm) {
  campaign().activityAttempts.clear();
  if (!fbm.is_object()) return;
  for (const auto& [stage, left] : fbm.items())
    campaign()
        .activityAttempts[StageId(static_cast<int>(engine::json::whole(Json(stage)).value_or(0)))] =
        static_cast<int>(engine::json::whole(left).value_or(0));
}
int getFightTimesByGroupId(StageId stage) {
  const auto found = campaign().activityAttempts.find(stage);
  return found == campaign().activityAttempts.end() ? 0 : found->second;
}
void saveForcesList(const Json& fs) {
  for (const auto& sent : readList<ForcesGroupProgressRecord>(fs))
    if (auto* entry = progress(sent.forcesGroupId)) entry->times = sent.times;
}

}  // namespace DataManager

void fields(Fields& field, ForcesGroupProgressRecord& stage) {
  field("fid", stage.forcesGroupId);
  field("ts", stage.times);
  field("ps", stage.star);
  stage.star = std::min(stage.star, 10);  // each is drawn
}

}  // namespace client
