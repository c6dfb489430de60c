#include "gallery/Pages.h"

#include "client/core/PicturesAndTexts.h"
#include "engine/scene/Layers.h"

namespace gallery {

using namespace client;  // NOLINT(google-build-using-namespace): shows the client's things

std::vector<Page> allPages() {
  std::vector<Page> all;
  for (const auto& area :
       {enginePages, toolkitPages, widgetPages, figurePages, effectPages, motionPages})
    for (Page& page : area()) all.push_back(std::move(page));
  return all;
}

std::shared_ptr<Scene> sceneOf(const Page& page) {
  auto scene = std::make_shared<Scene>();
  scene->add<ColorLayer>(Color{74, 64, 58, 255});
  const auto title = createLabel(page.name, {.size = 22, .color = Color{255, 226, 160}});
  title->setPosition({designSize.width / 2, designSize.height - 20});
  scene->addChild(title);
  const auto on = scene->add<Node>();
  page.show(*on);
  return scene;
}

void Grid::add(const std::shared_ptr<Node>& thing, const std::string& words, Vec2 shift) {
  const int columns = static_cast<int>((designSize.width - 20) / cell_.width);
  const Vec2 middle{
      10 + cell_.width * (static_cast<float>(count_ % columns) + 0.5F),
      designSize.height - 40 - cell_.height * (static_cast<float>(count_ / columns) + 0.5F)};
  ++count_;
  thing->setPosition({middle.x + shift.x, middle.y + 8 + shift.y});
  on_.addChild(thing);
  const auto label = createLabel(words, {.size = 13, .color = Color{240, 232, 216}});
  label->setPosition({middle.x, middle.y - cell_.height / 2 + 9});
  on_.addChild(label);
}

}  // namespace gallery
