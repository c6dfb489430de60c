#include "client/components/Tabs.h"
#include "tests/client/components/ComponentTest.h"

namespace client {
namespace {

class TabsTest : public ComponentTest {};

TEST_F(TabsTest, TabsReportAndAChoiceWithinTheCallbackCounts) {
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

TEST_F(TabsTest, OneButtonOfAStackShows) {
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

}  // namespace
}  // namespace client
