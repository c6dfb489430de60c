#include "client/components/GameButton.h"
#include "client/components/ScrollGridView.h"
#include "client/store/PlayerState.h"
#include "tests/client/components/ComponentTest.h"

namespace client {
namespace {

class ScrollGridViewTest : public ComponentTest {};

TEST_F(ScrollGridViewTest, ACellIsBuiltFromTheLayoutsItemRows) {
  const ScrollItem cell(listLayout("view_w=200,view_h=340,item_w=90,item_h=100"), 1);
  EXPECT_EQ(cell.node("ground").position(), (Vec2{45, 45}));
  EXPECT_EQ(cell.node("ground").scale(), (Vec2{0.5F, 0.5F}));
  EXPECT_FALSE(cell.node("go").visible());
  EXPECT_TRUE(cell.node("go_btn").visible());
  EXPECT_EQ(cell.node("go").z(), 3);
  EXPECT_EQ(cell.node("go_btn").z(), 0);
  EXPECT_THROW(cell.node("missing"), std::runtime_error);
}

TEST_F(ScrollGridViewTest, AGridFillsAsItIsScrolledAndNothingOnTheScreenMoves) {
  const auto list = scene->add<ScrollGridView>(
      listLayout("view_w=380,view_h=340,item_w=190,item_h=170,direction=1,grid={line_count=2}"));
  int tapped = 0;
  Vec2 at;
  list->fill(20, nullptr, [&](ScrollItem& cell, Vec2 where) {
    tapped = cell.index;
    at = where;
  });
  ASSERT_EQ(list->getItemList().size(), 6U);
  EXPECT_EQ(list->area().offset().y, -170);
  const auto first = list->getItemList()[0];
  const Vec2 before = first->toScreen()({0, 0});
  EXPECT_EQ(before, (Vec2{100, 220}));
  list->area().setOffset({0, -169});
  EXPECT_EQ(list->getItemList().size(), 12U);
  EXPECT_EQ(first->toScreen()({0, 0}), (Vec2{100, 221}));
  list->area().setOffset(list->area().smallestOffset());
  tapAt({300, 340});
  EXPECT_EQ(tapped, 2);
  EXPECT_EQ(at, (Vec2{10, 120}));
  tapped = 0;
  drag({300, 340}, {11, 0});  // no tap
  drag({300, 387}, {0, 6});   // ends outside of the window
  tapAt({482, 340});          // beside the columns
  EXPECT_EQ(tapped, 0);
  game->engine.touches.down(0, {300, 340});
  ticks(1);
  EXPECT_EQ(list->getItemList()[1]->scale().x, 0.9F);
  game->engine.touches.cancel();  // the system took the finger away
  ticks(1);
  EXPECT_EQ(tapped, 2);
  EXPECT_EQ(list->getItemList()[1]->scale().x, 1);
  list->fill(3, nullptr);
  EXPECT_EQ(list->getItemList().size(), 3U);
  EXPECT_EQ(list->getItemList()[0]->toScreen()({0, 0}), before);
}

TEST_F(ScrollGridViewTest, WhereTheWindowHasRoomForMoreTheGroundsOfCellsLie) {
  const auto list = scene->add<ScrollGridView>(
      listLayout("view_w=200,view_h=320,item_w=190,item_h=90,direction=1"));
  const auto free = [&](int count) {
    list->fill(count, nullptr);
    return list->area().content().children().size() - list->getItemList().size();
  };
  EXPECT_EQ(free(1), 2U);  // half a place at the end would look as if more followed
  EXPECT_EQ(free(4), 0U);
  EXPECT_EQ(free(0), 0U);
  EXPECT_EQ(free(2), 1U);
}

TEST_F(ScrollGridViewTest, AListAsksForMoreAndShowsHowFarItIs) {
  const auto list = scene->add<ScrollGridView>(
      listLayout("view_w=200,view_h=320,item_w=190,item_h=90,direction=1,bar={x_offset=8},"
                 "item_focus_pic='UICommon/cell_73_106.png'"));
  std::vector<int> asked;
  list->setDataGet([&](int built) {
    asked.push_back(built);
    if (asked.size() == 1) list->addData<std::string>({"g", "h", "i", "j"});
  });
  list->fill<std::string>({"a", "b", "c", "d", "e", "f"},
                          [](ScrollItem& cell, const std::string& who) { cell.text("who", who); });
  EXPECT_EQ(asked, (std::vector<int>{0}));
  EXPECT_EQ(list->count(), 10);
  ASSERT_EQ(list->children().size(), 3U);  // the window, the track, the thumb
  const Node& thumb = *list->children().back();
  EXPECT_NEAR(thumb.scale().y, 320.F / 900, 0.001);
  const float half = thumb.size().height * thumb.scale().y / 2;
  EXPECT_NEAR(thumb.position().y, 50 + 320 - half, 0.01);
  while (list->getItemList().size() < 10)
    list->area().setOffset(list->area().offset() + Vec2{0, 90});
  list->area().setOffset({0, 0});
  EXPECT_NEAR(thumb.position().y, 50 + half, 0.01);
  EXPECT_EQ(dynamic_cast<Label&>(list->getItemList().back()->node("who")).text(), "j");
  game->engine.touches.down(0, {150, 90});
  ticks(1);
  save("list_bar");
  EXPECT_FALSE(list->getItemList().back()->node("ground").visible());
  game->engine.touches.up(0, {150, 90});
  ticks(1);
  EXPECT_TRUE(list->getItemList().back()->node("ground").visible());
  list->fill(2, nullptr);
  EXPECT_FALSE(thumb.visible());
}

// Lists refuse what the next answer moves, and take rows of the tables.
static_assert(pointsToHeld<const HeroRecord*> && pointsToHeld<EquipmentRecord*>);
static_assert(!pointsToHeld<const StaticHeroRecord*> && !pointsToHeld<HeroRecord>);

TEST_F(ScrollGridViewTest, AListFilledAnewStandsWhereThePlayerHadIt) {
  for (const bool vertical : {true, false}) {
    const auto list = scene->add<ScrollGridView>(
        listLayout(vertical ? "view_w=200,view_h=300,item_w=190,item_h=90,direction=1"
                            : "view_w=300,view_h=100,item_w=90,item_h=90"));
    list->fill(100, nullptr);
    const auto way = [&] { return list->area().offset() - list->area().smallestOffset(); };
    while (list->getItemList().size() < 60)
      list->area().setOffset(list->area().offset() + (vertical ? Vec2{0, 80} : Vec2{-80, 0}));
    const auto firstShown = [&] {
      for (const auto& cell : list->getItemList())
        if (!cell->isClippedAway({45, 45})) return cell->index;
      return 0;
    };
    const int before = firstShown();
    ASSERT_GT(before, 40);
    list->fill(100, nullptr);
    EXPECT_EQ(firstShown(), before);
    list->fill(20, nullptr);  // fewer than that: it stands at their end
    EXPECT_EQ(way().x, 0);
    EXPECT_EQ(list->getItemList().size(), 20U);
    list->area().showStart();
    EXPECT_EQ(firstShown(), 1);
    list->remove();
  }
}

TEST_F(ScrollGridViewTest, AFingerThatStopsAGlideTapsNothing) {
  const auto list = scene->add<ScrollGridView>(
      listLayout("view_w=200,view_h=300,item_w=190,item_h=90,direction=1"));
  int tapped = 0, pressed = 0;
  list->fill(
      100,
      [&](ScrollItem& cell) {
        cell.addChild(createMenuItem({"UIButton/btn_2.png"}, {40, 40}, [&] { ++pressed; }));
      },
      [&](ScrollItem&, Vec2) { ++tapped; });
  const auto flick = [&] {
    game->engine.touches.down(0, {150, 100});
    for (const float y : {130.F, 180.F, 230.F}) {
      ticks(1);
      game->engine.touches.move(0, {150, y});
    }
    game->engine.touches.up(0, {150, 230});
    ticks(3);
  };
  const auto buttonPlace = [&] {
    for (const auto& cell : list->getItemList())
      if (const Vec2 at = cell->toScreen()({40, 40}); at.y < 300) return at;
    return Vec2{};
  };
  flick();
  tapAt({240, 200});
  flick();
  tapAt(buttonPlace());
  EXPECT_EQ(tapped + pressed, 0);
  tapAt({240, 200});
  tapAt(buttonPlace());
  EXPECT_EQ(tapped, 1);
  EXPECT_EQ(pressed, 1);
}

}  // namespace
}  // namespace client
