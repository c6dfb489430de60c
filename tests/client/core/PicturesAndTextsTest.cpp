#include "client/core/PicturesAndTexts.h"
#include "tests/client/components/ComponentTest.h"

namespace client {
namespace {

class PicturesAndTextsTest : public ComponentTest {};

TEST_F(PicturesAndTextsTest, TextsAreAsHighAsTheirRows) {
  const float row = getLabelRowHeight("中", 20, 400);
  EXPECT_EQ(getLabelRowHeight("", 20, 400), 0);
  EXPECT_NEAR(getLabelRowHeight("一\n二\n三", 20, 400), 3 * row, 1);
  EXPECT_NEAR(getLabelRowHeight("一二三四五六七八九十", 20, 110), 2 * row, 1);
  EXPECT_EQ(createLabel()->text(), "0");
  EXPECT_EQ(createLabel("a", {.align = Align::right})->anchor(), (Vec2{1, 0.5F}));
}

}  // namespace
}  // namespace client
