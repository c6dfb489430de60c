/*
 * Checks the whole life of the stored player: the login, a login after it by the same or another
 * player, the reset at midnight and damaged messages. A snapshot is accepted only if it brings a
 * player; then its sections are replaced together. Chat and tutorial keys outlive a new login as
 * long as the player id stays the same. The store therefore has to know whose data it holds, apart
 * from the profile, which can be updated on its own.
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

// One message with every key that the login may bring.
TEST_F(StoreTest, EveryKeyOfTheLoginIsKept) {
  // Each case holds a key, a value for it and a check that reads it back through the store. The
  // checks capture nothing, so they fit plain function pointers. A value must differ from what the
  // store gives without the key, or the first round of checks fails. A new login key needs a line
  // here.
  const struct {
    const char* key;
    Json sent;
    bool (*kept)();
  } cases[] = {
      {"uc", {{"rpg", 20}}, [] { return getUserConfig().resumePowerGold == 20; }},
      {"nurl", "https://a/notes", [] { return current().profile.noteUrl == "https://a/notes"; }},
      {"scfg", {{"ack", 1}, {"hbmx", 60}}, [] { return isOpenAck() && getMaxBagNum() == 60; }},
      {"bpt", 3, [] { return getBuyPowerLimit() == getBuyPowerLimitByLevel(3) - 2; }},
      {"nbpc", 60, [] { return getNextBuyPowerCostMoney() == 60; }},
      {"rgs", "7", [] { return getUserGuideKey("7"); }},
      {"hls", Json::array({hero(11, 1020, 1)}), [] { return getHeroList().size() == 1; }},
      {"eqs", Json::array({piece(7, 20010, 1)}), [] { return getEquipBagNum() == 1; }},
      {"tls", {{{"tid", 11125}, {"cnt", 4}}}, [] { return getToolNum(11125) == 4; }},
      {"sts", {{{"sid", 11001}, {"nm", 2}}}, [] { return getStoneNum(GemId(11001)) == 2; }},
      {"fid", 5, [] { return getFront(SceneType::normal).groupIdMax == StageId(5); }},
      {"efid", 30011, [] { return getFront(SceneType::elite).groupIdMax == StageId(30011); }},
      {"rsft", 2, [] { return current().campaign.resetsUsed == 2; }},
      {"pkif", {{"pkt", 4}}, [] { return getUserPKInfo().pkTimes == 4; }},
      {"bsb", {{{"tp", 2}, {"ist", 1}}}, [] { return getBattleStartBOList().size() == 1; }},
      {"hskls", {{{"uhid", 11}, {"skid", 5}}}, [] { return getHeroSkill(WireId(11)).size() == 1; }},
      {"arc",
       {{"st", 1'800'000'060'250}},
       [] { return getPvpStartTime() > current().clock->wallSeconds() + 30; }},
      {"tis", {{{"tp", 0}, {"ts", 2}}}, [] { return getTavernData().size() == 1; }},
      {"dis", 1, [] { return getUserToolDiscounts(); }},
      {"gss", {{{"id", 1}, {"gd", 60}}}, [] { return getGoldSetList().size() == 1; }},
      {"fps", 2, [] { return !isGetVipFirstCharge(); }},
      {"mxp", {{"pm", 648}}, [] { return engine::json::whole(getMaxPayment(), "pm") == 648; }},
      {"awd", {{{"id", 9}}}, [] { return getAwardList().size() == 1; }},
      {"acl", {{{"tp", 5}}}, [] { return getSystemActivityListItemById(5) != nullptr; }},
      {"acs", Json::array({Json::object()}), [] { return getActivityList().size() == 1; }},
      {"ac", {{{"sid", 3}}}, [] { return getActivityConfigs().size() == 1; }},
      {"rpl", {{{"sq", 1}}}, [] { return getReceivePowerList().size() == 1; }},
      {"ciif", {{"day", 4}}, [] { return getCheckInInfo().day == 4; }},
      {"cidr", {{{"day", 3}}}, [] { return getCheckInDropList().size() == 1; }},
      {"olgb", {{"min", 5}}, [] { return getOnlineAwardInfo().time == 5; }},
      {"gulri", 1, [] { return getGetUserLoginRewardInfo() == 1; }},
      {"lri", 1, [] { return getLoginRewardInfo() == 1; }},
      {"lor", 1, [] { return getLimOnlineReward() == 1; }},
      {"emst", 1, [] { return isNewEmail(); }},
  };
  // A bare profile and the server's time are the base; the clock time is needed to place the
  // arena's start.
  Json all = {{"uinfo", {{"un", "x"}, {"vl", 3}}}, {"st", 1'800'000'000'250}};
  saveAllUserData(all);
  for (const auto& one : cases) {
    // If a check holds already, it would prove nothing after the second login.
    EXPECT_FALSE(one.kept()) << one.key << " was there before";
    all[one.key] = one.sent;
  }
  ASSERT_TRUE(saveAllUserData(all));
  for (const auto& one : cases) EXPECT_TRUE(one.kept()) << one.key;
}

TEST_F(StoreTest, ASnapshotWithoutAPlayerIsNone) {
  saveAllUserData(snapshot());
  // Missing, null or of the wrong shape, a player is required before any section is touched. The
  // second message even brings an empty hls, yet both heroes stay.
  for (const char* empty : {"{}", R"({"uinfo":null,"hls":[]})", "[]", "3"}) {
    EXPECT_FALSE(saveAllUserData(json(empty))) << empty;
    EXPECT_EQ(getHeroList().size(), 2U) << empty;
  }
}

TEST_F(StoreTest, AnotherPlayerFindsNothingOfTheOneBefore) {
  saveAllUserData(json(R"({"uinfo":{"un":"x","pid":1}})"));
  saveChatMessage({.username = "x", .content = "我先走了"});
  setUserGuideKey("9");
  // The id comes as text this time, but "1" and 1 are the same player, so the chat stays.
  saveAllUserData(json(R"({"uinfo":{"un":"x","pid":"1"}})"));
  EXPECT_EQ(getChatMessage().size(), 1U) << "he only came back";
  saveAllUserData(json(R"({"uinfo":{"un":"y","pid":2}})"));
  EXPECT_TRUE(getChatMessage().empty());
  EXPECT_FALSE(getUserGuideKey("9"));
}

// It may have changed while he was away, and is told before the rest.
TEST_F(StoreTest, AProfileAloneDoesNotSayWhoseTheRestIs) {
  saveAllUserData(json(R"({"uinfo":{"un":"x","pid":1}})"));
  saveChatMessage({.username = "x", .content = "我先走了"});
  setUserGuideKey("9");
  // The profile already says 2 while chat and keys still belong to 1. Comparing the snapshot only
  // with the profile would find no change and hand them to the next player.
  saveUserInfo(json(R"({"un":"y","pid":2})"));
  const Json ofNext = json(R"({"uinfo":{"un":"y","pid":2}})");
  saveAllUserData(ofNext);
  EXPECT_TRUE(getChatMessage().empty());
  EXPECT_FALSE(getUserGuideKey("9"));

  setUserGuideKey("3");
  // A profile without a pid must not make the store forget that the rest belongs to player 2.
  saveUserInfo(json(R"({"un":"y"})"));
  saveAllUserData(ofNext);
  EXPECT_TRUE(getUserGuideKey("3")) << "the same player, and data that have crossed with the step";
}

TEST_F(StoreTest, ASecondLoginReplacesAndKeeps) {
  saveAllUserData(snapshot());
  insertToolById(11125, 5);
  setUserGuideKey("9");
  Json next = snapshot();
  next["uinfo"].erase("vl");
  next.erase("fid");
  next.erase("hls");
  // The new key 2 joins the 9 set earlier instead of replacing it.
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
  // No time was sent, so the clock has nothing to count from and gives 0.
  EXPECT_EQ(getServerSystemTimeNow(), 0);
  EXPECT_EQ(getBuyPowerLimit(), StaticDataManager::getVipByLevel(0).buyPowerLimit);
  saveAllUserData(Json());
  EXPECT_EQ(getUserName(), "x");
}

TEST_F(StoreTest, MidnightGivesAttemptsAndGoodsBack) {
  saveAllUserData(snapshot());
  saveSceneLoad(true);
  increaseFightTimes(StageId(4), 3);
  saveGoodList(json(R"([{"mid":1,"tag":"2","rd":0}])"));
  saveResetForcesTimes(2);
  // The limit is noted before two purchases reduce it, as the message below brings no count and
  // must still restore it.
  const int limit = getBuyPowerLimit();
  reduceBuyPowerLimit(2);
  saveMidnightData(json(R"({"fs":[{"fid":4,"ts":0}]})"));
  // The message sets the three fights at stage 4 back to 0.
  EXPECT_EQ(getForcesFightTimesById(StageId(4)), 0);
  EXPECT_FALSE(getSceneLoad()) << "the campaign asks anew";
  EXPECT_FALSE(isCacheGoodList()) << "and so does the market";
  EXPECT_EQ(getBuyPowerLimit(), limit);
  EXPECT_EQ(getResetForcesTimes(), 0) << "what was not sent stays";
  // The getter returns what is left: with none used, both resets are there again.
  saveMidnightData(json(R"({"rsft":0})"));
  EXPECT_EQ(getResetForcesTimes(), 2);
}

TEST_F(StoreTest, BadgesLightAndGoOut) {
  saveNotifications(json("[201,301]"));
  clearNotification("201");
  EXPECT_FALSE(hasNotification("201"));
  EXPECT_TRUE(hasNotification("301"));
}

// Whatever the server sends, the client goes on.
TEST_F(StoreTest, MangledSnapshotsDoNoHarm) {
  // The fixed seed makes each run take the same path, so a failure can be repeated.
  engine::Random random(42);
  const std::string text = snapshot().dump();
  // These are the wrong kinds a value may have: null, text, a negative number, one too large for
  // any integer, and empty containers.
  const Json odd[] = {Json(), Json("x"), Json(-1), Json(1e300), Json::array(), Json::object()};
  for (int round = 0; round < 2000; ++round) {
    // Each round starts from a whole snapshot, but the store keeps what the rounds before left in
    // it.
    Json mangled = Json::parse(text);
    for (int change = 0; change < 4; ++change) {
      Json* at = &mangled;
      while (at->is_structured() && !at->empty() && random.whole(0, 3) > 0) {
        auto next = at->begin();
        // The upper bound is included, hence size less one; stepping by size would reach the end,
        // which cannot be read.
        std::advance(next, random.whole(0, static_cast<int>(at->size()) - 1));
        at = &*next;
      }
      *at = odd[random.whole(0, 5)];
    }
    saveAllUserData(mangled);
    getFightHeros();
    getOpenedForcesGroupList(ChapterId(1));
    getUserTotalPower();
  }
}

}  // namespace
}  // namespace client
