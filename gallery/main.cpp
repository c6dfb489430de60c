#include <cstdlib>
#include <iostream>
#include <string_view>

#include "gallery/Pages.h"
#include "gallery/Stage.h"
#include "gallery/Tour.h"

namespace {

constexpr const char* help =
    "gallery               shows its pages in a window: a tap turns to the next\n"
    "gallery --out [DIR]   saves them as pictures\n"
    "gallery --tour [DIR [FEATURE]]\n"
    "                      saves a picture of every screen of the game, or of one feature's "
    "(Hero),\n"
    "                      and reports what is wrong\n";

void showPages(gallery::Stage& stage) {
  engine::Window window({.title = "gallery"});
  std::size_t shown = 0;
  bool tapped = false;
  const auto pages = gallery::allPages();
  const auto turn = [&] {
    const auto scene = gallery::sceneOf(pages[shown++ % pages.size()]);
    scene->setTouch({.everywhere = true, .handle = [&tapped](const engine::Touch& touch) {
                       tapped = tapped || touch.phase == engine::TouchPhase::ended;
                       return true;
                     }});
    stage.game->engine.scenes.replace(scene);
  };
  turn();
  while (window.round(stage.game->engine)) {
    stage.clock.advance(33);
    if (std::exchange(tapped, false)) turn();
  }
}

void savePages(gallery::Stage& stage, const std::filesystem::path& out) {
  for (const gallery::Page& page : gallery::allPages()) {
    stage.game->engine.scenes.replace(gallery::sceneOf(page));
    stage.ticks(10);
    stage.savePicture(out / (page.name + ".png"));
  }
}

}  // namespace

int main(int count, char** arguments) try {
  const std::string_view what = count > 1 ? arguments[1] : "";
  if (count > 4 || (!what.empty() && what != "--out" && what != "--tour")) {
    std::cout << help;
    return what == "--help" ? 0 : 1;
  }
  const auto home = std::filesystem::canonical("/proc/self/exe").parent_path();
  // Pictures are taken on machines without a sound card too.
  if (!what.empty()) setenv("SDL_AUDIODRIVER", "dummy", 0);
  gallery::Stage stage(home / "root", client::Platform::desktop);
  stage.game->engine.scenes.run(std::make_shared<engine::Scene>());
  if (what.empty()) {
    showPages(stage);
    return 0;
  }
  const auto out = std::filesystem::absolute(count > 2 ? std::filesystem::path(arguments[2])
                                                       : home / "pictures");
  std::vector<std::string> faults;
  if (what == "--tour") {
    faults = gallery::tour(stage, out, count > 3 ? arguments[3] : "");
  } else {
    savePages(stage, out);
  }
  for (const std::string& fault : faults) std::cout << fault << '\n';
  const auto pictures =
      std::ranges::count_if(std::filesystem::directory_iterator(out),
                            [](const auto& file) { return file.path().extension() == ".png"; });
  std::cout << pictures << " pictures in " << out.string() << '\n';
  return faults.empty() ? 0 : 1;
} catch (const std::exception& error) {
  std::cerr << error.what() << '\n';
  return 1;
}
