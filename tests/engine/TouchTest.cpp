#include <utility>

#include "EngineTest.h"
#include "engine/controls/EditBox.h"
#include "engine/controls/ScrollArea.h"
#include "engine/scene/Layers.h"

namespace engine {

class TouchTest : public EngineTest {
 protected:
  std::shared_ptr<Button> button(Node& parent, Vec2 at) {
    auto made = parent.add<Button>(Button::Pictures{});
    Frame frame;
    frame.size = {60, 40};
    made->picture().setFrame(frame);
    made->setPosition(at);
    made->whenPressed([this](const Button::Event&) { seen += 'p'; });
    made->whenReleased([this](const Button::Event&) { seen += 'r'; });
    made->whenClicked([this](const Button::Event&) { seen += 'c'; });
    return made;
  }
  static TouchReceiver shield() { return {.role = TouchRole::shields, .everywhere = true}; }
  std::string seen;
};

TEST_F(TouchTest, FrontTakesBackHearsNothing) {
  const auto back = receiver(*scene, {0, 0, 100, 100}, TouchRole::takes, seen, 'a');
  const auto watcher = receiver(*scene, {0, 0, 100, 100}, TouchRole::observes, seen, 'w');
  const auto front = receiver(*scene, {0, 0, 50, 50}, TouchRole::takes, seen, 'b');
  front->touch()->swallows = false;
  press({10, 10});
  drag({60, 60});
  lift({60, 60});
  EXPECT_EQ(seen, "bbwbabbmambeae");
  seen.clear();
  front->touch()->swallows = true;
  tap({10, 10});
  EXPECT_EQ(seen, "bbbe");
  seen.clear();
  front->setVisible(false);
  engine.touches.down(0, {10, 10});
  engine.touches.down(1, {20, 20});  // a second finger is nobody's business
  engine.touches.up(0, {10, 10});
  engine.touches.down(2, {30, 30});
  ticks(1);
  EXPECT_EQ(seen, "wbabae");
}

TEST_F(TouchTest, WhatIsDrawnAroundItsPlaceIsTouchedWhereItIsSeen) {
  struct Card : Node {
    Rect ownBounds() const override { return {-30, -20, 60, 40}; }
  };
  const auto card = scene->add<Card>();
  card->setPosition({100, 100});
  card->setTouch({.handle = [this](const Touch& touch) {
    if (touch.isTap()) seen += 't';
    return true;
  }});
  for (const Vec2 at : {Vec2{75, 85}, Vec2{125, 115}, Vec2{135, 100}, Vec2{100, 125}}) tap(at);
  EXPECT_EQ(seen, "tt");
}

TEST_F(TouchTest, OverlayTakesTheTouchForGood) {
  const auto list = scene->add<ScrollArea>(Size{200, 200}, ScrollArea::Axis::vertical);
  list->setContentSize({200, 200});
  list->whenTapped([this](const Touch&) { seen += 't'; });
  button(list->content(), {100, 100})->setSwallows(false);
  for (const Vec2 at : {Vec2{110, 110}, Vec2{10, 10}}) {
    press(at);
    const auto overlay = scene->add<Layer>();
    overlay->setTouch(shield());
    ticks(1);
    overlay->remove();
    lift(at);
  }
  EXPECT_EQ(seen, "pr") << "neither a click nor a tap on a cell";
}

TEST_F(TouchTest, HandlerThatReplacesItsMaskStillEndsTheWalk) {
  const auto below = button(*scene, {100, 100});
  const auto mask = scene->add<Layer>();
  mask->setTouch({.everywhere = true, .handle = [&](const Touch&) {
                    mask->remove();
                    scene->add<Layer>()->setTouch(shield());
                    return true;
                  }});
  tap({100, 100});
  EXPECT_EQ(seen, "");
}

TEST_F(TouchTest, ButtonInAList) {
  const auto list = scene->add<ScrollArea>(Size{200, 200}, ScrollArea::Axis::vertical);
  list->setContentSize({200, 600});
  list->showStart();
  int cellTaps = 0;
  list->whenTapped([&](const Touch&) { ++cellTaps; });
  const auto inside = button(list->content(), {100, 500});
  inside->setDragCancel(Button::Axis::vertical);
  const struct {
    Vec2 way;
    const char* heard;
  } cases[] = {
      {{0, 0}, "prc"}, {{0, 10}, "prc"}, {{0, 11}, "pr"}, {{25, 0}, "prc"}, {{50, 0}, "pr"}};
  for (const auto& c : cases) {
    seen.clear();
    list->showStart();
    press({100, 100});
    drag(Vec2{100, 100} + c.way);
    lift(Vec2{100, 100} + c.way);
    EXPECT_EQ(seen, c.heard) << c.way.x << " " << c.way.y;
  }
  EXPECT_EQ(cellTaps, 0);
  const float before = list->offset().y;
  press({100, 100});
  for (const float y : {125.F, 150.F}) drag({100, y});
  EXPECT_GT(list->offset().y, before) << "it follows the finger";
  lift({100, 150});
  list->showStart();
  tap({20, 20});
  EXPECT_EQ(cellTaps, 1);
  press({20, 20});
  drag({60, 20});
  lift({60, 20});
  EXPECT_EQ(cellTaps, 1) << "a way across the list is no tap either";
  seen.clear();
  list->setOffset({0, -100});
  ticks(1);
  tap({100, 400});  // scrolled out of the window
  EXPECT_EQ(seen, "");
}

TEST_F(TouchTest, ButtonThatClosesItsDialogAndOpensItAgain) {
  int opened = 0;
  std::shared_ptr<Node> dialog;
  std::function<void()> open = [&] {
    ++opened;
    dialog = scene->add<Node>();
    button(*dialog, {100, 100})->onTap([&] {
      dialog->remove();
      open();
    });
  };
  open();
  tap({100, 100});
  tap({100, 100});
  EXPECT_EQ(opened, 3);
  EXPECT_EQ(seen, "prcprc");
}

TEST_F(TouchTest, APointTellsWhetherAClipCutsItAway) {
  const auto list = scene->add<ScrollArea>(Size{100, 100}, ScrollArea::Axis::vertical);
  list->setPosition({200, 200});
  list->setContentSize({100, 300});
  list->showStart();
  const auto row = list->content().add<Node>();
  row->setPosition({0, 180});
  EXPECT_TRUE(row->isClippedAway({10, 10}));
  EXPECT_FALSE(row->isClippedAway({10, 30}));
  list->setOffset({0, -100});
  EXPECT_FALSE(row->isClippedAway({10, 10}));
}

TEST_F(TouchTest, ScrollLimits) {
  const auto town = scene->add<ScrollArea>(Size{800, 480}, ScrollArea::Axis::horizontal);
  town->setContentSize({1200, 480});
  town->setBounce(false);
  town->setOffset({-910, 0});
  EXPECT_EQ(town->offset().x, -400);
  town->setBounce(true);
  town->setOffset({-910, 0});
  ticks(10);
  EXPECT_EQ(town->offset().x, -910);
  tap({400, 200});
  ticks(10);
  EXPECT_EQ(town->offset().x, -910);  // only a drag brings it back
  press({400, 200});
  drag({380, 200});
  drag({370, 200});
  lift({370, 200});
  ticks(60);
  EXPECT_EQ(town->offset().x, -400);
  const auto list = scene->add<ScrollArea>(Size{100, 100}, ScrollArea::Axis::vertical);
  list->setContentSize({100, 30});
  list->showStart();
  EXPECT_EQ(list->offset().y, 70);
}

TEST_F(TouchTest, ContentGlidesOnUnlessTheFingerRested) {
  const auto list = scene->add<ScrollArea>(Size{200, 200}, ScrollArea::Axis::vertical);
  list->setContentSize({200, 2000});
  for (const int rest : {0, 10}) {
    list->setOffset({0, -1000});
    press({100, 50});
    for (const float y : {70.F, 90.F, 110.F}) drag({100, y});
    ticks(rest);
    lift({100, 110});
    const float released = list->offset().y;
    ticks(30);
    EXPECT_EQ(list->offset().y > released, rest == 0);
  }
}

TEST_F(TouchTest, LazyListGrowsWithoutAJump) {
  const auto list = scene->add<ScrollArea>(Size{200, 200}, ScrollArea::Axis::vertical);
  list->setContentSize({200, 400});
  list->showStart();
  const auto row = list->content().add<Node>();
  row->setPosition({0, 300});
  bool grown = false;
  list->whenScrolled([&] {
    if (std::exchange(grown, true)) return;
    // New rows come in below, so everything that is there moves up in the content.
    list->setContentSize({200, 600});
    row->setPosition({0, 500});
    list->setOffsetSilently(list->offset() - Vec2{0, 200});
  });
  press({100, 50});
  drag({100, 65});
  const float before = row->toScreen()({0, 0}).y;
  drag({100, 70});
  EXPECT_TRUE(grown);
  EXPECT_FLOAT_EQ(row->toScreen()({0, 0}).y, before + 5);
  drag({100, 80});
  EXPECT_FLOAT_EQ(row->toScreen()({0, 0}).y, before + 15);
}

TEST_F(TouchTest, AlertOverTheWaitingOverlayWorksAndNothingBelow) {
  const auto below = button(*scene, {100, 100});
  const auto overlay = std::make_shared<Layer>(), alert = std::make_shared<Layer>();
  overlay->setTouch(shield());
  scene->addChild(alert, 1023);
  scene->addChild(overlay, 100);
  int alerts = 0;
  button(*alert, {300, 100})->onTap([&] { ++alerts; });
  tap({100, 100});
  EXPECT_EQ(seen, "");
  tap({300, 100});
  EXPECT_EQ(alerts, 1);
}

TEST_F(TouchTest, ShieldWithinTheHolderTakesTheTouchToo) {
  const auto town = receiver(*scene, {0, 0, 800, 480}, TouchRole::takes, seen, 't');
  press({100, 100});
  town->add<Layer>()->setTouch(shield());
  ticks(1);
  lift({100, 100});
  EXPECT_EQ(seen, "tbtl");
}

TEST_F(TouchTest, WhatWasNeverAskedIsNotToldOfALoss) {
  receiver(*scene, {0, 0, 100, 100}, TouchRole::takes, seen, 'a');
  const auto front = receiver(*scene, {0, 0, 100, 100}, TouchRole::takes, seen, 'b');
  front->touch()->swallows = false;
  front->touch()->handle = [&](const Touch&) {
    scene->add<Layer>()->setTouch(shield());
    return false;
  };
  tap({10, 10});
  EXPECT_EQ(seen, "");
}

// What is dragged leaves its place, and something else may appear there, behind it.
TEST_F(TouchTest, ANewcomerBehindWhatIsDraggedCoversNothing) {
  const auto slots = scene->add<Node>(), above = scene->add<Node>();
  const auto card = receiver(*above, {0, 0, 50, 50}, TouchRole::takes, seen, 'c');
  press({10, 10});
  card->setPosition({300, 300});
  receiver(*slots, {0, 0, 50, 50}, TouchRole::takes, seen, 's');
  drag({310, 310});
  lift({310, 310});
  EXPECT_EQ(seen, "cbcmce");
}

TEST_F(TouchTest, TypedTextReachesTheButtonThatTookTheFocus) {
  const auto box = scene->add<EditBox>(Size{200, 40}, EditBox::Settings{.maxLength = 3});
  box->setPosition({200, 300});
  std::string stored, sent;
  box->whenReturned([&] { stored = box->text(); });
  button(*scene, {100, 100})->onTap([&] { sent = stored; });
  tap({200, 300});
  ASSERT_TRUE(box->editing());
  box->type("余ab余");
  box->eraseLast();
  tap({100, 100});
  EXPECT_EQ(sent, "余a");
  EXPECT_FALSE(box->editing());
}

TEST_F(TouchTest, LongTextShowsItsEndWhileItIsTyped) {
  const auto box = scene->add<EditBox>(Size{200, 60}, EditBox::Settings{.lines = 3});
  box->setPosition({200, 300});
  press({200, 300});
  lift({500, 300});
  EXPECT_FALSE(box->editing()) << "lifted elsewhere";
  tap({200, 300});
  for (int i = 0; i < 8; ++i) {
    box->type("行");
    box->enter();
  }
  const auto& window = *box->children().front();
  const Node &text = *window.children()[0], &cursor = *window.children()[1];
  EXPECT_TRUE(cursor.visible());
  EXPECT_GT(text.size().height, 60);
  EXPECT_TRUE((Rect{0, 0, 200, 60}.contains(cursor.position()))) << cursor.position().y;
  const float end = text.position().y;
  press({200, 310});
  drag({200, 290});
  lift({200, 290});
  EXPECT_FLOAT_EQ(text.position().y, end - 20) << "it follows the finger";
  EXPECT_TRUE(box->editing());
  box->endEditing();
  EXPECT_FALSE(cursor.visible());
  const float start = text.position().y;
  press({200, 300});
  drag({200, 500});
  lift({200, 500});
  EXPECT_FLOAT_EQ(text.position().y - start,
                  text.size().height - dynamic_cast<const ClipRect&>(window).window().height)
      << "at rest a drag leads to its end";
  EXPECT_FALSE(box->editing());
}

TEST_F(TouchTest, ABoxThatWasLeftIsNotTypedIntoWhenItComesBack) {
  const auto box = scene->add<EditBox>(Size{200, 60}, EditBox::Settings{});
  box->focus();
  box->showComposition("yu");
  engine.scenes.push(std::make_shared<Scene>());
  engine.scenes.pop();
  EXPECT_FALSE(box->editing());
  const auto& window = *box->children().front();
  const Node &text = *window.children()[0], &cursor = *window.children()[1];
  EXPECT_EQ(dynamic_cast<const Label&>(text).text(), "");
  EXPECT_FALSE(cursor.visible());
}

TEST_F(TouchTest, ASceneThatIsPushedTakesTheTouch) {
  const auto held = button(*scene, {100, 100});
  press({100, 100});
  engine.scenes.push(std::make_shared<Scene>());
  EXPECT_EQ(seen, "pr");
  lift({100, 100});
  engine.scenes.pop();
  tap({100, 100});
  EXPECT_EQ(seen, "prprc");
}

}  // namespace engine
