#include "ClientTest.h"
#include "client/events/FriendsEvents.h"
#include "client/events/RankListEvents.h"
#include "client/store/PlayerState.h"

namespace client {
namespace {

class RankListTest : public ClientTest {
 protected:
  RankListTest() {
    enterTown();
    dispatchEvent(Events::RankList_Controller_RankListView_Show);
    ticks(20);
  }
  void choose(const char* board) {
    tap(board);
    ticks(10);
  }
  std::string shown(const char* label) { return view("RankListView")->panel().textOf(label); }
};

TEST_F(RankListTest, ARefusedBoardLeavesTheOneThatShows) {
  EXPECT_EQ(shown("header"), "等级");
  const std::string own = shown("own");
  EXPECT_NE(own, "未上榜");
  server.mood = {.code = 2001, .codeOf = "Rank.getRanks"};
  choose("chiliarch");
  EXPECT_EQ(shown("header"), "等级");
  EXPECT_EQ(shown("own"), own);
  server.mood = {};
  choose("chiliarch");
  EXPECT_EQ(shown("header"), "积分");
}

TEST_F(RankListTest, WhoeverStandsFarBehindIsOnNoBoard) {
  for (const auto& [place, told] : {std::pair(199, "199名"), {200, "未上榜"}, {0, "未上榜"}}) {
    server.mood.says["Rank.getRanks"] = {{"tp", 7}, {"ur", place}, {"ul", Json::array()}};
    choose("total");
    EXPECT_EQ(shown("own"), told);
    server.mood = {};
    choose("level");
  }
}

// The board of heroes leads to the hero; nobody is offered himself as a friend.
TEST_F(RankListTest, ANameLeadsToThePlayersLineUp) {
  const auto rowOf = [](const std::string& who, const std::string& hero) {
    return Json::array({{{"rk", 1}, {"vl", 9000}, {"un", who}, {"nn", hero}}});
  };
  const auto lineUpOf = [&](const std::string& who, const std::string& hero) {
    server.mood.says["Rank.getRanks"] = {{"tp", 6}, {"ur", 1}, {"ul", rowOf(who, hero)}};
    dispatchEvent(Events::RankList_Controller_RankListView_Show, {RankType::hero});
    ticks(10);
    tap("cell 1/who_btn");
    ticks(20);
    return view("PlayerEmbattleView");
  };
  View* himself = lineUpOf(DataManager::getUserName(), "没有上阵");
  ASSERT_TRUE(himself);
  EXPECT_EQ(toast(), "当前英雄未上阵");
  EXPECT_FALSE(himself->panel().node("add_btn").visible());
  himself->Close();

  const testserver::Player& other = server.players().at(server.neighbours().at(2));
  const HeroRecord& last = *std::ranges::find_if(other.heroes.rbegin(), other.heroes.rend(),
                                                 [](const auto& hero) { return hero.pos > 0; });
  View* stranger = lineUpOf(other.user.username, last.row().heroName);
  ASSERT_TRUE(stranger);
  EXPECT_EQ(stranger->panel().textOf("life"), std::to_string(last.life));
  EXPECT_TRUE(stranger->panel().node("add_btn").visible());

  const auto middleOf = [stranger](const char* place) {
    const Rect box = stranger->panel().node(place).screenBounds();
    return Vec2{box.x + box.width / 2, box.y + box.height / 2};
  };
  drag(middleOf("card"), {-200, 0});
  EXPECT_FALSE(view("HeroInfoView")) << "lifted beside the card";
  drag(middleOf("weapon"), {0, -60});
  EXPECT_TRUE(view("EquipInfoView")) << "wherever the finger is lifted";
}

// Also when the friends' screen has not been open yet.
TEST_F(RankListTest, NobodyIsOfferedAFriendAsAStranger) {
  const testserver::Player& known = server.players().at(server.neighbours().front());
  dispatchEvent(Events::Friends_Controller_FriendsProxy_searchUser,
                {.name = known.user.username, .kind = SearchUser::Buttons::ofStranger});
  ticks(20);
  EXPECT_FALSE(view("PlayerEmbattleView")->panel().node("add_btn").visible());
}

}  // namespace
}  // namespace client
