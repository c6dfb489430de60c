#include <iostream>
#include <string_view>

#include "gallery/Pages.h"
#include "gallery/Stage.h"
#include "gallery/Tour.h"

// `gallery` shows its pages in a window: a tap turns to the next. `--out DIR` saves them as
// pictures, `--tour DIR` does so with all screens of the game.
int main(int count, char** arguments) {
  const std::string_view what = count > 1 ? arguments[1] : "";
  const std::filesystem::path out = count > 2 ? arguments[2] : "pictures";
  gallery::Stage stage(std::filesystem::canonical("/proc/self/exe").parent_path() / "root",
                       client::Platform::desktop);
  if (what == "--tour") {
    const auto faults = gallery::tour(stage, out);
    for (const std::string& fault : faults) std::cout << fault << '\n';
    return faults.empty() ? 0 : 1;
  }
  const auto pages = gallery::allPages();
  engine::SceneStack& scenes = stage.game->engine.scenes;
  scenes.run(std::make_shared<engine::Scene>());
  if (what == "--out") {
    for (const gallery::Page& page : pages) {
      scenes.replace(gallery::sceneOf(page));
      stage.ticks(10);
      stage.savePicture(out / (page.name + ".png"));
    }
    return 0;
  }
  engine::Window window({.title = "gallery"});
  std::size_t shown = 0;
  bool tapped = false;
  const auto turn = [&] {
    const auto scene = gallery::sceneOf(pages[shown++ % pages.size()]);
    scene->setTouch({.everywhere = true, .handle = [&tapped](const engine::Touch& touch) {
                       tapped = tapped || touch.phase == engine::TouchPhase::ended;
                       return true;
                     }});
    scenes.replace(scene);
  };
  turn();
  while (window.round(stage.game->engine)) {
    stage.clock.advance(33);
    if (std::exchange(tapped, false)) turn();
  }
}
