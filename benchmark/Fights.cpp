#include <algorithm>
#include <ctime>
#include <stdexcept>
#include <thread>

#include "benchmark/Figure.h"
#include "client/events/FightEvents.h"
#include "client/tables/StaticData.h"
#include "gallery/Stage.h"
#include "tests/Shipped.h"

// What the sample fight asks of the one thread that everything runs on. What others do beside it,
// and how busy the machine is, does not count.
namespace benchmark {
namespace {

using gallery::Stage;

double workedSoFar() {
  timespec time{};
  clock_gettime(CLOCK_THREAD_CPUTIME_ID, &time);
  return static_cast<double>(time.tv_sec) * 1e3 + static_cast<double>(time.tv_nsec) / 1e6;
}

constexpr int loadedAndOpen = 110;  // ticks

void enterTown(Stage& stage) {
  stage.draw();  // pictures have somewhere to go from the start
  if (!stage.enterTown()) throw std::runtime_error("the town does not open");
  stage.draw();
}

void beginFight() {
  client::dispatchEvent(
      client::Events::Fight_Controller_FightView_StartPushFight,
      {.type = client::FightKind::towerFight,
       .reportData = client::StaticDataManager::getTestFightReport().value_or("")});
}

double longestOfLoading() {
  Stage stage(shippedRoot(), client::Platform::desktop);
  enterTown(stage);
  stage.game->engine.worker.workAtOnce(false);
  double longest = 0;
  for (int tick = 0; tick < loadedAndOpen; ++tick) {
    const double before = workedSoFar();
    if (tick == 0) beginFight();
    stage.ticks(1);
    stage.draw();
    longest = std::max(longest, workedSoFar() - before);
    std::this_thread::sleep_for(std::chrono::milliseconds(10));  // for the worker
  }
  return longest;
}

// The better of two: on a busy machine some frame always has bad luck.
const Figure loading("fight: the longest frame while its pictures load", 10,
                     [] { return std::min(longestOfLoading(), longestOfLoading()); });

const Figure playing("fight: its longest frame, work alone", 6, [] {
  Stage stage(shippedRoot(), client::Platform::desktop);
  enterTown(stage);
  beginFight();
  stage.ticks(loadedAndOpen);
  double longest = 0;
  while (stage.view("FightView")) {
    const double before = workedSoFar();
    stage.ticks(1);
    longest = std::max(longest, workedSoFar() - before);
  }
  return longest;
});

}  // namespace
}  // namespace benchmark
