#include <atomic>
#include <chrono>
#include <cstdlib>
#include <new>

#include "EngineTest.h"
#include "engine/controls/ProgressBar.h"
#include "engine/controls/ScrollArea.h"
#include "engine/scene/Layers.h"

namespace {
std::atomic<long> allocations = 0;
}

// Counts what the whole test program takes from the heap. Not inlined, since the compiler then
// takes the pair for a mismatch.
[[gnu::noinline]] void* operator new(std::size_t size) {
  ++allocations;
  if (void* memory = std::malloc(size == 0 ? 1 : size)) return memory;
  throw std::bad_alloc();
}
[[gnu::noinline]] void* operator new(std::size_t size, const std::nothrow_t&) noexcept {
  ++allocations;
  return std::malloc(size == 0 ? 1 : size);
}
[[gnu::noinline]] void operator delete(void* memory) noexcept { std::free(memory); }
[[gnu::noinline]] void operator delete(void* memory, std::size_t) noexcept { std::free(memory); }

namespace engine {

using EngineRestTest = EngineTest;

TEST_F(EngineRestTest, TicksWithoutChangeAllocateNothing) {
  for (int i = 0; i < 200; ++i) scene->add<Node>()->run(moveBy(0.1, {1, 0}));
  const Timer timer = engine.timers.every(0, [](double) {});
  ticks(10);
  const long before = allocations;
  ticks(100);
  EXPECT_EQ(allocations - before, 0);
}

TEST_F(EngineRestTest, RestingNodesCostNothing) {
  // The fastest of many rounds: the machine may be busy with other things.
  const auto cost = [this] {
    auto best = std::chrono::nanoseconds::max();
    for (int round = 0; round < 50; ++round) {
      const auto start = std::chrono::steady_clock::now();
      ticks(200);
      best = std::min<std::chrono::nanoseconds>(best, std::chrono::steady_clock::now() - start);
    }
    return static_cast<double>(best.count());
  };
  for (int i = 0; i < 200; ++i) scene->add<Node>();
  const double few = cost();
  for (int i = 0; i < 19'800; ++i) scene->add<Node>();
  EXPECT_LT(cost(), few * 3);  // a walk over all of them would cost a hundred times as much
}

TEST_F(EngineRestTest, FiftyPanelsLeaveNothingBehind) {
  const auto round = [this] {
    const auto panel = scene->add<Layer>();
    panel->add<Button>(Button::Pictures{});
    panel->add<ScrollArea>(Size{100, 100}, ScrollArea::Axis::vertical);
    panel->run(forever(sequence({moveBy(0.2, {5, 0}), moveBy(0.2, {-5, 0})})));
    const Timer timer = engine.timers.every(0, [](double) {});
    ticks(5);
    panel->remove();
    ticks(1);
  };
  round();
  ticks(1);
  const auto nodes = Node::count(), actions = engine.motion.count(), timers = engine.timers.count();
  for (int i = 0; i < 50; ++i) round();
  ticks(1);
  EXPECT_EQ(Node::count(), nodes);
  EXPECT_EQ(engine.motion.count(), actions);
  EXPECT_EQ(engine.timers.count(), timers);
}

TEST_F(EngineRestTest, TheNewerRunOnABarWins) {
  const auto bar = scene->add<ProgressBar>("bar.png");
  bar->run(progress(1, 0, 100));
  ticks(10);
  bar->run(progress(0.2, 20, 40));
  ticks(40);
  EXPECT_FLOAT_EQ(bar->percent(), 40);
  bar->run(progress(0.2, 0, 100));
  ticks(2);
  bar->setPercent(70);
  ticks(10);
  EXPECT_FLOAT_EQ(bar->percent(), 70);
}

}  // namespace engine
