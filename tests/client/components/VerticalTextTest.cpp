#include "client/components/VerticalText.h"
#include "tests/client/components/ComponentTest.h"

namespace client {
namespace {

class VerticalTextTest : public ComponentTest {};

TEST_F(VerticalTextTest, VerticalNamesAreCutBySigns) {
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

}  // namespace
}  // namespace client
