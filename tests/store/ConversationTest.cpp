/*
 * Plays recorded server messages into the store and checks where they lead. Each recording is a
 * JSON list; replay finds the handler of each message by name in conversation::replies and calls
 * it in the order of the file. The tests play their recording twice over the same store, as after
 * a second login, and expect the same figures both times. The last test feeds random values to the
 * same handlers instead.
 */
#include "tests/store/Conversation.h"

#include <fstream>

#include "tests/store/StoreTest.h"

namespace client {
namespace {

using namespace DataManager;

// What a server said in an hour of play, and where it leads.
class Conversation : public StoreTest {
 protected:
  // An entry must have act and dt, or at() throws; rc falls back to 1000 and ask to null. A file
  // that cannot be opened ends in a parse error, not in an empty conversation.
  void replay(const std::string& name) {
    std::ifstream file(std::string(CONVERSATIONS) + "/" + name + ".json");
    for (const Json& said : Json::parse(file)) {
      const auto* reply =
          std::ranges::find(conversation::replies, said.at("act").get<std::string>(), &Reply::act);
      // Leaves only this function, so the expectations of the calling test still run and may fail
      // as well.
      ASSERT_NE(reply, std::end(conversation::replies)) << said;
      reply->store({said.value("rc", 1000), said.value("ask", Json()), said.at("dt")});
    }
  }
};

TEST_F(Conversation, AboutThePlayer) {
  // The second round starts from what the first left behind. Lists that grew or counters that ran
  // on would show up as different numbers.
  for (int login = 1; login <= 2; ++login) {
    replay("player");
    EXPECT_EQ(getUserLevel(), 31);
    EXPECT_EQ(getUserInfoGold(), 480);
    EXPECT_EQ(getUserInfoSilver(), 0) << "the last profile left it out";
    EXPECT_EQ(getBgCopperInfo().nextCopper, 5000);
    // Two purchases of power are taken off the limit, and a second login must not make them four.
    EXPECT_EQ(getBuyPowerLimit(), getBuyPowerLimitByLevel(4) - 2);
    EXPECT_EQ(getNextBuyPowerCostMoney(), 60);
    EXPECT_EQ(getMaxBagNum(), 600);
    EXPECT_TRUE(hasNotification("201") && hasNotification("301"));
    EXPECT_EQ(getServerSystemTimeNow(), 1'800'003'600'000);
  }
}

TEST_F(Conversation, AboutHeroesAndTheirThings) {
  for (int login = 1; login <= 2; ++login) {
    replay("heroes");
    const HeroList fighting = getFightHeros();
    ASSERT_EQ(fighting.size(), 1u);
    EXPECT_EQ(fighting[0]->physicalAttack, 250);
    EXPECT_EQ(getHeroBagNum(), 3);
    // Stops here when the number is wrong, because the piece at index 0 is used next.
    ASSERT_EQ(getEquipBagNum(), 1);
    const EquipmentRecord& weapon = getEquipmentList()[0];
    EXPECT_EQ(weapon.wearer(getHeroList()), fighting[0]);
    EXPECT_EQ(weapon.equipLevel, 2);
    EXPECT_EQ(weapon.stoneList.size(), 1u);
    EXPECT_EQ(getStoneNum(GemId(11001)), 4);
    EXPECT_TRUE(isHaveStone(GemId(11002)));
  }
}

TEST_F(Conversation, AboutTheCampaignAndDuels) {
  for (int login = 1; login <= 2; ++login) {
    replay("campaign");
    EXPECT_EQ(getGroupIdMax(), StageId(11));
    // One star short of the full 30, which is why the three-star chest below is locked while the
    // one-star chest is claimed.
    EXPECT_EQ(getSceneStar(ChapterId(1)), 29);
    EXPECT_EQ(getAwardStatus(ChapterId(1), 1), ChestState::claimed);
    EXPECT_EQ(getAwardStatus(ChapterId(1), 3), ChestState::locked);
    EXPECT_EQ(getOpenedSceneList().size(), 2u);
    EXPECT_EQ(getForcesFightTimesById(StageId(10)), 1);
    // Stage 4 was reset: no attempts count as used, and the next reset has its new price.
    EXPECT_EQ(getForcesFightTimesById(StageId(4)), 0);
    EXPECT_EQ(getStageProgress(StageId(4))->resetCost, 100);
    EXPECT_EQ(getGreenRefineStoneNum(), 4);
    EXPECT_EQ(getStoneNum(GemId(11001)), 1);
    EXPECT_EQ(getPKRankInfo().userPKRank.pkNum, 4);
    EXPECT_EQ(getPKRankInfo().playerList.size(), 1u);
  }
}

TEST_F(Conversation, AboutTheMarket) {
  for (int login = 1; login <= 2; ++login) {
    replay("market");
    EXPECT_TRUE(getUserToolDiscounts());
    // One is left for the day after both logins, so loading the list again must restore what
    // buying took away.
    EXPECT_EQ(getGoodsInfoById(1)->dailyRemainder, 1);
    EXPECT_EQ(getGoodsInfoById(1)->discountsNum(), 49);
    EXPECT_EQ(getHeroGoodList().size(), 1u);
    EXPECT_EQ(getGreenRefineStoneNum(), 10);
    EXPECT_EQ(getHeroBagNum(), 1);
    EXPECT_TRUE(getTavernData()[2].open);
  }
}

TEST_F(Conversation, AboutAnOrdinaryDay) {
  for (int login = 1; login <= 2; ++login) {
    replay("day");
    ASSERT_EQ(getTaskListByType(1).size(), 1u);
    // Of the tasks of type 1 only 8 remains; 9 can no longer be found at all.
    EXPECT_EQ(getTaskListByType(1)[0]->taskId, 8);
    EXPECT_FALSE(getTaskInfoById(9));
    EXPECT_EQ(getToolNum(11125), 3);
    EXPECT_FALSE(getIsGetAward());
    EXPECT_TRUE(isCheckedIn(getCheckInDropList()[0]));
    EXPECT_FALSE(isCheckedIn(getCheckInDropList()[1]));
    EXPECT_EQ(getSevenDayLoadData().size(), 2u);
    EXPECT_EQ(getDrawList()[0].freeTimes, 0);
    EXPECT_EQ(getWasteActMoney(), 300);
    EXPECT_TRUE(getGiftListState());
    EXPECT_TRUE(isVipFirstChargeData());
    EXPECT_TRUE(isNewEmail());
    EXPECT_TRUE(getNewMailType().contains(MailTab::personal));
    ASSERT_EQ(getEmailByType(MailKind::system).size(), 1u);
    // Taking what a mail holds does not mark it as read. The same number under the other kind
    // finds nothing.
    EXPECT_TRUE(getEmailByMid(4, MailKind::system)->taken);
    EXPECT_FALSE(getEmailByMid(4, MailKind::system)->read);
    EXPECT_FALSE(getEmailByMid(4, MailKind::personal));
    ASSERT_EQ(getFriendList().size(), 1u);
    EXPECT_TRUE(getFriendList()[0].isPraise);
    EXPECT_EQ(getPraiseTime(), 2);
    EXPECT_EQ(getRank(), 812);
    EXPECT_EQ(getUserCurrentRank(RankType::level), 41);
    EXPECT_EQ(getExpeditionData().index, 4);
    EXPECT_EQ(getUnExpeditionPosList().at(0)->expeditionLife, 900);
  }
}

// Whatever is said, the client goes on.
TEST_F(Conversation, NonsenseDoesNoHarm) {
  // Fills the store first, so that the nonsense meets heroes and equipment it could damage.
  replay("heroes");
  // A fixed seed makes the rounds the same on each run, so a failure can be repeated.
  engine::Random random(3);
  // Null, wrong types, a negative number, one far too large for an integer, and empty or mixed
  // containers.
  const Json odd[] = {Json(),     Json("x"),     Json(-1),       Json(1e300),
                      Json(true), Json::array(), Json::object(), Json::array({1, "a", Json()})};
  const char* const keys[] = {"hl",  "hls", "eq",   "hero", "ueids", "eqls",  "dr",  "us",
                              "uaf", "pls", "ml",   "hs",   "ti",    "uinfo", "nfs", "fs",
                              "fid", "tp",  "tl",   "tk",   "tt",    "tls",   "sts", "bo",
                              "bos", "ems", "emid", "ufl",  "frl",   "upi",   "ul"};
  // Picks a random element of any list. The return type is a reference, so the handlers, keys and
  // values are not copied.
  const auto any = [&](const auto& list) -> const auto& {
    return list[static_cast<std::size_t>(random.whole(0, static_cast<int>(std::size(list)) - 1))];
  };
  for (int round = 0; round < 3000; ++round) {
    Message said;
    // Each pass sets one field to an object with a single odd value and one field straight to an
    // odd value. Keys may repeat, in which case the later value stays.
    for (int i = 0; i < 4; ++i)
      said.dt[any(keys)] = Json{{any(keys), any(odd)}}, said.dt[any(keys)] = any(odd);
    said.ask = any(odd);
    // Nothing is compared afterwards: the test passes when no handler throws or crashes.
    any(conversation::replies).store(said);
  }
  // These walk over heroes and stages once more, so that damage left in the store comes to light
  // on reading; their results do not matter.
  getUserTotalPower();
  getOpenedForcesGroupList(ChapterId(1));
}

}  // namespace
}  // namespace client
