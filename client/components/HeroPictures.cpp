#include "client/components/HeroPictures.h"

#include <fmt/format.h>

#include "client/components/StrokeLabel.h"
#include "client/core/UIUtils.h"
#include "client/tables/ResourcesManager.h"

namespace client {

HeroWindow::HeroWindow(int cardId, Size window, float raised, float scale) {
  const auto clip =
      add<ClipRect>(Rect{-window.width / 2, -window.height / 2, window.width, window.height});
  const auto hero = clip->add<Sprite>(ResourcesManager::getHero(cardId));
  hero->setScale(scale);
  hero->setPosition({0, raised});
}

HeroIcon::HeroIcon(const HeroRecord& hero) : name_(hero.row().heroName), color_(hero.row().color) {
  add<Sprite>(ResourcesManager::getHeroIcon(hero.row().imgId));
  frame_ = add<Sprite>(ResourcesManager::getColor(color_));
  frame_->setScale(1.15F);
  const auto level = CreateStrokeLabel(fmt::format("lv.{}", hero.level),
                                       {.size = 18, .color = white, .align = Align::left});
  level->setPosition({-42, -36});
  addChild(level);
  add<Sprite>(ResourcesManager::getColor(fmt::format("small_call_{}", hero.row().career)))
      ->setPosition({32, -34});
}
void HeroIcon::showName() {
  const auto label = CreateStrokeLabel(
      name_, {.size = 15, .color = Game_getCcc3ByColorNum(color_), .align = Align::center});
  label->setPosition({0, -58});
  addChild(label);
}

std::string NpcBone::file(int modelId) {
  return fmt::format("drawable/hero_bone/{}.ExportJson", modelId);
}
NpcBone::NpcBone(int modelId) : Skeleton(file(modelId)) {
  play("stand");
}

EmbattleIcon::EmbattleIcon(const StaticHeroRecord& hero, int pos) {
  const auto shadow = add<Sprite>("UIHero/embattle/shape.png");
  shadow->setPosition({0, -3});
  shadow->setScale(0.8F);
  figure_ = add<NpcBone>(hero.modelId);
  figure_->setScale(0.54F);
  figure_->setFlippedX(true);

  name_ = add<Node>();
  const auto ground = name_->add<Sprite>("UIHero/heroUpgrade/name_bg_0.png");
  ground->setPosition({0, 50});
  ground->setScale(0.6F);
  const auto words = name_->add<VerticalText>();
  words->setString(hero.heroName, 14, Game_getCcc3ByColorNum(hero.color));
  words->setPosition({0, 74});
  setHeroPos(pos);
}
void EmbattleIcon::setHeroPos(int pos) {
  name_->setPosition({pos <= 3 ? 65.F : -65.F, 0});
}

}  // namespace client
