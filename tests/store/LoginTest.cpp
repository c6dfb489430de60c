/*
 * Checks what the login snapshot, the message at midnight and the badges do to the stored player.
 * A login replaces its sections, and a key that is missing usually empties its section, while
 * campaign progress and tutorial keys survive. The midnight message is partial: it resets the
 * daily counters and otherwise changes only what it carries. A last test feeds in damaged
 * snapshots to see that saving and reading hold out.
 */
#include "tests/store/StoreTest.h"

namespace client {
namespace {

using namespace DataManager;

TEST_F(StoreTest, ASnapshotFillsEverySection) {
  saveAllUserData(snapshot());
  EXPECT_TRUE(hasPlayer());
  EXPECT_EQ(getUserInfoGold(), 5000);
  EXPECT_EQ(getHeroList().size(), 2u);
  EXPECT_TRUE(isOpenAck());
  EXPECT_EQ(getMaxBagNum(), 800);
  EXPECT_EQ(getServerSystemTimeNow(), 1'800'000'000'250);
  EXPECT_TRUE(getUserGuideKey("3"));
  ASSERT_EQ(getTavernData().size(), 3u);
  EXPECT_EQ(getTavernData()[2].type, 2);
  EXPECT_TRUE(getTavernData()[2].closeTime);
  EXPECT_FALSE(getTavernData()[1].closeTime);
}

TEST_F(StoreTest, ASecondLoginReplacesAndKeeps) {
  saveAllUserData(snapshot());
  insertToolById(11125, 5);
  setUserGuideKey("9");
  Json next = snapshot();
  next["uinfo"].erase("vl");
  next.erase("fid");
  next.erase("hls");
  next["rgs"] = "2";
  saveAllUserData(next);
  EXPECT_EQ(getVipLevel(), 0) << "a key that was left out is cleared";
  EXPECT_EQ(getFront(SceneType::normal).groupIdMax.value, 5) << "but an open stage stays open";
  EXPECT_TRUE(getHeroList().empty());
  EXPECT_EQ(getToolNum(11125), 0);
  EXPECT_TRUE(getUserGuideKey("9")) << "tutorial keys only grow";
}

TEST_F(StoreTest, MissingListsCountAsEmpty) {
  saveAllUserData(json(R"({"uinfo":{"un":"x"}})"));
  EXPECT_TRUE(hasPlayer());
  EXPECT_EQ(getServerSystemTimeNow(), 0);
  // No VIP level was sent, so the limit is that of level 0.
  EXPECT_EQ(getBuyPowerLimit(), StaticDataManager::getVipByLevel(0).buyPowerLimit);
  // An empty message is not a login and leaves the name as it was.
  saveAllUserData(Json());
  EXPECT_EQ(getUserName(), "x");
}

TEST_F(StoreTest, MidnightGivesAttemptsAndGoodsBack) {
  saveAllUserData(snapshot());
  saveSceneLoad(true);
  increaseFightTimes(StageId(4), 3);
  saveGoodList(json(R"([{"mid":1,"tag":"2","rd":0}])"));
  saveResetForcesTimes(2);
  const int limit = getBuyPowerLimit();
  reduceBuyPowerLimit(2);
  saveMidnightData(json(R"({"fs":[{"fid":4,"ts":0}]})"));
  EXPECT_EQ(getForcesFightTimesById(StageId(4)), 0);
  EXPECT_FALSE(getSceneLoad()) << "the campaign asks anew";
  EXPECT_FALSE(isCacheGoodList()) << "and so does the market";
  EXPECT_EQ(getBuyPowerLimit(), limit);
  // Resets are saved as used but returned as left: 2 used leave 0, and a later rsft of 0 gives 2.
  EXPECT_EQ(getResetForcesTimes(), 0) << "what was not sent stays";
  saveMidnightData(json(R"({"rsft":0})"));
  EXPECT_EQ(getResetForcesTimes(), 2);
}

TEST_F(StoreTest, BadgesLightAndGoOut) {
  saveNotifications(json("[201,301]"));
  // Badges arrive as numbers but are looked up by their text.
  clearNotification("201");
  EXPECT_FALSE(hasNotification("201"));
  EXPECT_TRUE(hasNotification("301"));
}

// Whatever the server sends, the client goes on.
TEST_F(StoreTest, MangledSnapshotsDoNoHarm) {
  engine::Random random(42);
  const std::string text = snapshot().dump();
  const Json odd[] = {Json(), Json("x"), Json(-1), Json(1e300), Json::array(), Json::object()};
  for (int round = 0; round < 2000; ++round) {
    Json mangled = Json::parse(text);
    for (int change = 0; change < 4; ++change) {
      // At each level the walk goes deeper in three cases out of four, so the damage may hit the
      // whole message, a section or a single value. The check for empty comes first because there
      // would be no child to pick.
      Json* at = &mangled;
      while (at->is_structured() && !at->empty() && random.whole(0, 3) > 0) {
        auto next = at->begin();
        std::advance(next, random.whole(0, static_cast<int>(at->size()) - 1));
        at = &*next;
      }
      *at = odd[random.whole(0, 5)];
    }
    saveAllUserData(mangled);
    // These readers combine sections that may no longer fit together; their results do not matter,
    // only that they return.
    getFightHeros();
    getOpenedforcesGroupList(ChapterId(1));
    getUserTotalPower();
  }
}

}  // namespace
}  // namespace client
