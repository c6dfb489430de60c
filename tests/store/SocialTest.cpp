#include "tests/store/StoreTest.h"

namespace client {
namespace {

using namespace DataManager;

class SocialTest : public StoreTest {
 protected:
  SocialTest() { saveServerSystemTimeAtStart(1000); }
};

TEST_F(SocialTest, MailOfTwoKindsMayShareANumber) {
  saveEmail(json(R"([{"mid":4,"tp":1},{"mid":4,"tp":2,"et":999},{"mid":9,"tp":2,"et":1000}])"));
  saveEmail(json("[]"));
  EXPECT_EQ(getEmailMaxId(), 9) << "an empty list means that nothing is new";
  ASSERT_EQ(getEmailByType(MailKind::system).size(), 1u) << "one has expired";
  EXPECT_EQ(getEmailByType(MailKind::system)[0]->mid, 9) << "one expires just now";
  updateMailState(4, MailKind::personal);
  receiveEmailByMid(4);
  EXPECT_TRUE(getEmailByMid(4, MailKind::personal)->read);
  EXPECT_FALSE(getEmailByMid(4, MailKind::personal)->taken);
  EXPECT_FALSE(getEmailByMid(4, MailKind::system)->read);
  EXPECT_TRUE(getEmailByMid(4, MailKind::system)->taken);
  deleteEmailByMid(4, MailKind::system);
  EXPECT_TRUE(getEmailByMid(4, MailKind::personal));
  EXPECT_FALSE(getEmailByMid(4, MailKind::system));
  updateEmailByMid({.mid = 9, .tp = MailKind::system, .title = "new"});
  EXPECT_EQ(getEmailByMid(9, MailKind::system)->title, "new");
}

TEST_F(SocialTest, TabsAreMarkedUntilTheyAreSeen) {
  saveNewMailType(MailTab::system);
  saveNewMailType(MailTab::personal);
  updateNewMailType(MailTab::system);
  EXPECT_EQ(getNewMailType(), std::set{MailTab::personal});
}

TEST_F(SocialTest, FriendsComeAndGo) {
  EXPECT_EQ(getPraiseTime(), -1) << "not known yet";
  saveFriendList(json(R"([{"uid":"7","name":"甲","ipd":0},{"uid":8,"name":"乙"}])"));
  saveFriendApplyList(json(R"([{"uid":9}])"));
  saveFriendList(Json());
  savePraiseTime(2);
  updatePraiseTime();
  EXPECT_EQ(getPraiseTime(), 3);
  updateFriendsPraiseStatus(WireId(7));
  EXPECT_TRUE(getFriendList().at(0).isPraise);
  EXPECT_FALSE(getFriendList().at(1).isPraise);
  removeFriend(WireId(7));
  removeFriendApply(WireId(9));
  EXPECT_FALSE(isFriendByName("甲"));
  EXPECT_TRUE(isFriendByName("乙"));
  EXPECT_TRUE(getFriendApplyList().empty());
}

TEST_F(SocialTest, WhoComesAfterAnotherFindsNothingOfHis) {
  Json login = snapshot();
  saveAllUserData(login);
  const auto meet = [] {
    saveFriendList(json(R"([{"uid":7,"name":"甲"}])"));
    saveEmail(json(R"([{"mid":4,"tp":1}])"));
    saveChatMessage({.content = "在吗"});
  };
  meet();
  saveAllUserData(login);  // after a lost connection
  EXPECT_EQ(getFriendList().size(), 1U);
  EXPECT_EQ(getEmailMaxId(), 4);
  login["uinfo"]["pid"] = 2;
  saveAllUserData(login);
  EXPECT_TRUE(getFriendList().empty());
  EXPECT_EQ(getEmailMaxId(), 0);
  EXPECT_TRUE(getChatMessage().empty());
}

TEST_F(SocialTest, ChatKeepsItsLatestLines) {
  for (int i = 1; i <= 120; ++i) saveChatMessage({.content = std::to_string(i)});
  EXPECT_EQ(getChatMessage().size(), 50u);
  EXPECT_EQ(getChatMessage().front().content, "71");
  const int first = addSystemMsg({});
  const int second = addSystemMsg({});
  removeSystemMsg(first);
  ASSERT_EQ(getAllSystemMsg().size(), 1u);
  EXPECT_EQ(getAllSystemMsg().front().msgId, second);
}

TEST_F(SocialTest, AnAnnouncementHasTheNearestColourThereIs) {
  const auto run = readRecord<SystemMsgRun>(json(R"({"txt":"喜报","cor":{"r":256,"g":-1}})"));
  EXPECT_EQ(run.color, (engine::Color{255, 0, 255}));
}

}  // namespace
}  // namespace client
