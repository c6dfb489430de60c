#include "client/components/HeroPictures.h"
#include "client/game/Game.h"
#include "client/tables/ResourcesManager.h"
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
    figure->setScale(0.85F);
    grid.add(figure, hero.heroName + " " + movement, {0, -80});
  }
}

// One fighter through his movements, from left to right, ten pictures a second: a look at their
// weight.
void strips(Node& on, std::initializer_list<const char*> movements) {
  constexpr int moments = 9;
  Grid grid(on, {780.F / moments, 108});
  for (const char* movement : movements) {
    for (int moment = 0; moment < moments; ++moment) {
      const auto figure = std::make_shared<NpcBone>(1010);
      figure->setScale(0.46F);
      figure->play(movement, false);
      // All reach their moment at the same time, and stay.
      constexpr double soon = 0.3;
      figure->setSpeed(static_cast<float>(moment * 0.1 / soon));
      figure->run(sequence({delay(soon), call([&shown = *figure] { shown.setSpeed(0); })}));
      grid.add(figure, moment == 0 ? movement : "", {0, -40});
    }
  }
}

// Six against six on the ground of the first chapter: are all as large as they should be, and easy
// to tell apart?
void battle(Node& on) {
  for (int tile = 1; tile <= 2; ++tile) {
    const auto ground =
        std::make_shared<Sprite>(ResourcesManager::getFightBg("1-" + std::to_string(tile)));
    ground->setPosition({400.F * static_cast<float>(tile) - 200, 240});
    on.addChild(ground);
  }
  int model = 1010;
  for (const float row : {268.F, 161.F, 54.F}) {
    for (const float column : {-290.F, -160.F, 160.F, 290.F}) {
      const Vec2 feet{400 + column - (row - 161) / 107 * 15, row};
      const auto shadow = std::make_shared<Sprite>("UIFight/shadow.png");
      shadow->setPosition(feet);
      on.addChild(shadow);
      const auto fighter = std::make_shared<NpcBone>(model);
      model += 40;
      fighter->setPosition(feet);
      fighter->setScale(column < 0 ? Vec2{-0.6F, 0.6F} : Vec2{0.6F, 0.6F});
      fighter->play(column == -160 && row == 161 ? "attack" : "stand", true);
      on.addChild(fighter);
    }
  }
}

// Everybody, as far as there is room: a look at the pictures.
void everybody(Node& on) {
  Grid grid(on, {65, 86});
  int last = 0;
  for (const StaticHeroRecord& hero : game().tables.heroes.rows()) {
    if (hero.imgId == last) continue;
    last = hero.imgId;
    const auto figure = std::make_shared<NpcBone>(hero.imgId);
    figure->setScale(0.38F);
    figure->play("stand");
    grid.add(figure, hero.heroName, {0, -32});
  }
}

}  // namespace

std::vector<Page> figurePages() {
  return {{"movements", movements},
          {"movements_walk",
           [](Node& on) {
             strips(on, {"stand", "move", "hurt", "duck"});
           }},
          {"movements_fight",
           [](Node& on) {
             strips(on, {"attack", "skill", "skillBrew", "block"});
           }},
          {"battle", battle},
          {"everybody", everybody}};
}

}  // namespace gallery
