/*
 * Checks progress through normal and elite chapters: what is open, which chests can be claimed,
 * how attempts are counted and what a sweep remembers. The fixture loads a whole snapshot first,
 * and the tests then change single parts of it through the same store functions that server
 * replies use. Chests are computed in two steps: saveSceneData stores the stars, then
 * passSceneAwardInfo works out the states that getAwardStatus returns.
 */
#include "tests/store/StoreTest.h"

namespace client {
namespace {

using namespace DataManager;

const ChapterId first(1), firstElite(30001);

class Campaign : public StoreTest {
 protected:
  Campaign() { saveAllUserData(snapshot()); }

  // The state of a chapter with so many stars on each of its stages.
  static Json chapter(int id, int firstStage, int stages, int stars, int passed = 1) {
    // Stages are numbered upwards from firstStage, so chapter(1, 1, 7, 3) describes stages 1 to 7
    // with three stars each. With passed = 0 the chapter counts as unfinished whatever its stars.
    Json scene = {{"sid", id}, {"pf", passed}, {"fsl", Json::array()}};
    for (int i = 0; i < stages; ++i)
      scene["fsl"].push_back({{"fid", firstStage + i}, {"ts", 1}, {"ps", stars}});
    return scene;
  }
};

TEST_F(Campaign, OpensChaptersAndStages) {
  ASSERT_EQ(getOpenedSceneList().size(), 1u);
  // Three stars a stage: ten stages make 30 in a normal chapter, five make 15 in an elite one.
  EXPECT_EQ(getOpenedSceneList()[0].totalStar, 30);
  EXPECT_EQ(getOpenedEliteSceneList()[0].totalStar, 15);
  const auto stages = getOpenedForcesGroupList(first);
  ASSERT_EQ(stages.size(), 5u);
  EXPECT_EQ(stages[0].row->groupId.value, 1) << "the first stage first";
  EXPECT_EQ(stages[0].progress.resetCost, 50);
  EXPECT_TRUE(getOpenedForcesGroupList(ChapterId(2)).empty());
  EXPECT_FALSE(getStageProgress(StageId(6)));
  // With 0 as the furthest stage even the first chapter disappears from the list.
  saveGroupIdMax(SceneType::normal, StageId(0), false);
  EXPECT_TRUE(getOpenedSceneList().empty());
}

TEST_F(Campaign, TheNextEliteChapterShowsLocked) {
  EXPECT_FALSE(getLastEliteScene());
  // Stage 30021 belongs to chapter 30002, which is shown but stays closed.
  saveLastEliteGroupId(StageId(30021));
  ASSERT_TRUE(getLastEliteScene());
  EXPECT_EQ(getLastEliteScene()->row->sceneId.value, 30002);
  EXPECT_FALSE(getLastEliteScene()->isOpen);
}

TEST_F(Campaign, ChestsWaitForTheWholeChapter) {
  struct Row {
    Json scene;
    ChestState one, all;
  };
  using enum ChestState;
  Json oneClaimed = chapter(1, 1, 10, 3);
  oneClaimed["st1"] = 2;
  // The first state is that of the one-star chest, the second that of the three-star chest. Three
  // stars on seven of ten stages unlock neither, since the missing stages count as well; an elite
  // chapter is whole with five. A claimed first chest leaves the other claimable.
  const Row rows[] = {
      {chapter(1, 1, 10, 3, 0), locked, locked},
      {chapter(1, 1, 10, 1), claimable, locked},
      {chapter(1, 1, 10, 3), claimable, claimable},
      {chapter(1, 1, 7, 3), locked, locked},
      {chapter(30001, 30011, 5, 1), claimable, locked},
      {chapter(30001, 30011, 5, 3), claimable, claimable},
      {oneClaimed, claimed, claimable},
  };
  for (const Row& row : rows) {
    const ChapterId id(row.scene["sid"].get<int>());
    saveSceneData(Json::array({row.scene}));
    // Must follow saveSceneData, because the states are worked out from the stars just stored.
    passSceneAwardInfo(id);
    EXPECT_EQ(getAwardStatus(id, 1), row.one) << row.scene;
    EXPECT_EQ(getAwardStatus(id, 3), row.all) << row.scene;
  }
  updateAwardStatus(first, 3, ChestState::claimed);
  // Working the states out again must not turn a claimed chest back into a claimable one.
  passSceneAwardInfo(first);
  EXPECT_EQ(getAwardStatus(first, 3), ChestState::claimed);
  EXPECT_EQ(getSceneStar(first), 30);
  EXPECT_EQ(getAwardStatus(ChapterId(2), 1), locked);
}

TEST_F(Campaign, AttemptsAreUsedAndGivenBack) {
  const StageId stage(3);
  // The number counts attempts used, not those left: 4 are used, and giving 1 back leaves 3.
  saveSceneTimes(stage, 4);
  EXPECT_EQ(getForcesFightTimesById(stage), 4);
  updateSceneGroupInfoTimes(stage, 1);
  EXPECT_EQ(getForcesFightTimesById(stage), 3);
  saveResetDiamond(stage, 0);
  // A negative count gives attempts back and stops at zero: 3 used less 5 is 0, not -2.
  saveSceneTimes(stage, -5, true);
  EXPECT_EQ(getForcesFightTimesById(stage), 0);
  EXPECT_EQ(getStageProgress(stage)->resetCost, 0);
  refreshResetForcesTimes();
  EXPECT_EQ(getResetForcesTimes(), getResetForcesTimesLimitByLevel(3) - 1);
  // Takes the resets already used, while the getter tells how many are left; nine used leave none.
  saveResetForcesTimes(9);
  EXPECT_EQ(getResetForcesTimes(), 0);
  saveForcesTimes(json(R"({"30001":4})"));
  EXPECT_EQ(getFightTimesByGroupId(StageId(30001)), 4);
  EXPECT_EQ(getFightTimesByGroupId(StageId(1)), 0);
}

TEST_F(Campaign, AnAssaultTakesStagesThatWereWon) {
  saveGroupIdMax(SceneType::elite, StageId(30013), false);
  // Stage 30011 has no attempts left, and 30013 has been reached but not won, which leaves 30012
  // alone.
  saveSceneTimes(StageId(30011), 3);  // all attempts
  ASSERT_EQ(getAssaultEliteScene(firstElite).size(), 1u);
  EXPECT_EQ(getAssaultEliteScene(firstElite)[0].row->groupId.value, 30012);
  // The last argument tells that the furthest stage itself was won, so 30013 joins 30012.
  saveGroupIdMax(SceneType::elite, StageId(30013), true);
  EXPECT_EQ(getAssaultEliteScene(firstElite).size(), 2u);
  EXPECT_FALSE(canGoOnInEliteScene());
  EXPECT_TRUE(canGoOnInNormalScene());
}

TEST_F(Campaign, KnowsTheKindsOfItsChapters) {
  EXPECT_TRUE(isInNormalCampaignScene(StageId(1)));
  EXPECT_TRUE(isInEliteCampaignScene(StageId(30011)));
  EXPECT_TRUE(isEliteCampaignScene(firstElite));
  // Mostly the edges of the number ranges: 39999 is still an activity and 40000 already the tower.
  // 60000 lies past the last range and has no type, while 0 counts as normal.
  const std::pair<int, SceneType> numbers[] = {
      {9999, SceneType::normal}, {20007, SceneType::elite},     {39999, SceneType::activity},
      {40000, SceneType::tower}, {59999, SceneType::bossFight}, {60000, SceneType::none},
      {0, SceneType::normal}};
  for (const auto& [id, type] : numbers) EXPECT_EQ(getSceneType(ChapterId(id)), type) << id;
}

TEST_F(Campaign, ASweepKeepsItsState) {
  EXPECT_EQ(DataTranslator::tranSweepData(json(R"({"st":1})")).status,
            SweepRecord::Status::unknown);
  saveSweepStatus(SweepRecord::Status::finished);
  updateSweepInfo(json(R"({"st":1000,"et":120000,"pw":5,"ts":3,"gfid":4})"));
  EXPECT_TRUE(isSweepFinishedButNotGetAward());
  EXPECT_EQ(getSweepTime(), 1) << "whole minutes";
  EXPECT_EQ(getSweepNumber(), 3);
  EXPECT_EQ(getSweepInfo().groupId, StageId(4));
  saveSweepCoolTime(5);
  // The end time is replaced by the 5, not moved by it.
  EXPECT_EQ(getSweepInfo().endTime, 5);
}

}  // namespace
}  // namespace client
