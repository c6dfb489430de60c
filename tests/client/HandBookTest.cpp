#include <set>

#include "ClientTest.h"
#include "client/components/ScrollGridView.h"
#include "client/events/HandBookEvents.h"
#include "client/events/HeroEvents.h"
#include "client/events/HomeEvents.h"
#include "client/events/UserHelperEvents.h"
#include "client/store/Handbook.h"
#include "client/store/PlayerState.h"
#include "client/userhelper/Advice.h"

namespace client {
namespace {

class HandBookTest : public ClientTest {
 protected:
  HandBookTest() {
    enterTown();
    dispatchEvent(Events::HandBook_Controller_HandBookView_Show);
    ticks(25);
  }
};

TEST_F(HandBookTest, ACardLightsUpUnderTheFingerAndOpensItsCatalogue) {
  UIPanel& book = view("HandBookView", ViewType::panel)->panel();
  game->engine.touches.down(0, {308, 230});
  ticks(1);
  EXPECT_TRUE(book.node("shade").visible());
  save("handbook_card_lit");
  game->engine.touches.move(0, {400, 440});  // wherever the finger goes
  game->engine.touches.up(0, {400, 440});
  ticks(5);
  EXPECT_FALSE(view("HeroBookView"));
  tapAt({120, 230});  // too late for another card
  ticks(10);
  ASSERT_TRUE(view("HeroBookView"));
  EXPECT_TRUE(view("HeroBookView")->panel().node("equip_title").visible());
  EXPECT_FALSE(book.node("shade").visible());
  tap("back_btn");
  ticks(5);
  tapAt({214, 230});  // between two cards
  ticks(15);
  EXPECT_EQ(top(), view("HandBookView", ViewType::panel));
}

TEST_F(HandBookTest, ACatalogueBeginsWithWhatThePlayerHas) {
  const auto page = [] { return DataManager::getBookHeroListByBookHeroType(0); };
  const CharacterId missing(page().back().row->systemId);  // the first by its number
  while (const auto* hero = DataManager::checkHeroRelation(missing))
    DataManager::RemoveHeroById(hero->userHeroId);
  const auto heroes = DataManager::getHeroList();
  for (const HeroRecord& hero : heroes)
    if (hero.row().heroId == missing) DataManager::RemoveHeroById(hero.userHeroId);

  dispatchEvent(Events::HandBook_Controller_HeroBookView_Show, BookType::heroes);
  ticks(20);
  const auto& cells = view("HeroBookView")->panel().list().getItemList();
  ASSERT_EQ(cells.size(), page().size());
  for (const auto& cell : cells) EXPECT_EQ(cell->has("held") == nullptr, cell == cells.back());

  server.moveClock(1);  // tells the client all anew: he is back
  ticks(5);
  for (const auto& cell : cells) EXPECT_TRUE(cell->has("held"));

  tap("cell 1");
  ticks(15);
  tap("source_btn");
  ticks(15);
  EXPECT_TRUE(view("InfoHeplerView"));
}

TEST_F(HandBookTest, ALineUpTellsOfWhoeverIsChosen) {
  dispatchEvent(Events::HandBook_Controller_EmbattleBookView_Show);
  ticks(20);
  UIPanel& panel = view("EmbattleBookView")->panel();
  const auto expect = [&](int lineUp, std::size_t place) {
    const auto& row = *DataManager::getBestTeamByTeamId(lineUp).at(place - 1);
    EXPECT_EQ(panel.textOf("txt1"), row.advantage);
    EXPECT_EQ(panel.textOf("txt4"), row.feature);
  };
  expect(61, 1);
  tapAt({302, 100});  // the figure at the lower left
  expect(61, 6);
  tap("list of choice 1/choice 2");
  expect(62, 1);
  tap("hero");
  ticks(15);
  EXPECT_TRUE(view("HeroInfoView"));
}

class AssistantTest : public ClientTest {
 protected:
  AssistantTest() {
    enterTown();
    dispatchEvent(Events::UserHelper_Controller_UserHelperView_Show);
    ticks(20);
  }
};

TEST_F(AssistantTest, SheLeadsToWhatIsOpenAndNamesTheLevelOfTheRest) {
  UserInfoRecord young = DataManager::getUserInfo();
  young.level = 6;
  link.push("User.pushUser", {{"uinfo", writeRecord(young)}});
  ticks(2);
  tap("cell 1/go_btn");
  EXPECT_EQ(toast(), "7级开启");
  EXPECT_EQ(top(), view("UserHelperView"));
  tap("cell 3/go_btn");
  ticks(20);
  EXPECT_FALSE(view("UserHelperView"));
}

// Behind each of her sentences there is a screen.
TEST_F(AssistantTest, NothingThatSheSaysLeadsNowhere) {
  std::set<std::string_view> tried;
  for (const Wish& wish : wishes())
    for (const auto& topic : wish.topics)
      for (const Advice& advice : topic) {
        const Notice feature = advice.leads();
        if (!tried.insert(feature.name()).second) continue;
        dispatchEvent(Events::Home_Controller_HomeView_Show);
        ticks(10);
        feature.send();
        ticks(30);
        EXPECT_NE(top()->name(), "HomeView") << advice.words << " " << feature.name();
      }
}

}  // namespace
}  // namespace client
