#include "client/components/ItemIcon.h"
#include "client/components/ScrollGridView.h"
#include "client/events/HomeEvents.h"
#include "client/events/SettingEvents.h"
#include "client/events/WarnEvents.h"
#include "tests/client/ClientTest.h"

namespace client {
namespace {

class ViewManagerTest : public ClientTest {};

// Stands for any screen: shipped layouts, and what a test wants of its manner.
class SomeView : public View {
 public:
  SomeView(const char* name, const char* layout, ViewType type, const Manner& manner = {})
      : View(name, layout, type) {
    manner_ = manner;
  }
};

TEST_F(ViewManagerTest, ADialogBesideAnotherComesAndGoesWithIt) {
  enterTown();
  SomeView first("First", "warn.WarnUI", ViewType::dialog, {.contentWidth = 380});
  SomeView side("Side", "setting.GiftCodeUI", ViewType::dialog,
                {.beside = View::Beside{.view = "First"}, .contentWidth = 380});
  first.Show();
  side.Show();
  ticks(20);
  save("side_by_side");
  const Rect left = first.getPanel()->node("bg").screenBounds(),
             right = side.getPanel()->node("bg").screenBounds();
  EXPECT_LT(left.x, right.x);
  EXPECT_GT(left.x + left.width, 300);  // both stand around the middle
  EXPECT_LT(right.x, 520);
  side.Close();
  ticks(20);
  EXPECT_EQ(first.getPanel()->position().x, 0);
  side.Show();
  ticks(20);
  const Vec2 apart = first.getPanel()->position();
  side.Close();
  ticks(2);
  side.Show();  // while the two still slide together
  ticks(40);
  EXPECT_EQ(first.getPanel()->position().x, apart.x);
  EXPECT_TRUE(side.getPanel()->parent());
  first.Close();
  EXPECT_FALSE(side.isShow());
  ticks(20);
  // Nothing is left that would stop a touch.
  tap(*view("HomeView", ViewType::panel), "head_bg_btn");
  ticks(5);
  EXPECT_TRUE(view("UserInfoView", ViewType::dialog));
}

TEST_F(ViewManagerTest, AFullScreenClosesDialogsAndLeadsBackToTheTown) {
  enterTown();
  dispatchEvent(Events::Setting_Controller_SettingView_Show);
  dispatchEvent(Events::Warn_Controller_WarnView_Show, {.msg = "！"});
  SomeView screen("AnyView", "login.SelectServerUI", ViewType::panel);
  screen.Show();
  ticks(3);
  EXPECT_FALSE(view("SettingView", ViewType::dialog));
  EXPECT_TRUE(view("WarnView", ViewType::warn));
  EXPECT_FALSE(view("HomeView", ViewType::panel));
  screen.Back();
  ticks(3);
  EXPECT_TRUE(view("HomeView", ViewType::panel));
  EXPECT_FALSE(screen.isShow());
}

TEST_F(ViewManagerTest, WhatComesLateDoesNotReviveAClosedScreen) {
  enterTown();
  SomeView screen("AnyView", "warn.WarnUI", ViewType::dialog);
  EXPECT_THROW(screen.panel(), std::logic_error);
  int seconds = 0, answers = 0;
  screen.Show();
  screen.panel().every(1, [&] { ++seconds; });
  const auto answer = screen.panel().bind([&] { ++answers; });
  ticks(65);
  auto now = answer;
  now();
  EXPECT_EQ(seconds, 2);
  EXPECT_EQ(answers, 1);
  screen.Close();
  ticks(65);
  auto late = answer;
  late();
  EXPECT_EQ(seconds, 2);
  EXPECT_EQ(answers, 1);
  EXPECT_FALSE(screen.isShow());
}

TEST_F(ViewManagerTest, AListOfThousandsOpensAtOnce) {
  enterTown();
  SomeView screen("AnyView", "common.BoxUI", ViewType::panel);
  screen.Show();
  int filled = 0, tapped = 0;
  screen.panel().list().fill(
      2000,
      [&](ScrollItem& cell) {
        ++filled;
        cell.add<GameIcon>(ItemRef{ItemType::material, 100006, cell.index})->setPosition({50, 70});
      },
      [&](ScrollItem& cell, Vec2) { tapped = cell.index; });
  ticks(2);
  EXPECT_LT(filled, 40);  // as many as can be seen, and a few more
  tapAt({345, 235});
  EXPECT_EQ(tapped, 2);
  save("long_list");
  screen.Close();
}

// Fails while it is built or taken down, as long as it is told to.
class FailingView : public View {
 public:
  FailingView() : View("FailingView", "login.SelectServerUI", ViewType::panel) {}
  bool failsToOpen = false, failsToClose = false;
  int bound = 0;

 private:
  void initUI() override {
    if (failsToOpen) throw std::runtime_error("broken");
    ++bound;
  }
  void dispose() override {
    if (failsToClose) throw std::runtime_error("broken");
  }
};

TEST_F(ViewManagerTest, AScreenThatFailedToOpenIsBuiltAnew) {
  enterTown();
  FailingView screen;
  screen.failsToOpen = true;
  EXPECT_THROW(screen.Show(), std::runtime_error);
  EXPECT_TRUE(view("HomeView", ViewType::panel));
  screen.failsToOpen = false;
  screen.Show();
  EXPECT_EQ(screen.bound, 1);
  screen.Close();
}

TEST_F(ViewManagerTest, AScreenThatFailsToTidyUpStillCloses) {
  enterTown();
  FailingView screen;
  screen.failsToClose = true;
  screen.Show();
  dispatchEvent(Events::Home_Controller_HomeView_Show);
  EXPECT_FALSE(screen.isShow());
  EXPECT_TRUE(view("HomeView", ViewType::panel));
}

}  // namespace
}  // namespace client
