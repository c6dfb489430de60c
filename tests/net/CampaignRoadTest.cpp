#include "testserver/CampaignRoad.h"

#include <gtest/gtest.h>

#include "tests/Shipped.h"

namespace testserver {
namespace {

namespace data = client::StaticDataManager;
using client::ChestState;
using client::SceneType;
using client::StageId;

class CampaignRoadTest : public testing::Test {
 protected:
  CampaignRoadTest() { files.addSearchPath(shippedRoot() / "res"); }

  void winChapter(SceneType type, std::size_t number, int stars) {
    auto stages = data::getForcesGroupListBySceneId(data::getSceneList(type)[number]->sceneId);
    for (auto stage = stages.rbegin(); stage != stages.rend(); ++stage) {
      EXPECT_TRUE(road.isOpen((*stage)->groupId));
      road.win((*stage)->groupId, stars);
    }
  }
  StageId firstHarder(std::size_t number) {
    return data::getForcesGroupListBySceneId(data::getSceneList(SceneType::elite)[number]->sceneId)
        .back()
        ->groupId;
  }

  engine::Files files{"/nonexistent"};
  client::StaticTables tables{files};
  CampaignRoad road;
};

TEST_F(CampaignRoadTest, HarderChaptersOpenOneAfterTheOther) {
  EXPECT_EQ(road.front(SceneType::normal).groupIdMax, StageId(1));
  EXPECT_FALSE(road.front(SceneType::elite).groupIdMax);
  EXPECT_EQ(road.nextHarder(), firstHarder(0)) << "it shows, locked";
  EXPECT_FALSE(road.isOpen(firstHarder(0)));

  winChapter(SceneType::normal, 0, 3);
  EXPECT_EQ(road.front(SceneType::normal).groupIdMax, StageId(11));
  EXPECT_EQ(road.front(SceneType::elite).groupIdMax, firstHarder(0));
  EXPECT_EQ(road.nextHarder(), firstHarder(1));

  winChapter(SceneType::normal, 1, 1);
  EXPECT_FALSE(road.isOpen(firstHarder(1))) << "the one before it waits";
  winChapter(SceneType::elite, 0, 2);
  EXPECT_EQ(road.front(SceneType::elite).groupIdMax, firstHarder(1));
}

TEST_F(CampaignRoadTest, ItEndsSomewhere) {
  for (const SceneType type : {SceneType::normal, SceneType::elite})
    for (std::size_t number = 0; number < data::getSceneList(type).size(); ++number)
      winChapter(type, number, 3);
  EXPECT_TRUE(road.front(SceneType::normal).won);
  EXPECT_TRUE(road.front(SceneType::elite).won);
  EXPECT_FALSE(road.nextHarder());
}

TEST_F(CampaignRoadTest, StarsOpenChests) {
  winChapter(SceneType::normal, 0, 1);
  EXPECT_EQ(road.chapters[0].firstChest, ChestState::claimable);
  EXPECT_EQ(road.chapters[0].lastChest, ChestState::locked);
  winChapter(SceneType::normal, 0, 3);
  EXPECT_EQ(road.chapters[0].lastChest, ChestState::claimable);
  EXPECT_EQ(road.of(StageId(1)).times, 2);
  road.win(StageId(1), 1);
  EXPECT_EQ(road.of(StageId(1)).star, 3) << "the better result stays";
  road.beginDay();
  EXPECT_EQ(road.of(StageId(1)).times, 0);
}

}  // namespace
}  // namespace testserver
