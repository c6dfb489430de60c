#include "client/components/HeroPictures.h"
#include "client/core/Game.h"
#include "gallery/Pages.h"

namespace gallery {
namespace {

using namespace client;  // NOLINT(google-build-using-namespace): shows the client's things

// Different figures, one for each movement.
void movements(Node& on) {
  Grid grid(on, {190, 215});
  const auto& heroes = game().tables.heroes.rows();
  std::size_t next = 3;
  for (const char* movement :
       {"stand", "move", "attack", "skill", "skillBrew", "hurt", "block", "duck"}) {
    const StaticHeroRecord& hero = heroes[next];
    next += 60;
    const auto figure = std::make_shared<NpcBone>(hero.imgId);
    figure->play(movement, true);
    grid.add(figure, hero.heroName + " " + movement, {0, -70});
  }
}

// Everybody, as far as there is room: a look at the pictures.
void everybody(Node& on) {
  Grid grid(on, {97, 108});
  int last = 0;
  for (const StaticHeroRecord& hero : game().tables.heroes.rows()) {
    if (hero.imgId == last) continue;
    last = hero.imgId;
    const auto figure = std::make_shared<NpcBone>(hero.imgId);
    figure->setScale(0.62F);
    figure->play("stand");
    grid.add(figure, hero.heroName, {0, -48});
  }
}

}  // namespace

std::vector<Page> figurePages() {
  return {{"movements", movements}, {"everybody", everybody}};
}

}  // namespace gallery
