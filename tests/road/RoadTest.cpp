/*
 * Plays an account day after day until it reaches the wanted level, and fails when progress
 * stalls. Each day notes the foe and the power at its start, runs the errands in a fixed order,
 * and compares both afterwards. The night then logs in twice: once to prove that the stored state
 * survives, and once after the clock has moved to the next dinner. State carries over from day to
 * day, so a poor day also weighs on those that follow.
 */
#include "client/store/HandOver.h"
#include "tests/road/Habits.h"

namespace client {
namespace {

class RoadTest : public Habits {
 protected:
  // What a fresh login must bring again.
  static std::string belongings() {
    // Everything goes into one string, so a single comparison covers it and a failure prints both
    // sides. The order within the lists counts too.
    std::string told =
        fmt::format("level {} copper {} ingots {}\n", level(), DataManager::getUserInfo().copper,
                    DataManager::getUserInfo().gold);
    told += writeRecord(DataManager::getHeroList()).dump() + '\n';
    told += writeRecord(DataManager::getEquipmentList()).dump() + '\n';
    for (const auto& tool : DataManager::getToolList())
      told += fmt::format("{}:{} ", tool.row->toolId.value, tool.num);
    for (const auto& fragment : DataManager::getFragmentList())
      told += fmt::format("{}:{} ", fragment.row->fragmentId, fragment.num);
    for (const auto& gem : DataManager::getStoneList())
      told += fmt::format("{}:{} ", gem.row->stoneId.value, gem.num);
    return told;
  }
  void logIn() {
    remake();
    game->start();
    // ASSERT_TRUE leaves only this function on failure, not the test that called it.
    ASSERT_TRUE(waitFor([this] { return view("HomeView", ViewType::panel) != nullptr; }));
  }
  // He comes once a day, when dinner is served.
  void sleepUntilDinner() {
    // Taken and compared before the clock moves, so that nothing a new day brings can be mistaken
    // for a loss.
    const std::string evening = belongings();
    logIn();
    EXPECT_EQ(belongings(), evening) << "after a fresh login";
    constexpr std::int64_t hour = 3'600'000, day = 24 * hour, dinner = 10 * hour + hour / 2;  // UTC
    // Moves on to the next 10:30, never by zero: from 12:30, two hours past dinner, it is 22
    // hours; from 8:00 it is two and a half; at 10:30 sharp it is a full day.
    clock.advance(day - (clock.wallMs() - dinner) % day);
    ticks(5);
    logIn();
    EXPECT_TRUE(goHome());
  }
  void takeStock() {
    const UserInfoRecord& user = DataManager::getUserInfo();
    std::string team;
    for (const HeroRecord* hero : DataManager::getFightHeros())
      team += fmt::format("{}{} ({}, quality {}, level {})", team.empty() ? "" : ", ",
                          hero->row().heroName, counted(hero->heroStar(), "star"),
                          hero->row().color, hero->level);
    write(fmt::format("Level {}, power {}; {} copper, {} ingots, {} souls, {} strength left.",
                      level(), DataManager::getUserTotalPower(), user.copper, user.gold,
                      user.exploit, user.power));
    write("With him: " + team + ".");
  }
  // The order matters. Room is made before chests, tavern and market fill it, and the campaigns
  // run again once heroes and pieces are stronger. The evening formation comes after the fights,
  // and gifts are collected a second time for what the day has earned.
  void liveThroughIt() {
    const auto campaigns = [this] {
      errand("campaign", [this] { campaign(Side::day); });
      errand("campaign by night", [this] { campaign(Side::night); });
    };
    campaigns();
    takeGifts();
    errand("boxes", [this] { buyBoxes(); });
    errand("room", [this] { makeRoom(); });
    errand("bag", [this] { openBag(); });
    errand("tavern", [this] { askHeroesToJoin(); });
    errand("market", [this] { buyPieces(); });
    errand("formation", [this] { fillFormation(Time::morning); });
    errand("heroes", [this] { raiseHeroes(); });
    errand("pieces", [this] { raisePieces(); });
    campaigns();
    errand("chests", [this] { openChests(Side::day); });
    errand("chests by night", [this] { openChests(Side::night); });
    errand("ladder", [this] { ladder(); });
    errand("dungeon", [this] { dungeon(); });
    errand("expedition", [this] { expedition(); });
    errand("points", [this] { pointsMode(); });
    errand("duels", [this] { duels(); });
    errand("treasure", [this] { treasure(); });
    errand("altar", [this] { prayForGems(); });
    errand("formation", [this] { fillFormation(Time::evening); });
    errand("meridians", [this] { openMeridians(); });
    errand("what is missing", [this] { gather(); });
    takeGifts();
    takeStock();
  }
};

TEST_F(RoadTest, WhoeverComesEachDayGetsFar) {
  constexpr int goal = 43, mostDays = 20, mostDaysAtOneFoe = 4;
  int sameFoe = 0;
  for (int day = 1; level() < goal; ++day) {
    // Day 21 fails here if the goal has not been reached by then; the assertion stands in the loop
    // so that it also ends the test.
    ASSERT_LE(day, mostDays) << "at level " << level();
    beginPage(fmt::format("Day {}", day));
    if (day == 1) begin();
    const std::string foe = nextFoe(SceneType::normal);
    const auto power = DataManager::getUserTotalPower();
    if (day % 3 == 0) {
      // The cut comes later each time: 90 on day 3, 180 on day 6.
      link.cutAfter = 30 * day;  // in the midst of something
      write("The line will break today.");
    }
    liveThroughIt();
    EXPECT_GT(DataManager::getUserTotalPower(), power) << "day " << day << " was for nothing";
    // Counts days in a row that end at the foe they began with. Three are allowed, the fourth
    // fails, and a new foe sets the count back to 0.
    sameFoe = foe == nextFoe(SceneType::normal) ? sameFoe + 1 : 0;
    EXPECT_LT(sameFoe, mostDaysAtOneFoe) << foe << " holds him up";
    sleepUntilDinner();
  }
}

}  // namespace
}  // namespace client
