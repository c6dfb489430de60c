#include <cmath>

#include "client/store/HandOver.h"
#include "tests/road/Habits.h"

namespace client {
namespace {

class RoadTest : public Habits {
 protected:
  // What a fresh login must bring again.
  static std::string belongings() {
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
    ASSERT_TRUE(waitFor([this] { return view("HomeView", ViewType::panel) != nullptr; }));
  }
  // He comes once a day, when dinner is served.
  void sleepUntilDinner() {
    const std::string evening = belongings();
    logIn();
    EXPECT_EQ(belongings(), evening) << "after a fresh login";
    constexpr std::int64_t hour = 3'600'000, day = 24 * hour, dinner = 10 * hour + hour / 2;  // UTC
    clock.advance(day - (clock.wallMs() - dinner) % day);
    ticks(5);
    logIn();
    EXPECT_TRUE(goHome());
  }
  void takeStock() {
    const UserInfoRecord& user = DataManager::getUserInfo();
    write(fmt::format("= level {}, power {}, {} copper, {} ingots, {} souls, {} strength", level(),
                      DataManager::getUserTotalPower(), user.copper, user.gold, user.exploit,
                      user.power));
    std::string team = "= ";
    for (const HeroRecord* hero : DataManager::getFightHeros()) {
      std::string worn;
      for (const auto& [slot, piece] : DataManager::getEquipmentDicById(hero->userHeroId))
        worn += fmt::format(" {}*{}/{}", piece->row().equipStar, piece->row().equipColor,
                            piece->equipLevel);
      team += fmt::format("{}*{} q{}+{} l{} ({}); ", hero->row().heroName, hero->heroStar(),
                          hero->row().color, hero->nodeList().size(), hero->level, worn);
    }
    write(team);
  }
  void liveThroughIt() {
    errand("campaign", [this] { campaign(Side::day); });
    takeGifts();
    errand("boxes", [this] { buyBoxes(); });
    errand("bag", [this] { openBag(); });
    errand("tavern", [this] { askHeroesToJoin(); });
    errand("market", [this] { buyPieces(); });
    errand("formation", [this] { fillFormation(); });
    errand("heroes", [this] { raiseHeroes(); });
    errand("pieces", [this] { raisePieces(); });
    errand("campaign", [this] { campaign(Side::day); });
    errand("formation", [this] { fillFormation(); });
    errand("night", [this] { campaign(Side::night); });
    errand("chests", [this] { openChests(Side::day); });
    errand("chests", [this] { openChests(Side::night); });
    errand("ladder", [this] { ladder(); });
    errand("treasure", [this] { treasure(); });
    errand("gathering", [this] { gather(); });
    takeGifts();
    takeStock();
  }
};

TEST_F(RoadTest, EachOfTheFirstDaysLeadsOn) {
  const char* asked = std::getenv("ROAD_DAYS");
  const int days = asked ? std::atoi(asked) : 3;
  int before = 1;
  for (int day = 1; day <= days; ++day) {
    beginPage(fmt::format("Day {}", day));
    if (day == 1) begin();
    liveThroughIt();
    EXPECT_GE(level(), before + 1) << "day " << day;
    before = level();
    sleepUntilDinner();
  }
}

}  // namespace
}  // namespace client
