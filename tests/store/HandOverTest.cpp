/*
 * Checks small values that one screen leaves in the store for another, and the texts and names
 * made for players.
 */
#include "tests/store/StoreTest.h"

namespace client {
namespace {

using namespace DataManager;

class HandOverTest : public StoreTest {};

TEST_F(HandOverTest, FightsAreSkippedOnce) {
  // Each question uses up one of the two, so asking has a side effect and a third answer is false.
  saveJumpStatus(2);
  EXPECT_TRUE(getJumpStatus());
  EXPECT_TRUE(getJumpStatus());
  EXPECT_FALSE(getJumpStatus());
}

TEST_F(HandOverTest, ScreensLeaveValuesForTheNext) {
  EXPECT_EQ(getFromId(), FromDailyTask::none);
  saveFromId(FromDailyTask::heroLevel);
  EXPECT_EQ(getFromId(), FromDailyTask::heroLevel);
  saveModuleData({.exchange = true, .type = 2});
  // The member to change is a template argument, so the others keep their values: type stays 2
  // throughout.
  insertModuleData<&ModuleData::career>(3);
  removeModuleData<&ModuleData::exchange>();
  EXPECT_FALSE(getModuleData().exchange);
  EXPECT_EQ(getModuleData().type, 2);
  EXPECT_EQ(getModuleData().career, 3);
}

TEST_F(HandOverTest, InvitationsNameThePlayer) {
  saveUserInfo({{"un", "阿余"}});
  saveApkUrl("https://x");
  EXPECT_EQ(
      getShareContent("一", true),
      "我在一服，昵称是阿余，赶紧下载https://x成为我的合伙人吧。创建角色时输入我的邀请代码0000，"
      "领取超值礼包，强烈推荐！！");
  EXPECT_EQ(getShareContent("一", false).find("https"), std::string::npos);
}

TEST_F(HandOverTest, NamesFit) {
  engine::Random random(7);
  for (int i = 0; i < 200; ++i) {
    const std::string name = getRandomName(random);
    EXPECT_FALSE(name.empty());
    // Size counts bytes: six Chinese characters of three bytes each in UTF-8 make 18.
    EXPECT_LE(name.size(), 18u) << name;
  }
  OwnTables own;
  // The first part alone has seven characters, so it is cut to six whole ones and nothing of the
  // second part fits.
  own.write("static_data_client/name.json", R"([["一二三四五六七"],["甲"]])");
  EXPECT_EQ(getRandomName(random), "一二三四五六");
}

}  // namespace
}  // namespace client
