#include <stdexcept>

#include "EngineTest.h"
#include "engine/controls/EditBox.h"
#include "engine/controls/ScrollArea.h"
#include "engine/scene/Layers.h"
#include "engine/scene/Stepped.h"

namespace engine {

// Callbacks that fail, end what calls them, or outlive the engine.
class EngineFaultsTest : public EngineTest {
 protected:
  std::shared_ptr<Button> button(Vec2 at) {
    auto made = scene->add<Button>(Button::Pictures{});
    Frame frame;
    frame.size = {60, 40};
    made->picture().setFrame(frame);
    made->setPosition(at);
    return made;
  }
};

TEST_F(EngineFaultsTest, ListenersThatFailLeaveTheButtonWorking) {
  const auto target = button({100, 100});
  std::string seen;
  const auto fail = [](const Button::Event&) { throw std::runtime_error("ends this one alone"); };
  target->whenPressed(fail);
  target->whenReleased(fail);
  target->whenReleased([&](const Button::Event&) { seen += 'r'; });
  target->whenClicked(fail);
  target->onTap([&] { seen += 't'; });
  tap({100, 100});
  EXPECT_EQ(seen, "rt");
}

TEST_F(EngineFaultsTest, EditBoxThatFailsNeitherStopsTheTickNorTheTouch) {
  const auto box = scene->add<EditBox>(Size{200, 40}, EditBox::Settings{});
  box->setPosition({200, 300});
  bool returned = false, tapped = false;
  box->whenChanged([](const std::string&) { throw std::runtime_error("changed"); });
  box->whenEnded([] { throw std::runtime_error("ended"); });
  box->whenReturned([&] { returned = true; });
  button({100, 100})->onTap([&] { tapped = true; });
  tap({200, 300});
  EXPECT_NO_THROW(box->type("a"));
  EXPECT_NO_THROW(tap({100, 100}));
  EXPECT_TRUE(returned);
  EXPECT_TRUE(tapped);
}

TEST_F(EngineFaultsTest, AScrollListenerThatFailsDoesNotHoldTheContent) {
  const auto list = scene->add<ScrollArea>(Size{200, 200}, ScrollArea::Axis::vertical);
  list->setContentSize({200, 600});
  list->setOffset({0, 300});
  list->whenScrolled([] { throw std::runtime_error("scrolled"); });
  press({100, 50});
  for (const float y : {70.F, 90.F}) drag({100, y});
  lift({100, 90});
  ticks(60);
  EXPECT_EQ(list->offset().y, 0) << "back within its limits";
}

TEST_F(EngineFaultsTest, ACallThatFailsDoesNotEndItsSequence) {
  const auto node = scene->add<Node>();
  node->run(sequence({delay(0.1), call([] { throw std::runtime_error("called"); }), removeSelf()}));
  ticks(4);
  EXPECT_EQ(node->parent(), nullptr);
}

TEST_F(EngineFaultsTest, ActionMayBeStoppedByItsFirstValue) {
  const auto node = scene->add<Node>();
  int values = 0;
  const int id = node->run(over(1, [&](Node& self, float) {
    ++values;
    self.stopActions();
  }));
  ticks(3);
  EXPECT_EQ(values, 1);
  EXPECT_FALSE(node->isRunning(id));
}

TEST_F(EngineFaultsTest, AnExitHookMayAddAnother) {
  const auto node = scene->add<Node>();
  const auto seen = std::make_shared<int>(0);
  node->whenExited([seen, self = node.get()] {
    self->whenExited([seen] { ++*seen; });
    ++*seen;
  });
  node->remove();
  EXPECT_EQ(*seen, 1);
}

TEST(EngineEnd, NodesMayOutliveTheEngine) {
  struct Mover : Stepped {
    void step(double) override {}
  };
  const auto node = std::make_shared<Node>();
  std::unique_ptr<Mover> mover;
  const Files files{std::filesystem::temp_directory_path()};
  const ManualClock clock;
  {
    Engine engine(files, clock);
    const auto scene = std::make_shared<Scene>();
    engine.scenes.run(scene);
    scene->addChild(node);
    node->run(moveBy(1, {30, 0}));
    mover = std::make_unique<Mover>();
    // Freed with the engine's timers.
    engine.timers.after(1, [held = std::make_shared<Mover>()] {}).letGo();
  }
  mover.reset();
}

}  // namespace engine
