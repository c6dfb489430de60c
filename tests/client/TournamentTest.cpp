#include "ClientTest.h"
#include "client/arena/Bracket.h"
#include "client/events/ArenaEvents.h"
#include "client/events/FightEvents.h"
#include "client/events/MailEvents.h"
#include "client/events/MeridianEvents.h"
#include "client/store/PlayerState.h"
#include "testserver/Growth.h"

namespace client {
namespace {

using Status = ContestStatusRecord;

// --- The bracket

// Eight players, of whom the odd ones win; the number is the place.
std::vector<ContestPlayerRecord> eight(std::vector<int> freePlaces = {}) {
  std::vector<ContestPlayerRecord> players;
  for (const int lostIn : {4, 1, 2, 1, 3, 1, 2, 1}) {
    const int place = static_cast<int>(players.size()) + 1;
    const bool isFree = std::ranges::count(freePlaces, place) > 0;
    players.push_back({.place = place, .group = 1, .lostIn = lostIn});
    if (!isFree) players.back().hero = HeroRowId(1014);
  }
  return players;
}

// "2:1" is place 2 of that column, held by 1; "x" marks whoever is out, the champion has place 0.
std::string drawn(const Bracket& bracket) {
  std::string text;
  for (const Bracket::Label& label : bracket.labels)
    text += std::to_string(label.column) + "." + std::to_string(label.slot) + ":" +
            std::to_string(label.player.place) + (label.out ? "x " : " ");
  text += "|";
  for (const Bracket::Match& match : bracket.matches)
    text += " " + std::to_string(match.attacker.place) + "-" + std::to_string(match.defender.place);
  return text;
}

TEST(BracketTest, EachRoundAddsAColumn) {
  const std::string first = "0.1:1 0.2:2 0.3:3 0.4:4 0.5:5 0.6:6 0.7:7 0.8:8 ";
  struct Case {
    int round;
    std::string expected;
  };
  const Case cases[] = {
      {0, first + "|"},
      {1,
       "0.1:1 0.2:2x 0.3:3 0.4:4x 0.5:5 0.6:6x 0.7:7 0.8:8x 1.1:1 1.2:3 1.3:5 1.4:7 "
       "| 1-2 3-4 5-6 7-8"},
      {3,
       "0.1:1 0.2:2x 0.3:3 0.4:4x 0.5:5 0.6:6x 0.7:7 0.8:8x 1.1:1 1.2:3x 1.3:5 1.4:7x "
       "2.1:1 2.2:5x 3.0:1 | 1-2 3-4 5-6 7-8 1-3 5-7 1-5"},
  };
  for (const Case& one : cases) EXPECT_EQ(drawn(bracketOf(eight(), 0, one.round)), one.expected);
}

TEST(BracketTest, FreePlacesAreNeverKnockedOut) {
  EXPECT_EQ(drawn(bracketOf(eight({2, 4}), 0, 1)).substr(0, 32),
            "0.1:1 0.2:2 0.3:3 0.4:4 0.5:5 0.");
}

TEST(BracketTest, TheFinalsBeginWithThoseWhoHaveWonTheirGroups) {
  const std::vector<ContestPlayerRecord> four{{.place = 3, .lostIn = 4},
                                              {.place = 9, .lostIn = 6},
                                              {.place = 20, .lostIn = 5},
                                              {.place = 31, .lostIn = 4}};
  EXPECT_EQ(drawn(bracketOf(four, 3, 3)), "3.1:3 3.2:9 3.3:20 3.4:31 |");
  EXPECT_EQ(drawn(bracketOf(four, 3, 5)).substr(0, 45),
            "3.1:3 3.2:9 3.3:20 3.4:31 4.1:9 4.2:20 5.0:9 ");
  EXPECT_EQ(drawn(bracketOf({}, 3, 5)), "|") << "nobody came";
}

// --- The screens

class TournamentTest : public ClientTest {
 protected:
  TournamentTest() { enterTown(); }

  void moveTo(int hours, int minutes, int seconds = 0) {
    const engine::LocalTime now = server.clock().local(server.now());
    const int left = (hours - now.hour) * 60 + minutes - now.minute;
    server.moveClock(((left < 0 ? left + 24 * 60 : left) * 60 - now.second + seconds) * 1000LL);
    ticks(5);
  }
  void setStrength(int strength) {
    for (HeroRecord& hero : server.player("@d1").heroes)
      hero.physicalAttack = hero.physicalDefense = hero.life = strength;
  }
  static constexpr int strong = 10'000'000, weak = 1;

  UIPanel& phase() { return *std::static_pointer_cast<UIPanel>(screen().child("phase")); }
  UIPanel& part() { return *std::static_pointer_cast<UIPanel>(phase().child("part")); }
  UIPanel& screen() { return view("ArenaView", ViewType::panel)->panel(); }
  static const Status& status() { return DataManager::getContestStatus(); }
  // A fight that the server has sent is watched to its end.
  void watchFight() {
    ASSERT_TRUE(waitFor([this] { return view("FightView") != nullptr; }));
    for (int i = 0; i < 60 && !view("ArenaResultView"); ++i) ticks(100);
    ASSERT_TRUE(view("ArenaResultView"));
    ticks(60);
    tapAt({400, 60});
    EXPECT_FALSE(view("FightView"));
  }
};

TEST_F(TournamentTest, AWholeDayFromTheSignUpToTheFinal) {
  moveTo(12, 9);
  dispatchEvent(Events::Meridian_Controller_RemindView_Show, {.what = Shortage::taiChiStone});
  tap("pkrank_btn");
  ticks(10);
  EXPECT_EQ(part().textOf("match_desc"), "每天中午12点10分开赛");
  EXPECT_FALSE(part().node("signUp_btn").visible());

  moveTo(12, 10);
  EXPECT_EQ(phase().textOf("last_num"), "32/32");
  tap("phase/part/signUp_btn");
  ticks(5);
  EXPECT_EQ(status().part, Status::Part::holder);
  EXPECT_TRUE(part().node("kong").visible());

  // Somebody stronger comes.
  setStrength(weak);
  for (int i = 0; i < 100 && status().fight != Status::Fight::lost; ++i) {
    server.moveClock(10'000);
    ticks(2);
  }
  ASSERT_EQ(status().fight, Status::Fight::lost);
  ASSERT_TRUE(screen().child("messages")) << "he is told";
  EXPECT_FALSE(DataManager::getArenaTips());
  tapAt({400, 240});
  EXPECT_FALSE(screen().child("messages"));
  EXPECT_TRUE(part().node("fail").visible());
  EXPECT_FALSE(part().button("signUp_btn").touch()->enabled);

  const auto ingots = DataManager::getUserInfo().gold;
  tap("phase/part/endCD_btn");
  tap("sure_btn");
  ticks(5);
  EXPECT_EQ(DataManager::getUserInfo().gold, ingots - 20);
  EXPECT_FALSE(part().node("endCD_btn").visible());
  setStrength(strong);
  tap("phase/part/signUp_btn");
  watchFight();
  EXPECT_TRUE(part().node("win").visible());

  // Nobody takes his place again, but he is beaten in the first round, so he may bet.
  moveTo(12, 30, -5);
  EXPECT_EQ(status().part, Status::Part::holder);
  setStrength(weak);
  moveTo(12, 30);
  watchFight();
  EXPECT_EQ(screen().textOf("match_name"), "第二轮");
  const int own =
      std::ranges::find(status().players, DataManager::getUserName(), &ContestPlayerRecord::name)
          ->group;
  for (const auto& [minute, matches] : {std::pair(31, 4), {36, 6}, {41, 7}}) {
    moveTo(12, minute);
    int reports = 0;
    for (int i = 1; i <= 7; ++i)
      reports += phase().node("report_" + std::to_string(i) + "_btn").visible();
    EXPECT_EQ(reports, matches) << minute;
  }
  if (own > 1) tap("phase/groups/togglebar" + std::to_string(own));
  tap("phase/labels/label_0_1");
  ticks(10);
  EXPECT_TRUE(view("PlayerEmbattleView"));
  view("PlayerEmbattleView")->Close();
  tap("phase/report_7_btn");
  watchFight();

  moveTo(12, 45);
  const auto copper = DataManager::getUserInfo().copper;
  tap("phase/support_2_btn");
  EXPECT_FALSE(phase().button("support_1_btn").touch()->enabled) << "one bet at a time";
  tap("sure_btn");
  ticks(5);
  EXPECT_EQ(DataManager::getUserInfo().copper, copper - 1);
  EXPECT_TRUE(phase().node("tick").visible());
  EXPECT_FALSE(phase().node("support_1_btn").visible());

  moveTo(13, 1);
  EXPECT_TRUE(phase().child("labels")->child("champion"));
  EXPECT_EQ(screen().textOf("match_name"), "");
  ASSERT_TRUE(DataManager::isNewEmail()) << "the prize";
  dispatchEvent(Events::Mail_Controller_MailView_Show);
  ticks(20);
  tap("cell 1");
  ticks(20);
  tap("receive_btn");
  ticks(5);
  EXPECT_EQ(toast(), "领取成功");
  const UserInfoRecord &shown = DataManager::getUserInfo(), &held = server.player("@d1").user;
  EXPECT_EQ(std::tie(shown.copper, shown.gold, shown.honour),
            std::tie(held.copper, held.gold, held.honour));
}

TEST_F(TournamentTest, WhoLacksStonesIsLedToTheSignUpAndFindsBackToTheTown) {
  moveTo(12, 11);
  const WireId hero = DataManager::getHeroByBattlePos(1)->userHeroId;
  auto& nodes = server.player("@d1").part<testserver::rules::Meridians>().nodes;
  nodes.clear();
  for (int node = 11; node <= 14; ++node)  // all but the last of a faith
    nodes.push_back({.userHeroId = hero, .meridianType = 1, .meridianNode = node, .level = 1});
  tap("house 6");
  ticks(25);
  for (const char* step : {"card", "faith_btn", "open_node_btn", "open_btn", "pkrank_btn"}) {
    tap(step);
    ticks(25);
  }
  tap("phase/part/signUp_btn");
  ticks(5);
  EXPECT_EQ(status().part, Status::Part::holder);
  tap("back_btn");
  ticks(30);
  EXPECT_TRUE(view("HomeView", ViewType::panel));
}

// The button waits for the next status, or until it is clear that none will come.
TEST_F(TournamentTest, ARefusedSignUpGivesTheButtonBack) {
  moveTo(12, 11);
  dispatchEvent(Events::Arena_Controller_ArenaView_Show);
  ticks(10);
  const auto enabled = [this] { return part().button("signUp_btn").touch()->enabled; };
  server.mood.code = 2002, server.mood.codeOf = "Contest.reg";
  tap("phase/part/signUp_btn");
  ticks(5);
  EXPECT_EQ(toast(), "还在休整中，请稍候");
  EXPECT_TRUE(enabled());
  server.mood = {};
  link.cutAfter = 0;  // the request gets lost
  tap("phase/part/signUp_btn");
  ticks(5);
  EXPECT_TRUE(enabled());
}

TEST_F(TournamentTest, AMessageWaitsUntilTheTournamentOpens) {
  for (const char* told : {"一", "二"}) link.push("Contest.pushMsg", {{"tp", 1}, {"msg", told}});
  ticks(5);
  EXPECT_EQ(DataManager::getArenaTips()->msg, "二");
  dispatchEvent(Events::Arena_Controller_ArenaView_Show);
  ticks(5);
  EXPECT_TRUE(screen().child("messages"));
  EXPECT_FALSE(DataManager::getArenaTips());
}

}  // namespace
}  // namespace client
