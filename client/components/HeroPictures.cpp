#include "client/components/HeroPictures.h"

#include <fmt/format.h>

#include "client/components/VerticalText.h"
#include "client/core/PicturesAndTexts.h"
#include "client/tables/FightData.h"
#include "client/tables/ResourcesManager.h"

namespace client {
namespace {

std::shared_ptr<Sprite> addHero(Node& on, const Rect& window, int cardId, Vec2 at) {
  const auto hero = on.add<ClipRect>(window)->add<Sprite>(ResourcesManager::getHero(cardId));
  hero->setPosition(at);
  return hero;
}

Rect around(Size window) {
  return {-window.width / 2, -window.height / 2, window.width, window.height};
}

}  // namespace

Color nameColor(int quality) { return quality == 1 ? Color{0, 217, 54} : qualityColor(quality); }

void tintForName(Node& strip, Color name) {
  const bool isBright = name.g > 200;
  strip.setColor(isBright ? Color{96, 60, 44} : white);
}

void HeroBust::init(int cardId) {
  removeChildren();
  constexpr Vec2 place{293, 100};
  addHero(*this, {0, 0, 520, 280}, cardId, place)->setScale(0.8F);
  clickPic_ = add<NineSlice>("UIUser/no_color.png", Size{200, 200});
  clickPic_->setAnchor({0.5F, 0.5F});
  clickPic_->setPosition(place);
}

void HeroCard::initUI(int cardId) {
  removeChildren();
  addHero(*this, around({217, 280}), cardId, {0, 60});
}

void HeroMakeIcon::init(int cardId, Size window) {
  removeChildren();
  addHero(*this, around(window), cardId, {0, -90});
}

// --- HeroIcon

void HeroIcon::initUI(const HeroRecord& hero) {
  removeChildren();
  data_ = hero;
  const StaticHeroRecord& row = hero.row();
  add<Sprite>(ResourcesManager::getHeroIcon(row.imgId));
  frame_ = add<Sprite>(ResourcesManager::getColor(row.color));
  frame_->setScale(1.3F);
  put<StrokeLabel>({-50, -39}, 0, fmt::format("lv.{}", hero.level),
                   TextOptions{.size = 18, .color = white, .align = Align::left});
  add<Sprite>(ResourcesManager::getColor(fmt::format("small_call_{}", row.career)))
      ->setPosition({30, -39});
}

void HeroIcon::showName(float lowered) {
  const StaticHeroRecord& row = data_.row();
  if (row.heroName.empty()) return;
  name_ = createStrokeLabel(row.heroName, {.size = 15, .color = white, .align = Align::center});
  name_->setTextColor(nameColor(row.color));
  name_->setPosition({0, -50 - lowered});
  addChild(name_);
}

// --- Figures

namespace {

std::string fileOf(std::string_view model) {
  return fmt::format("drawable/hero_bone/{}.ExportJson", model);
}

// What the server says becomes part of a path.
std::string knownFile(const std::string& model) {
  constexpr std::string_view signs =
      "abcdefghijklmnopqrstuvwxyzABCDEFGHIJKLMNOPQRSTUVWXYZ0123456789_-";
  const bool isName = !model.empty() && model.find_first_not_of(signs) == std::string::npos;
  const std::string file = isName ? fileOf(model) : "";
  return isName && engine::Skeleton::exists(file) ? file : fileOf("aokesi");
}

}  // namespace

std::string NpcBone::file(int modelId) { return fileOf(std::to_string(modelId)); }
NpcBone::NpcBone(int modelId) : Skeleton(file(modelId)) { play("stand"); }
NpcBone::NpcBone(const std::string& modelName) : Skeleton(knownFile(modelName)) { play("stand"); }

void EmbattleIcon::clear() {
  removeChildren();
  data_ = nullptr;
  figure_ = nullptr;
  name_ = nullptr;
}

void EmbattleIcon::initUI(const StaticHeroRecord& hero, int pos) {
  clear();
  data_ = &hero;
  const auto shadow = add<Sprite>("UIHero/embattle/shape.png");
  shadow->setPosition({0, -3});
  shadow->setScale(0.8F);
  figure_ = add<NpcBone>(hero.modelId);
  figure_->setScale(0.9F * static_cast<float>(BoneMap::getBoneInfo(hero.modelId).scale));
  figure_->setFlippedX(true);

  name_ = add<Node>();
  const auto ground = name_->add<Sprite>("UIHero/heroUpgrade/name_bg_0.png");
  ground->setPosition({0, 50});
  ground->setScale(0.6F);
  const auto words = name_->add<VerticalText>();
  words->setString(hero.heroName, 14, qualityColor(hero.color));
  words->setPosition({0, 74});
  setHeroPos(pos);
}

void EmbattleIcon::setHeroPos(int pos) {
  if (name_) name_->setPosition({pos <= 3 ? 65.F : -65.F, 0});
}

void EmbattleIcon::unSelect() {
  selected_ = false;
  if (figure_) figure_->stopActions();
}

}  // namespace client
