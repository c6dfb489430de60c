#include "client/components/Cards.h"

#include <fmt/format.h>

#include <algorithm>

#include "client/core/UIUtils.h"
#include "client/motion/ActionTable.h"
#include "client/tables/ResourcesManager.h"
#include "engine/controls/ProgressBar.h"
#include "engine/scene/Clip.h"
#include "engine/scene/Label.h"

namespace client {
namespace {

enum Depth { ground = 0, picture = 10, badge = 13, added = 15, sideFrame = 20, plate = 99 };

void put(Node& card, std::shared_ptr<Node> part, int depth, Vec2 at = {}) {
  part->setPosition(at);
  card.addChild(std::move(part), depth);
}

std::shared_ptr<Sprite> colorPicture(const std::string& name) {
  return std::make_shared<Sprite>(ResourcesManager::getColor(name));
}

void addGround(Node& card, int quality) {
  put(card, colorPicture(fmt::format("card_{}", qualityFrameIndex(quality))), ground);
  put(card, colorPicture(fmt::format("career_fame_{}", quality)), sideFrame);
}

void addCareer(Node& card, int career) {
  if (career >= 0 && career < anyCareer)
    put(card, colorPicture(fmt::format("call_{}", career)), badge, {-83, -115});
}

std::shared_ptr<StrokeLabel> text(std::string_view words, float size, Color color, Align align) {
  return CreateStrokeLabel(words, {.size = size, .color = color, .align = align});
}

std::shared_ptr<Node> namePlate(const ItemView& item) {
  const auto plate = std::make_shared<Sprite>("UICommon/name.png");
  const auto words = plate->add<VerticalText>();
  words->setString(item.name, 18, Game_getCcc3ByColorNum(item.color));
  words->setPosition({plate->size().width / 2, plate->size().height - 12});
  return plate;
}

std::shared_ptr<Node> pictureOf(const ItemView& item) {
  if (item.ref.type == ItemType::hero || item.makes == ItemType::hero)
    return std::make_shared<CardNode>(item.imgId);
  auto big = CreateCCSprite(ResourcesManager::getTool(item.imgId));
  big->setScale(0.85F);
  return big;
}

}  // namespace

CardNode::CardNode(int cardId) {
  // The mask is a picture of the card's own ground, so the figure ends where the card does.
  const auto mask = add<ClipPicture>(ResourcesManager::getColor("card_0"));
  const auto hero = mask->add<Sprite>(ResourcesManager::getHeroCard(cardId));
  hero->setPosition({0, 60});
}

void GameCard::update(const ItemView& item) {
  item_ = item;
  removeChildren();
  addGround(*this, item.color);
  pic_ = pictureOf(item);
  put(*this, pic_, picture, {0, 4});
  if (item.ref.type == ItemType::hero) return;
  addCareer(*this, item.career);
  if (item.level > 0)
    put(*this, text(fmt::format("Lv.{}", item.level), 18, white, Align::left), badge, {-97, -90});
}

std::shared_ptr<Sprite> GameCard::bar(Vec2 at) {
  const auto made = std::make_shared<Sprite>("UICommon/label_205_30.png");
  put(*this, made, added, at);
  return made;
}

void GameCard::showHeroLevel() {
  put(*this, text(fmt::format("lv.{}", item_.level), 24, white, Align::left), badge, {-40, -118});
}
void GameCard::showHeroCall() {
  addCareer(*this, item_.career);
}
void GameCard::showSpecialStar(Vec2 at) {
  const auto on = bar(at);
  const auto row =
      on->add<StarListUI>(item_.star, item_.isSuper,
                          StarListUI::Look{.kind = StarKind::card, .scale = 0.8F, .interval = 2});
  row->setPosition({on->size().width / 2, on->size().height / 2});
}
void GameCard::showSpecialName() {
  const auto on = bar({0, 160});
  const auto words = text(item_.name, 20, Game_getCcc3ByColorNum(item_.color), Align::center);
  words->setPosition({on->size().width / 2, on->size().height / 2});
  on->addChild(words);
}
void GameCard::showSpecialPower(std::int64_t sword) {
  const auto on = bar({0, 160});
  const auto words = text(fmt::format("英雄战斗力  {}", sword), 18,
                          Game_getCcc3ByColorNum(item_.color), Align::center);
  words->setPosition({on->size().width / 2, on->size().height / 2});
  on->addChild(words);
}
void GameCard::showVerticalName(Vec2 at) {
  put(*this, namePlate(item_), plate, at);
}

GameActionCard::GameActionCard(const ItemView& hero) : GameCard(hero), shown_(hero) {
  pic()->remove();
  window_ = add<ClipRect>(Rect{-frame.width / 2, -frame.height / 2, frame.width, frame.height});
  window_->setZ(picture);
  window_->add<Sprite>(ResourcesManager::getHeroCard(hero.imgId));
  level_ = text(fmt::format("lv.{}", std::max(1, hero.level)), 24, white, Align::left);
  put(*this, level_, badge, {-40, -118});
  career_ = colorPicture(fmt::format("call_{}", std::max(0, hero.career)));
  put(*this, career_, badge, {-83, -115});
}

void GameActionCard::slideTo(const ItemView& hero) {
  window_->removeChildren();
  const auto old = window_->add<Sprite>(ResourcesManager::getHeroCard(shown_.imgId));
  if (hero.imgId != shown_.imgId) {
    const auto next = window_->add<Sprite>(ResourcesManager::getHeroCard(hero.imgId));
    next->setPosition({-60, 0});
    next->run(motion("UI_heroEmbattleAMove_Action"));
    old->run(motion("UI_heroEmbattleBMove_Action"));
  }
  level_->setText(fmt::format("lv.{}", std::max(1, hero.level)));
  career_->setPicture(ResourcesManager::getColor(fmt::format("call_{}", std::max(0, hero.career))));
  shown_ = hero;
}

void HeroPropertyLabel::initUI(const HeroRecord& hero) {
  removeChildren();
  add<Sprite>("UICommon/bg_255_101.png");
  const std::pair<const char*, int> rows[] = {
      {"attack", hero.physicalAttack}, {"life", hero.life}, {"defense", hero.physicalDefense}};
  float y = 30;
  for (const auto& [name, value] : rows) {
    add<Sprite>(fmt::format("UIHero/heroUpdata/{}.png", name))->setPosition({-90, y});
    add<BitmapLabel>(std::to_string(value), "fnt/white_normal_15.fnt", Align::left)
        ->setPosition({-50, y});
    y -= 20;
  }
  add<Sprite>("UIHero/heroInfo/progress_bg.png")->setPosition({0, -35});
  const auto bar = add<ProgressBar>("UIHero/heroInfo/progress_fg.png", ProgressBar::Kind::fromLeft);
  bar->setPosition({0, -35});
  bar->setPercent(static_cast<float>(hero.exp_percentage()));
}

void HeroStarName::initUI(const StaticHeroRecord& hero) {
  removeChildren();
  add<Sprite>("UICommon/bg_255_101.png")->setScale({1, 65.F / 101});
  const auto name = text(hero.heroName, 15, white, Align::center);
  name->setPosition({0, 10});
  addChild(name);
  add<StarListUI>(hero.heroStar, hero.isSuper)->setPosition({0, -15});
}

void GameSmallCard::update(const ItemView& item) {
  removeChildren();
  addGround(*this, item.color);
  put(*this, pictureOf(item), picture, {0, 4});
  addCareer(*this, item.career);
  put(*this, namePlate(item), plate, {84, 50});
}
void GameSmallCard::setStar(int stars) {
  if (stars > 0)
    put(*this,
        std::make_shared<StarListUI>(
            stars, false, StarListUI::Look{.kind = StarKind::card, .scale = 0.85F, .interval = 0}),
        added, {0, 118});
}
void GameSmallCard::setLevel(int level, Vec2 at) {
  put(*this, text(fmt::format("Lv.{}", level), 22, white, Align::left), badge, at);
}
void GameSmallCard::setName(std::string_view words) {
  const auto on = std::make_shared<Sprite>("UICommon/bg_192_27.png");
  const auto label = text(words, 20, white, Align::center);
  label->setPosition({on->size().width / 2, on->size().height / 2});
  on->addChild(label);
  put(*this, on, added, {0, -160});
}

}  // namespace client
