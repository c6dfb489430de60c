#include "benchmark/Figure.h"
#include "client/components/ItemIcon.h"
#include "client/core/UIPanel.h"
#include "gallery/Stage.h"

namespace benchmark {
namespace {

using gallery::Stage;

Stage newStage() {
  return {SHIPPED_ROOT, client::Platform::desktop};
}

const Figure start("client: from nothing to the first frame", 1000, [] {
  return milliseconds([] {
    Stage stage = newStage();
    stage.game->start();
    stage.ticks(1);
    stage.draw();
  });
});

const Figure town("client: a frame of the town, work and drawing", 33, [] {
  Stage stage = newStage();
  stage.enterTown();
  constexpr int frames = 90;
  return milliseconds([&] {
           for (int i = 0; i < frames; ++i) {
             stage.ticks(1);
             stage.draw();
           }
         }) /
         frames;
});

const Figure townWork("client: a frame of the town, work alone", 8, [] {
  Stage stage = newStage();
  stage.enterTown();
  constexpr int frames = 300;
  return milliseconds([&] { stage.ticks(frames); }) / frames;
});

const Figure icons("client: a screen with 40 item icons", 10, [] {
  Stage stage = newStage();
  stage.enterTown();
  const auto build = [&] {
    const auto screen = std::make_shared<engine::Node>();
    for (int i = 0; i < 40; ++i)
      screen->add<client::GameIcon>(client::ItemRef{client::ItemType::equipment, 20010 + i, 1});
  };
  build();  // pictures are read once
  return milliseconds(build);
});

}  // namespace
}  // namespace benchmark
