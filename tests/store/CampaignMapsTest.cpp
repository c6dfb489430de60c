/*
 * Checks how chapters are grouped into maps, how far progress opens them and when activity
 * chapters are listed. The fixture writes small scene, stage and position tables, and the tests
 * then move the furthest stage with saveGroupIdMax or pass in a time of their own. The last test
 * uses the plain StoreTest fixture and so does without those tables.
 */
#include "client/store/CampaignMaps.h"

#include "tests/store/StoreTest.h"

namespace client {
namespace {

using namespace DataManager;

// Nine chapters ship; what needs more of them reads tables of its own.
class CampaignMaps : public StoreTest {
 protected:
  CampaignMaps() {
    own.write("static_data/scene.json",
              "{sceneId={1,9,10,11,15,20,31000},sceneType={1,1,1,1,1,1,3}}");
    own.write("static_data/forces.json",
              "{forcesId={1,2,3,4,5},groupId={110,101,150,11,12},sceneId={11,11,15,1,1},"
              "orderInGroup={1,1,1,1,1}}");
    own.write("map/map.json", R"([{"sceneId":15,"x":70,"y":-8}])");
  }

  // Members are initialised before the constructor body runs, so the body can already write
  // through it. It lives as long as the fixture, hence through the whole test.
  OwnTables own;
};

TEST_F(CampaignMaps, EndWithTheNewestChapter) {
  EXPECT_EQ(getNormalMapList().size(), 1u);
  EXPECT_FALSE(getNormalMap(1).sceneList[0].isOpen);
  saveGroupIdMax(SceneType::normal, StageId(150), false);
  const auto maps = getNormalMapList();
  ASSERT_EQ(maps.size(), 2u);
  EXPECT_TRUE(maps[0].sceneList[9].isOpen);
  // A map holds ten chapters: chapter 10 is maps[0].sceneList[9], and chapter 15 is the fifth of
  // the second map, index 4.
  const auto& newest = maps[1].sceneList[4];
  EXPECT_EQ(newest.sceneId, ChapterId(15));
  EXPECT_TRUE(newest.isOpen && newest.isTop);
  EXPECT_EQ(newest.x, 70);
  EXPECT_EQ(newest.y, -8);
  EXPECT_FALSE(maps[1].sceneList[5].isOpen);
  EXPECT_EQ(getEliteMapIdFromSceneId(ChapterId(20010)), 1);
  EXPECT_EQ(getEliteMapIdFromSceneId(ChapterId(20011)), 2);
  // Stages 110 and 101 both belong to chapter 11; the higher number wins, whatever the order of
  // the rows.
  EXPECT_EQ(getMaxGroupIdByScene(ChapterId(11)), StageId(110));
  EXPECT_EQ(getCanSeeMapList().at(3).size(), 1u) << "chapters 13 to 18";
}

TEST_F(CampaignMaps, ANewMapBeginsWithItsFirstStage) {
  // In these tables chapter 1 holds stages 11 and 12, and chapter 11 holds 101 and 110. Of the
  // four values only 12, the highest of chapter 1, answers true.
  for (const auto& [stage, begins] : {std::pair(0, false), {12, true}, {11, false}, {101, false}}) {
    saveGroupIdMax(SceneType::normal, StageId(stage), false);
    EXPECT_EQ(isOpenedNewMap(), begins) << stage;
  }
}

TEST_F(CampaignMaps, ActivitiesOpenForSomeTime) {
  EXPECT_TRUE(getActivitySceneList(0).empty());
  constexpr std::int64_t hour = 3'600'000;
  saveActivityConfigs({{{"sid", 31000}, {"opt", 2 * hour}, {"edt", 5 * hour}}});
  struct Row {
    std::int64_t now;
    bool isListed, isOpen;
    double hours;
  };
  // The hours count down to the opening at 2 and afterwards to the end at 5: at hour 3 two are
  // left. At hour 2 itself the chapter is still closed, and at hour 5 it is no longer listed.
  for (const Row& row : {Row{0, true, false, 2},
                         {2 * hour, true, false, 0},
                         {3 * hour, true, true, 2},
                         {5 * hour, false, false, 0}}) {
    const auto scenes = getActivitySceneList(row.now);
    ASSERT_EQ(!scenes.empty(), row.isListed) << row.now;
    if (scenes.empty()) continue;
    EXPECT_EQ(scenes[0].isOpen, row.isOpen) << row.now;
    EXPECT_EQ(scenes[0].remainTime, row.hours) << row.now;
  }
}

TEST_F(StoreTest, DungeonsTellWhatTheyHold) {
  const auto* stage = getResourceDifPassStarInfo(2, 1, 3, 2);
  ASSERT_TRUE(stage);
  EXPECT_EQ(stage->pass, 3);
  EXPECT_EQ(stage->starNum, 2);
  EXPECT_EQ(getResourceDifPassInfo(2, 1, 3)->pass, 3);
  // An unknown difficulty yields null, an unknown stage an empty list of drops.
  EXPECT_FALSE(getResourceDifInfo(2, 99));
  EXPECT_FALSE(getBoxInfoByIndex(1)->boxInfo.empty());
  EXPECT_TRUE(getForcesDrop(StageId(99999)).empty());
}

}  // namespace
}  // namespace client
