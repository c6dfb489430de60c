#include "ClientTest.h"
#include "client/components/Cards.h"
#include "client/components/Choices.h"
#include "client/components/CountdownLabel.h"
#include "client/components/HeroPlayer.h"
#include "client/components/ItemIcon.h"
#include "client/components/Tabs.h"
#include "client/events/BagEvents.h"
#include "client/events/Controller.h"
#include "client/store/PlayerState.h"

namespace client {
namespace {

class WidgetTest : public ClientTest {
 protected:
  WidgetTest() {
    scene = std::make_shared<Scene>();
    game->engine.scenes.run(scene);
  }
  void drag(Vec2 from, float by) {
    game->engine.touches.down(0, from);
    ticks(1);
    for (int step = 1; step <= 4; ++step) {
      game->engine.touches.move(0, from + Vec2{by * static_cast<float>(step) / 4, 0});
      ticks(1);
    }
    game->engine.touches.up(0, from + Vec2{by, 0});
    ticks(12);
  }
  std::shared_ptr<Scene> scene;
};

TEST_F(WidgetTest, CarouselTurnsByDragsAndByItself) {
  const auto& rows = game->tables.heroes.rows();
  const HeroPlayer::Heroes heroes{&rows[4], &rows[54], &rows[104]};
  const auto carousel = scene->add<HeroPlayer>(heroes);
  const StaticHeroRecord* clicked = nullptr;
  carousel->setClickHeroHandler([&](const StaticHeroRecord& hero) { clicked = &hero; });
  drag({400, 250}, 80);  // too short
  EXPECT_EQ(&carousel->front().data(), heroes[0]);
  EXPECT_EQ(carousel->front().position().x, 410);
  drag({400, 250}, 120);
  EXPECT_EQ(&carousel->front().data(), heroes[1]);
  drag({600, 250}, -400);
  EXPECT_EQ(&carousel->front().data(), heroes[0]);
  drag({400, 50}, 200);  // below
  EXPECT_EQ(&carousel->front().data(), heroes[0]);
  ticks(5 * 30 + 12);
  EXPECT_EQ(&carousel->front().data(), heroes[1]);
  tapAt({410, 250});
  EXPECT_EQ(clicked, heroes[1]);
  carousel->update({heroes[2]});
  drag({400, 250}, 200);
  EXPECT_EQ(&carousel->front().data(), heroes[2]);
  carousel->update({});
  tapAt({410, 250});
}

TEST_F(WidgetTest, TabsReportAndAChoiceWithinTheCallbackCounts) {
  const auto tabs = scene->add<ToggleBarPanel>(
      ToggleBarPanel::Pictures{std::vector<std::string>(3, "UIButton/btn_142_38_nor.png"),
                               std::vector<std::string>(3, "UIButton/btn_142_38.png")});
  tabs->setProperties({.offset = 0, .interval = -12});
  EXPECT_EQ(tabs->getIndex(), 1);
  EXPECT_EQ(tabs->tabButton(2).position().x, -71 + 130);
  std::vector<int> chosen, before;
  tabs->onToggle([&](int index) {
    chosen.push_back(index);
    before.push_back(tabs->getIndex());
    if (index == 2) tabs->select(3);
  });
  tapAt(Vec2{400, 240} + tabs->tabButton(2).position());
  EXPECT_EQ(tabs->getIndex(), 3);
  EXPECT_EQ(chosen, (std::vector<int>{2, 3}));
  EXPECT_EQ(before, (std::vector<int>{1, 1}));  // while it is told, the old one still counts
  tapAt(Vec2{400, 240} + tabs->tabButton(3).position());
  EXPECT_EQ(chosen.size(), 2U);  // the chosen one takes no taps

  // A screen locks tabs after each choice.
  const auto tapped = [&](int index) {
    tapAt(Vec2{400, 240} + tabs->tabButton(index).position());
    return chosen.back() == index;
  };
  tabs->setToggleEnabled(1, false);
  EXPECT_FALSE(tapped(1));
  tabs->refresh();
  EXPECT_EQ(tabs->getIndex(), 0);
  EXPECT_TRUE(tapped(1));
  EXPECT_EQ(tabs->getToggle(4), nullptr);
}

TEST_F(WidgetTest, OneButtonOfAStackShows) {
  const auto stack = scene->add<VarButton>();
  stack->setPosition({400, 240});
  int tapped = 0;
  for (int i = 1; i <= 3; ++i)
    stack->addButton({"UIButton/blue_116_36_nor.png", "", ""}, "", {},
                     [&tapped, i] { tapped = i; });
  stack->setButtonEnabled(false);
  tapAt({400, 240});
  EXPECT_EQ(tapped, 0);
  stack->setButtonShow(3);
  stack->setButtonShow(4);
  tapAt({400, 240});
  EXPECT_EQ(tapped, 3);
  stack->setButtonShow(1);  // enabled again
  tapAt({400, 240});
  EXPECT_EQ(tapped, 1);
}

const ChoiceLook column{
    .num = 7, .normal = "UIButton/btn_176_48_nor.png", .select = "UIButton/btn_176_48.png"};

TEST_F(WidgetTest, ARadioListReportsNewChoicesOnly) {
  std::vector<int> chosen;
  const auto list = scene->add<SingleButton>(ChoiceWindow{.view = {176, 340}, .start = {88, 20}},
                                             column, [&](int index) { chosen.push_back(index); });
  EXPECT_EQ(chosen, std::vector<int>{1});
  tapAt({88, 312});  // the topmost
  tapAt({88, 312 - 48});
  drag({88, 312}, 11);
  EXPECT_EQ(chosen, (std::vector<int>{1, 2}));
  EXPECT_EQ(list->index(), 2);
}

TEST_F(WidgetTest, UnfoldingListsKeepWhatIsAboveAndPushTheRestDown) {
  std::vector<std::pair<int, int>> chosen;
  ChoiceLook outer = column, inner = column;
  outer.num = 2;
  inner.num = 3;
  inner.offset = 42;
  const auto list = scene->add<SingleUnfoldButton>(
      ChoiceWindow{.view = {176, 340}, .start = {88, 20}}, outer, inner,
      [&](int index, int part) { chosen.emplace_back(index, part); });
  using Pairs = std::vector<std::pair<int, int>>;
  ticks(8);
  EXPECT_EQ(chosen, (Pairs{{1, 1}}));
  EXPECT_EQ(list->contentSize().height, 2 * 48 + 3 * 42);
  constexpr float top = 340 - 28;
  tapAt({88, top - 46 - 42});  // the second of the open list
  EXPECT_EQ(chosen, (Pairs{{1, 1}, {1, 2}}));
  // Twice within one slide: all comes to rest where it belongs.
  tapAt({88, top});
  tapAt({88, top});
  ticks(8);
  tapAt({88, top - 48 - 3 * 42});  // the second button opens
  ticks(8);
  EXPECT_EQ(list->index(), 2);
  EXPECT_EQ(list->contentSize().height, 2 * 48 + 6 * 42);
  tapAt({88, top});  // and the first one closes
  ticks(8);
  tapAt({88, top - 48 - 46});
  EXPECT_EQ(chosen.back(), (std::pair{2, 1}));
}

std::string countOn(const GameIcon& icon) {
  std::string words;
  for (const auto& part : icon.children())
    if (const auto* label = dynamic_cast<const BitmapLabel*>(part.get())) words += label->text();
  return words;
}

TEST_F(WidgetTest, IconsCountByWhatTheyShow) {
  const StaticFragmentRecord& piece = game->tables.fragments.rows().front();
  const int gem = game->tables.stones.rows().front().stoneId.value;
  const StaticHeroRecord& hero = game->tables.heroes.rows()[4];
  HeroRecord held;
  held.systemHeroId = hero.systemHeroId;
  held.level = 12;
  const std::string need = std::to_string(piece.mergeNeedNum);
  const struct {
    ItemView item;
    const char* expected;
  } views[] = {
      {viewOf(held), "lv.12"},
      {{.ref = {ItemType::material, 1}, .owned = 5}, "x5"},
      {{.ref = {ItemType::material, 1, 1234567}, .owned = 5}, "x123W"},
      {{.ref = {ItemType::fragment, 1}, .owned = 3, .need = 40}, "3/40"},
  };
  for (const auto& one : views) EXPECT_EQ(countOn(GameIcon(one.item)), one.expected);
  EXPECT_EQ(countOn(GameIcon(ItemRef{ItemType::gem, gem, 3})), "x3");
  EXPECT_EQ(countOn(GameIcon(ItemRef{ItemType::hero, hero.systemHeroId.value})), "");

  GameIcon icon;
  EXPECT_EQ(icon.size().width, 0);
  icon.initUI(ItemRef{ItemType::fragment, piece.fragmentId});
  EXPECT_EQ(countOn(icon), "0/" + need);
  const std::size_t parts = icon.children().size();
  icon.initUI(ItemRef{ItemType::material, KnownItem::recruitOrder});
  EXPECT_EQ(countOn(icon), "");
  EXPECT_LT(icon.children().size(), parts);  // neither mask nor badge are left
}

TEST_F(WidgetTest, ATouchOnAnIconTellsAboutIt) {
  const ItemRef order{ItemType::material, KnownItem::recruitOrder};
  std::vector<int> shown;
  struct Bag : Controller {
    void initListeners() override {}
  };
  game->facade.provide("Bag", {.controller = [] { return std::make_unique<Bag>(); }});
  listen(Events::Bag_Controller_StuffInfoView_Show,
         [&](const ItemRef& item) { shown.push_back(item.id); });
  const auto icon = scene->add<ToolIcon>(order);
  icon->setPosition({400, 240});
  tapAt({400, 240});
  EXPECT_TRUE(shown.empty());
  icon->showInfoByClick();
  game->engine.touches.down(0, {420, 240});
  ticks(1);
  EXPECT_EQ(shown, std::vector<int>{order.id});  // before it is lifted
  game->engine.touches.up(0, {420, 240});
  tapAt({375, 215});  // all of the picture answers
  EXPECT_EQ(shown.size(), 2U);
  tapAt({445, 285});
  EXPECT_EQ(shown.size(), 2U);
}

TEST_F(WidgetTest, CardsKeepWhatTheyWereAskedFor) {
  HeroRecord hero;
  hero.systemHeroId = game->tables.heroes.rows()[4].systemHeroId;
  const auto shows = [](const GameCard& card, std::string_view words) {
    for (const auto& part : card.children())
      if (const auto* text = dynamic_cast<const StrokeLabel*>(part.get());
          text && text->visible() && text->text() == words)
        return true;
    return false;
  };
  GameCard card(viewOf(hero));
  EXPECT_FALSE(shows(card, "lv.1"));
  card.showHeroLevel();
  hero.level = 7;
  card.initUI(viewOf(hero));
  EXPECT_TRUE(shows(card, "lv.7"));
  EXPECT_TRUE(shows(GameCard(), "Lv.1"));
  EXPECT_TRUE(GameCard({.ref = {ItemType::material, KnownItem::recruitOrder}}).children().empty());
}

TEST_F(WidgetTest, VerticalNamesAreCutBySigns) {
  const struct {
    const char* name;
    std::size_t signs;
  } cases[] = {{"霸王", 2}, {"阿·骨打", 4}, {"Yu姬", 3}, {" ", 0}, {"", 0}};
  HeroName plate;
  for (const auto& one : cases) {
    plate.setString(one.name);
    EXPECT_EQ(plate.children().size(), one.signs) << one.name;
  }
  plate.setString("霸王");
  EXPECT_EQ(plate.children()[1]->position().y, -30);
  VerticalText text;
  text.setString("千军万马避白袍啊啊", 14);
  EXPECT_EQ(text.size().height, 9 * 16);
  EXPECT_EQ(text.children()[6]->position().y, -8);  // the second column
}

TEST_F(WidgetTest, ACountDownEndsOnce) {
  enterTown();
  std::string shown;
  int ended = 0;
  CountdownLabel countDown;
  EXPECT_THROW(countDown.create(nullptr, 1), std::invalid_argument);
  const auto write = [&](const std::string& text) { shown = text; };
  countDown.create(write, DataManager::getServerSystemTimeNow() + 3903000, 1,
                   CountdownLabel::Form::minutes);
  EXPECT_EQ(shown, "05:03");
  countDown.create(write, DataManager::getServerSystemTimeNow() + 2000);
  countDown.setOnEndCallback([&] {
    ++ended;
    countDown.release();
  });
  countDown.startTick();
  countDown.startTick();
  ticks(150);
  EXPECT_EQ(shown, "00:00");
  EXPECT_EQ(ended, 1);
}

// Views that draw everything themselves stand on it.
TEST_F(WidgetTest, ThereIsAPanelWithoutElements) {
  const auto panel = scene->add<UIPanel>("components.EmptyUI");
  ticks(1);
  EXPECT_TRUE(panel->children().empty());
}

}  // namespace
}  // namespace client
