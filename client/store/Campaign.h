#pragma once

#include <cstdint>
#include <map>
#include <optional>
#include <vector>

#include "client/store/Record.h"
#include "client/tables/CampaignRows.h"

// How far the player has come in the campaign, and sweeping.
namespace client {

struct ForcesGroupProgressRecord {
  StageId forcesGroupId;
  int times = 0;  // attempts used
  int star = 0;
  int resetCost = 50;  // 0: it cannot be reset again
};
template <class Visitor>
void fields(Visitor& field, ForcesGroupProgressRecord& stage) {
  field("fid", stage.forcesGroupId);
  field("ts", stage.times);
  field("ps", stage.star);
}

enum class ChestState { locked = 0, claimable = 1, claimed = 2 };

struct SceneProgressRecord {
  ChapterId sceneId;
  bool passFlag = false;  // its last stage has been won
  ChestState status1 = ChestState::locked;
  ChestState status3 = ChestState::locked;
  std::map<StageId, ForcesGroupProgressRecord> stages;

  int star() const;
};

// One kind of chapters: the newest stage that may be fought, and whether it has been won already.
struct CampaignFront {
  StageId groupIdMax;
  bool won = false;
};

struct SweepRecord {
  enum class Status { none = -2, stopped = -1, running = 0, finished = 1, claimed = 2 };

  std::int64_t startTime = 0;
  std::int64_t endTime = 0;  // of the cool-down, too
  Status status = Status::none;
  int power = 0;
  int times = 0;
  StageId groupId;
};
template <class Visitor>
void fields(Visitor& field, SweepRecord& sweep) {
  field("st", sweep.startTime);
  field("et", sweep.endTime);
  field("sta", sweep.status, SweepRecord::Status::none);
  field("pw", sweep.power);
  field("ts", sweep.times);
  field("gfid", sweep.groupId);
}

struct CampaignState {
  std::map<ChapterId, SceneProgressRecord> chapters;
  bool loaded = false;
  CampaignFront normal;
  CampaignFront elite;
  StageId lastElite;  // a stage of the next elite chapter, shown locked
  int resetsUsed = 0;
  SweepRecord sweep;
  bool eliteTips = true;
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

void saveSceneData(const Json& us);
void saveSceneLoad(bool loaded);
bool getSceneLoad();
const SceneProgressRecord* getSceneDataBySceneId(ChapterId chapter);
const ForcesGroupProgressRecord* getStageProgress(StageId stage);

// An absent id keeps the one that is held.
void saveOpenGroups(const Json& dt, const char* normal, const char* normalWon, const char* elite,
                    const char* eliteWon);
const CampaignFront& getFront(SceneType type);
void saveLastElitegroupId(StageId stage);
bool isStageOpen(StageId stage);

std::vector<OpenChapter> getOpenedSceneList(SceneType type);
std::optional<OpenChapter> getLastEliteScene();
std::vector<OpenStage> getOpenedforcesGroupList(ChapterId chapter);  // the first stage first
// Elite stages with attempts left that have been won before.
std::vector<OpenStage> getAssaultEliteScene(ChapterId chapter);

void increaseFightTimes(StageId stage, int count = 1);
void saveResetDiamond(StageId stage, int nextPrice);  // it was reset: its attempts are back
void updateSceneGroupInfo(StageId stage, int stars);  // the better result stays
void updatePassFlag(StageId stage);
void passSceneAwardInfo(ChapterId chapter);  // which star chests can be claimed now
void updateAwardStatu(ChapterId chapter, int chest, ChestState state);  // chest 1 or 3

void saveResetForcesTimes(int used);
int getResetForcesTimes();  // how many are left today
// At midnight attempts start anew: {fid, ts} for each stage that has any.
void saveForcesList(const Json& fs);

SweepRecord& sweep();

}  // namespace DataManager
}  // namespace client
