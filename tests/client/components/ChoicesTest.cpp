#include "client/components/Choices.h"
#include "tests/client/components/ComponentTest.h"

namespace client {
namespace {

class ChoicesTest : public ComponentTest {};

const ChoiceLook column{
    .num = 7, .normal = "UIButton/btn_176_48_nor.png", .select = "UIButton/btn_176_48.png"};

TEST_F(ChoicesTest, ARadioListReportsNewChoicesOnly) {
  std::vector<int> chosen;
  const auto list = scene->add<SingleButton>(ChoiceWindow{.view = {176, 340}, .start = {88, 20}},
                                             column, [&](int index) { chosen.push_back(index); });
  EXPECT_EQ(chosen, std::vector<int>{1});
  tapAt({88, 312});  // the topmost
  tapAt({88, 312 - 48});
  drag({88, 312}, {11, 0});
  EXPECT_EQ(chosen, (std::vector<int>{1, 2}));
  EXPECT_EQ(list->index(), 2);
}

TEST_F(ChoicesTest, UnfoldingListsKeepWhatIsAboveAndPushTheRestDown) {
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

}  // namespace
}  // namespace client
