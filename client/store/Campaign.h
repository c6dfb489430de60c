#pragma once

#include <map>
#include <optional>
#include <vector>

#include "client/store/Record.h"
#include "client/store/Sweep.h"
#include "client/tables/StaticData.h"

// How far the player has come in the campaign.
namespace client {

struct ForcesGroupProgressRecord {
  static constexpr int firstResetCost = 50;  // in ingots

  StageId forcesGroupId;
  int times = 0;  // attempts used
  int star = 0;
  int resetCost = firstResetCost;  // 0: it cannot be reset again
};
void fields(Fields& field, ForcesGroupProgressRecord& stage);

enum class ChestState { locked = 0, claimable = 1, claimed = 2 };

struct SceneProgressRecord {
  ChapterId sceneId;
  bool passFlag = false;                    // its last stage has been won
  ChestState status1 = ChestState::locked;  // a third of its stars, all of them
  ChestState status2 = ChestState::locked;  // kept as sent
  ChestState status3 = ChestState::locked;
  std::map<StageId, ForcesGroupProgressRecord> stages;

  int star() const;
};

// One kind of chapters: the newest stage that may be fought, and whether it has been won already.
struct CampaignFront {
  StageId groupIdMax;
  bool won = false;
};

struct CampaignState {
  std::map<ChapterId, SceneProgressRecord> chapters;
  bool loaded = false;
  bool forcesLoaded = false;
  CampaignFront normal;
  CampaignFront elite;
  StageId lastElite;  // a stage of the next elite chapter, shown locked
  int resetsUsed = 0;
  std::map<StageId, int> activityAttempts;  // left, of those that are counted apart
  SweepRecord sweep;
  bool eliteTips = true;  // remind the player before an assault
  Json view;              // what the entry screen keeps
};

struct OpenStage {
  const StaticForcesGroupRecord* row = nullptr;
  ForcesGroupProgressRecord progress;

  int attemptsLeft() const { return row->timesLimit - progress.times; }
};

struct OpenChapter {
  const StaticSceneRecord* row = nullptr;
  int star = 0;
  int totalStar = 0;
  bool passFlag = false;
  bool isOpen = true;
};

namespace DataManager {

using StaticDataManager::getForcesById;
using StaticDataManager::getSceneById;
using StaticDataManager::getSceneId;
inline constexpr auto& getForcesGroupList = StaticDataManager::getForcesGroupListBySceneId;

void saveSceneData(const Json& us);
void saveSceneLoad(bool loaded);
bool getSceneLoad();
void saveForcesLoadSucc(bool loaded);
bool isForcesLoadSucc();
void saveBattleSceneData(Json value);
const Json& getBattleView();

// The newest stage of its kind that may be fought, and whether it has been won. An absent one
// leaves both as they are.
void saveGroupIdMax(SceneType type, const std::optional<StageId>& newest, bool won);
const CampaignFront& getFront(SceneType type);
StageId getGroupIdMax();
StageId getEliteGroupIdMax();
// Whether there is a stage that has not been won yet.
bool canGoOnInNormalScene();
bool canGoOnInEliteScene();
void saveLastEliteGroupId(StageId stage);
bool isStageOpen(StageId stage);

// The kind of a chapter; of one that the table lacks its number tells.
SceneType getSceneType(ChapterId chapter);
template <SceneType Type>
struct StageIsIn {
  bool operator()(StageId stage) const { return getSceneType(getSceneId(stage)) == Type; }
};
inline constexpr StageIsIn<SceneType::normal> isInNormalCampaignScene;
inline constexpr StageIsIn<SceneType::elite> isInEliteCampaignScene;
inline constexpr StageIsIn<SceneType::activity> isInActivityCampaignScene, isCampaignActivity;
inline constexpr StageIsIn<SceneType::tower> isInTowerMap;
inline constexpr StageIsIn<SceneType::bossFight> isInBossFight;
bool isEliteCampaignScene(ChapterId chapter);

// Chapters

std::vector<OpenChapter> getOpenedSceneList();
std::vector<OpenChapter> getOpenedEliteSceneList();
std::optional<OpenChapter> getLastEliteScene();  // the next one, shown locked
const SceneProgressRecord* getSceneDataBySceneId(ChapterId chapter);
int getSceneStar(ChapterId chapter);
void updatePassFlag(StageId stage);
void passSceneAwardInfo(ChapterId chapter);               // which star chests can be claimed now
ChestState getAwardStatus(ChapterId chapter, int chest);  // chest 1 or 3
void updateAwardStatus(ChapterId chapter, int chest, ChestState state);

// Stages

std::vector<OpenStage> getOpenedForcesGroupList(ChapterId chapter);  // the first stage first
// Elite stages with attempts left that have been won before.
std::vector<OpenStage> getAssaultEliteScene(ChapterId chapter);
const ForcesGroupProgressRecord* getStageProgress(StageId stage);
int getForcesFightTimesById(StageId stage);
void increaseFightTimes(StageId stage, int count = 1);
void updateSceneGroupInfoTimes(StageId stage, int count);  // gives attempts back
// Counts attempts, or begins anew with none.
void saveSceneTimes(StageId stage, int count, bool clean = false);
void saveResetDiamond(StageId stage, int nextPrice);  // of the next reset; 0: there is none
void updateSceneGroupInfo(StageId stage, int stars);  // the better result stays

void saveResetForcesTimes(int used);
void refreshResetForcesTimes();  // one more was used
int getResetForcesTimes();       // how many are left today
void saveForcesTimes(const Json& fbm);
int getFightTimesByGroupId(StageId stage);
// At midnight attempts start anew: {fid, ts} for each stage that has any.
void saveForcesList(const Json& fs);

}  // namespace DataManager
}  // namespace client
