#include <fmt/format.h>

#include "client/fight/FightStateView.h"
#include "client/fight/FightStory.h"
#include "client/store/HandOver.h"
#include "client/store/PlayerState.h"
#include "tests/client/ClientTest.h"

namespace client {
namespace {

// The bar above a fight and the stories around it, on a bare scene.
class FightStateTest : public ClientTest {
 protected:
  FightStateTest() { game->engine.scenes.run(scene); }
  FightStateView& bar(int speed = 1) {
    scene->removeChildren();
    return *scene->add<FightStateView>(
        FightStateView::Controls::usual, speed,
        FightStateView::Taps{
            .setSpeed = [this](int to) { chosen = to; }, .jump = [] {}, .again = [] {}});
  }

  std::shared_ptr<Scene> scene = std::make_shared<Scene>();
  int chosen = 0;
};

TEST_F(FightStateTest, FasterFightsAreARight) {
  struct Row {
    int vip, level, speed, next;
    const char* told;
  };
  const std::string tooSlow = "加速X2 VIP2 或者 20级开放", onlyVips = "加速X3 VIP3开放";
  for (const Row& row :
       {Row{1, 19, 1, 1, tooSlow.c_str()}, Row{0, 20, 1, 2, ""}, Row{2, 1, 1, 2, ""},
        Row{2, 99, 2, 1, onlyVips.c_str()}, Row{3, 1, 2, 3, ""}, Row{0, 1, 3, 1, ""}}) {
    SCOPED_TRACE(fmt::format("VIP {} level {} x{}", row.vip, row.level, row.speed));
    FightStateView& shown = bar(row.speed);
    DataManager::saveVipLevel(row.vip);
    DataManager::saveUserInfo({{"lv", row.level}, {"vl", row.vip}});
    shown.showOperation();
    tapAt(shown.node(fmt::format("quick{}_btn", row.speed)).toScreen()({0, 0}));
    EXPECT_EQ(chosen, row.next);
    EXPECT_EQ(toast(), row.told);
    for (int speed : {1, 2, 3})
      EXPECT_EQ(shown.node(fmt::format("quick{}_btn", speed)).visible(), speed == row.next);
    ticks(60);
  }
}

TEST_F(FightStateTest, EachWaveUsesUpOneOfTheSkips) {
  FightStateView& shown = bar();
  DataManager::saveJumpStatus(1);
  for (const bool offered : {true, false}) {
    shown.showOperation();
    EXPECT_EQ(shown.node("jump_btn").visible(), offered);
    shown.hideOperation();
    EXPECT_FALSE(shown.node("jump_btn").visible());
  }
}

TEST_F(FightStateTest, TheLongestMessageFitsTheBar) {
  FightStateView& shown = bar();
  shown.showOperation();
  std::string longest;
  for (int signs = 0; signs < 25; ++signs) longest += "墨";
  for (const std::string& words : {longest, std::string("来战")}) {
    shown.remindChatMessage({.username = "一二三四五六七", .vipLevel = 12, .content = words});
    ticks(20);
    const Node& window = *shown.children().back();
    const auto line = std::ranges::find_if(window.children(),
                                           [](const auto& one) { return one->position().y == 10; });
    ASSERT_NE(line, window.children().end()) << "it stands in the middle of its window";
    EXPECT_LE((*line)->size().width * (*line)->scale().x, 500.5F);
    EXPECT_EQ((*line)->scale().x == 1, words != longest);
  }
}

TEST_F(FightStateTest, NoRowBeginsWithAFullStop) {
  const auto rowOfLast = [this](int signs, const char* last) {
    std::string words;
    for (int i = 1; i < signs; ++i) words += "墨 ";
    const auto said = scene->add<StepSay>(words + last);
    return said->children().back()->position().y;
  };
  EXPECT_EQ(rowOfLast(22, "墨"), 10);
  EXPECT_EQ(rowOfLast(23, "。"), 10);
  EXPECT_EQ(rowOfLast(23, "墨"), -10);
  EXPECT_EQ(rowOfLast(45, "墨"), -30);
}

TEST_F(FightStateTest, AStoryIsToldLineByLine) {
  bool told = false;
  std::vector<StaticStoryLineRecord> lines(2);
  lines[0] = {.heroId = 1010, .name = "阿余：", .say = "这 一 仗 ， 有 人 数 吗 ？"};
  lines[1] = {.name = "我：", .say = "", .fromRight = true, .isUser = true};
  const auto story = scene->add<StoryPlayer>(lines);
  story->start([&] { told = true; });
  ticks(4);
  tapAt({400, 240});  // completes the line
  EXPECT_FALSE(told);
  tapAt({400, 240});  // the next
  ticks(2);           // which has nothing to type
  EXPECT_FALSE(told);
  tapAt({400, 240});
  EXPECT_TRUE(told);
  EXPECT_TRUE(scene->children().empty());
}

}  // namespace
}  // namespace client
