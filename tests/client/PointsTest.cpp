#include "ClientTest.h"
#include "client/components/FormationPlaces.h"
#include "client/events/PvpEvents.h"
#include "client/events/ThousandRankEvents.h"
#include "client/store/PlayerState.h"
#include "client/thousandrank/PointsCountdown.h"
#include "testserver/PointsMode.h"

namespace client {
namespace {

constexpr std::int64_t minute = 60'000;

// The game's clock begins at four in the afternoon.
class PointsTest : public ClientTest {
 protected:
  PointsTest() {
    enterTown();
    dispatchEvent(Events::Pvp_Controller_PvpView_Show);
    ticks(25);
    tap("cell 2/gate");
    ticks(25);
  }
  testserver::Player& player() { return server.player("@d1"); }
  testserver::PointsPlayer& own() { return player().part<testserver::PointsPlayer>(); }
  UIPanel& mode() { return view("ThousandRankView", ViewType::panel)->panel(); }
  const ThousandInfoRecord& info() { return DataManager::getThousandInfo(); }
  auto asked(const std::string& act) {
    return std::ranges::count_if(
        link.sent, [&](const Json& one) { return engine::json::text(one, "act") == act; });
  }
  // One search, and the fight that it finds.
  void fight() {
    tap("rival_btn");
    const auto found = [this] { return view("FightView") != nullptr; };
    ASSERT_TRUE(waitFor(found) || waitFor(found));
    const auto isOver = [this] { return view("PkResultWinView") || view("PkResultFailedView"); };
    for (int patience = 0; patience < 12 && !isOver(); ++patience) waitFor(isOver);
    ASSERT_TRUE(isOver());
    ticks(15);
    tap("sure_btn");
    ticks(30);
    ASSERT_TRUE(view("ThousandRankView", ViewType::panel));
  }
};

TEST_F(PointsTest, AFightBringsPointsAndARoundPaysForThem) {
  own();
  EXPECT_EQ(info().round, 13);
  EXPECT_EQ(mode().textOf("jingli"), "30/30");
  fight();
  EXPECT_GT(info().point, 0);
  EXPECT_EQ(info().totalCount, 1);
  EXPECT_EQ(mode().textOf("score"), std::to_string(info().point));
  EXPECT_EQ(mode().textOf("jingli"), "29/30");

  const int points = info().point;
  server.common<testserver::PointsBook>().of("@d1").fights = 5;
  const auto before = asked("OnlyOne.enter");
  clock.advance(30 * minute);
  ticks(3 * 30);  // the count-down is the screen's own: it needs the next entry
  dispatchEvent(Events::ThousandRank_Controller_ThousandRankView_Show);
  ticks(10);
  EXPECT_GT(asked("OnlyOne.enter"), before);
  EXPECT_EQ(info().round, 14);
  EXPECT_EQ(info().point, points * 30 / 100);
  ASSERT_TRUE(info().rew);
  EXPECT_TRUE(mode().node("tips").visible());

  const auto honour = player().user.honour;
  const auto packs = own().packs.size();
  tap("award_btn");
  ticks(15);
  for (std::size_t pack = 0; pack < packs; ++pack) {
    tap("cell 1/receive_btn");
    ticks(10);
    EXPECT_EQ(toast(), "领取成功");
  }
  EXPECT_GT(player().user.honour, honour);
  EXPECT_EQ(DataManager::getUserInfo().honour, player().user.honour);
  expectSameAsServer();
  EXPECT_FALSE(mode().node("tips").visible());
}

TEST_F(PointsTest, WhoLeavesTheScreenLeavesTheQueue) {
  tap("rival_btn");
  ticks(5);
  ASSERT_EQ(info().status, ThousandInfoRecord::Status::queued);
  EXPECT_TRUE(mode().node("wait").visible());
  tap("back_btn");
  ticks(3);
  EXPECT_EQ(toast(), "您已经退出千人斩匹配");
  ticks(30);
  EXPECT_TRUE(view("PvpView", ViewType::panel));
  ticks(30 * 15);
  EXPECT_EQ(view("FightView"), nullptr);
}

TEST_F(PointsTest, ARefusedSearchGivesTheButtonBack) {
  server.mood = {.code = 2002, .codeOf = "OnlyOne.matcher"};
  tap("rival_btn");
  ticks(5);
  EXPECT_EQ(toast(), "还没有武将上阵");
  server.mood = {};
  tap("rival_btn");
  ticks(5);
  EXPECT_EQ(info().status, ThousandInfoRecord::Status::queued);
}

TEST_F(PointsTest, AFightThatFindsThePlayerElsewhereLeavesHimThere) {
  tap("back_btn");
  ticks(30);
  const auto before = asked("OnlyOne.enter");
  link.push("OnlyOne.pushBattle",
            writeRecord(server.battlefield().pushed(FightKind::thousandFight, player())));
  ticks(30);
  EXPECT_TRUE(view("FightView"));
  EXPECT_EQ(asked("OnlyOne.enter"), before);
  EXPECT_TRUE(view("PvpView", ViewType::panel));
}

// Vigour that is due is asked for quietly, and less and less often while none comes.
TEST_F(PointsTest, WhatIsDueIsAskedForWithPatience) {
  auto& says = server.mood.says["OnlyOne.enter"];
  says = {{"uinfo", {{"vig", 3}, {"vigas", 2}, {"round", 1}, {"nextm", 900'000}}}};
  dispatchEvent(Events::ThousandRank_Controller_ThousandRankView_Show);
  ticks(10);
  const auto before = asked("OnlyOne.enter");
  ticks(60 * 30);
  EXPECT_FALSE(game->overlay.showing());
  EXPECT_GT(asked("OnlyOne.enter"), before + 2);
  EXPECT_LT(asked("OnlyOne.enter"), before + 8);
  says["uinfo"]["vigas"] = 0;  // no time told, no question
  dispatchEvent(Events::ThousandRank_Controller_ThousandRankView_Show);
  ticks(10);
  const auto after = asked("OnlyOne.enter");
  ticks(60 * 30);
  EXPECT_EQ(asked("OnlyOne.enter"), after);
}

TEST_F(PointsTest, ItsLineUpIsItsOwn) {
  const auto formation = DataManager::getFightHeros();  // full
  const WireId first = formation.front()->userHeroId;
  const int place = formation.front()->pos;
  tap("zhenrong_btn");
  ticks(20);
  const auto at = [](int slot) { return FormationPlaces::placeOf(slot) + Vec2{0, 30}; };
  const int other = formation.back()->pos;
  drag(at(place), at(other) - at(place));
  ticks(10);
  EXPECT_EQ(toast(), "换阵成功");
  const auto placeNow = [&] {
    for (const auto& one : testserver::PointsMode::teamOf(player()))
      if (one.hero == first) return one.place;
    return 0;
  };
  EXPECT_EQ(placeNow(), other);
  EXPECT_EQ(player().held(first).pos, place) << "the formation stays as it was";

  tap("cell 1/leave_btn");
  ticks(10);
  EXPECT_EQ(placeNow(), 0);
  EXPECT_EQ(DataManager::getThousandPosHeroList().size(), formation.size() - 1);

  // What the server refuses shows as it was.
  const auto before = writeRecord(testserver::PointsMode::teamOf(player()));
  server.mood = {.code = 2001, .codeOf = "OnlyOne.changePos"};
  tap("cell 2");
  ticks(10);
  EXPECT_EQ(toast(), "上阵人数已满");
  EXPECT_EQ(writeRecord(testserver::PointsMode::teamOf(player())), before);
}

TEST_F(PointsTest, AMoveCountsAlsoWhenItsAnswerIsLost) {
  const int from = DataManager::getFightHeros().front()->pos;
  const int to = from % FormationPlaces::count + 1;
  tap("zhenrong_btn");
  ticks(20);
  cutDuring([&] {
    drag(FormationPlaces::placeOf(from) + Vec2{0, 30},
         FormationPlaces::placeOf(to) - FormationPlaces::placeOf(from));
  });
  ASSERT_TRUE(view("CommonTeamView"));
  const auto kept = testserver::PointsMode::teamOf(player());
  for (const HeroRecord* hero : DataManager::getThousandPosHeroList())
    EXPECT_EQ(hero->pos, std::ranges::find(kept, hero->userHeroId, [](const auto& one) {
                           return one.hero;
                         })->place);
}

TEST(PointsCountdown, TellsWhenTheServerKnowsMore) {
  struct Case {
    ThousandInfoRecord told;
    int dueAfter;  // seconds; 0: never
  };
  for (const auto& [told, dueAfter] : {Case{{.vigour = 29, .vigourAddSecond = 5}, 6},
                                       {{.vigour = 30, .vigourAddSecond = 5}, 0},
                                       {{.vigour = 3}, 0},
                                       {{.vigour = 30, .msLeft = 3000}, 3},
                                       {{.vigour = 30}, 0}}) {
    PointsCountdown countdown(told);
    int seconds = 0;
    while (!countdown.isDue() && seconds < 100) countdown.passSecond(), ++seconds;
    EXPECT_EQ(countdown.isDue() ? seconds : 0, dueAfter);
  }
}

}  // namespace
}  // namespace client
