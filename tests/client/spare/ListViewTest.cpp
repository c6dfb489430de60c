#include "client/spare/ListView.h"
#include "tests/client/components/ComponentTest.h"

namespace client {
namespace {

class ListViewTest : public ComponentTest {};

TEST_F(ListViewTest, ATappedRowSlidesAwayAndTheRestClosesUp) {
  std::string heard;
  const auto list =
      scene->add<ListView>(listLayout("view_w=200,view_h=270,item_w=190,item_h=90,direction=1"),
                           ListView::Look{.pic = "UICommon/chose_frame.png",
                                          .segmentLen = 10,
                                          .onFocus = [&](ScrollItem& cell, bool on) {
                                            heard += (on ? "+" : "-") + std::to_string(cell.index);
                                          }});
  std::vector<std::string> names;
  for (char name = 'a'; name < 'a' + 26; ++name) names.emplace_back(1, name);
  const auto show = [&] {
    list->fill<std::string>(
        names, [](ScrollItem& cell, const std::string& who) { cell.text("who", who); });
  };
  const auto nameAt = [&](float y) {
    for (const auto& cell : list->getItemList())
      if (cell->toScreen()({0, 0}).y == y) return dynamic_cast<Label&>(cell->node("who")).text();
    return std::string();
  };
  show();
  EXPECT_EQ(list->getItemList().size(), 10U);
  list->setRemoveItemAnimation([] { FAIL(); });  // nothing was tapped
  list->area().setOffset(list->area().offset() + Vec2{0, 180});
  tapAt({250, 180});
  EXPECT_EQ(heard, "+4-4");
  names.erase(names.begin() + 3);
  list->setRemoveItemAnimation(show);
  ticks(15);
  save("list_removal");
  tapAt({250, 100});  // nothing answers meanwhile
  ticks(20);
  EXPECT_EQ(heard, "+4-4");
  EXPECT_EQ(nameAt(230), "c");
  EXPECT_EQ(nameAt(140), "e");
  // At the end the rows above come down.
  list->area().setOffset({0, -1800});
  while (list->getItemList().size() < names.size()) list->area().setOffset({0, 0});
  list->area().setOffset({0, 0});
  tapAt({250, 180});
  names.pop_back();
  list->setRemoveItemAnimation(show);
  ticks(35);
  EXPECT_EQ(nameAt(50), "y");
}

}  // namespace
}  // namespace client
