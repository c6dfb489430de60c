#include "client/components/Pagers.h"
#include "tests/client/components/ComponentTest.h"

namespace client {
namespace {

class PagersTest : public ComponentTest {};

TEST_F(PagersTest, PagesTurnByTheWayOfTheSwipe) {
  const auto things = [](int count) {
    PageScrollView::Items items;
    for (int i = 0; i < count; ++i) {
      items.push_back(std::make_shared<Node>());
      items.back()->setSize({360, 180});
    }
    return items;
  };
  Node* tapped = nullptr;
  Vec2 where;
  const auto all = things(6);
  const auto pages = scene->add<PageScrollView>(
      PageScrollView::Look{.size = {720, 180}, .pageSize = {360, 180}, .page = 3}, all,
      [&](Node& item, Vec2 at) {
        tapped = &item;
        where = at;
      });
  EXPECT_EQ(pages->maxPage(), 5);  // two at once
  ticks(8);
  tapAt({100, 90});
  EXPECT_EQ(tapped, all[2].get());
  EXPECT_EQ(where, (Vec2{100, 90}));
  struct Case {
    float by;
    int page;
  };
  for (const Case& swipe : {Case{40, 3}, Case{51, 2}, Case{-361, 4}, Case{-600, 5}, Case{700, 3}}) {
    drag({swipe.by > 0 ? 5.F : 715.F, 90}, {swipe.by, 0});
    EXPECT_EQ(pages->currentPage(), swipe.page) << swipe.by;
  }
  pages->addChildToContentLayerByList(things(2), 4);
  EXPECT_EQ(pages->currentPage(), 1);
}

TEST_F(PagersTest, AStripRestsAtWholeCells) {
  std::vector<int> made;
  int tapped = 0;
  const StripScrollView::Arrow arrow{.n = "UIButton/btn_arrow_1.png", .position = {50, 200}};
  const auto strip = scene->add<StripScrollView>(
      StripScrollView::Look{
          .size = {352, 85},
          .pageSize = {88, 80},
          .c = 4,
          .clickFrame = true,
          .leftButtonInfo = arrow,
          .rightButtonInfo =
              StripScrollView::Arrow{.n = "UIButton/btn_arrow_2.png", .position = {650, 200}}},
      [&](Node&, int index) { made.push_back(index); }, [&](Node&, int index) { tapped = index; });
  strip->setPosition({100, 100});
  strip->initScrollView(10, 1);
  EXPECT_EQ(made.size(), 8U);
  struct Case {
    float by;
    int shows;
    int taps;
  };
  for (const Case& way : {Case{5, 1, 2}, Case{8, 1, 0}, Case{-30, 1, 0}, Case{-60, 2, 0},
                          Case{-180, 4, 0}, Case{60, 3, 0}}) {
    tapped = 0;
    drag({200, 140}, {way.by, 0});
    EXPECT_EQ(strip->getShowPos(), way.shows) << way.by;
    EXPECT_EQ(tapped, way.taps) << way.by;
  }
  for (int i = 0; i < 3; ++i) {
    tapAt({650, 200});  // the second tap comes while the page still turns
    ticks(i == 0 ? 1 : 8);
  }
  EXPECT_EQ(strip->getShowPos(), 9);  // the last page has two empty places
  EXPECT_EQ(made.size(), 10U);
  strip->initScrollView(3, 2);
  EXPECT_EQ(strip->getShowPos(), 1);
}

}  // namespace
}  // namespace client
