#include "client/components/Cards.h"

#include <fmt/format.h>

#include <algorithm>

#include "client/components/HeroPictures.h"
#include "client/core/PicturesAndTexts.h"
#include "client/motion/ActionTable.h"
#include "client/tables/ResourcesManager.h"

namespace client {
namespace {

constexpr Vec2 badgePlace{-83, -120};
constexpr Vec2 heroPlace{0, 4};
constexpr float heroRaised = 60;  // the face stands in the upper half

std::string cardGround(int quality) {
  return ResourcesManager::getColor(fmt::format("card_{}", qualityFrameIndex(quality)));
}
std::string sideFrame(int quality) {
  const int known = qualityWord(quality).empty() ? 0 : quality;
  return ResourcesManager::getColor(fmt::format("career_fame_{}", known));
}
std::string badgeFrame() { return ResourcesManager::getColor("career_fame"); }
std::string careerBadge(int career) {
  return ResourcesManager::getCareerColor(std::max(0, career));
}

std::shared_ptr<StrokeLabel> words(std::string_view text, float size, Color color,
                                   Align align = Align::center) {
  auto label = createStrokeLabel(text, {.size = size, .align = align});
  label->setTextColor(color);
  return label;
}

std::shared_ptr<StrokeLabel> addWords(Node& card, std::string_view text, float size, Align align,
                                      Vec2 at, int depth) {
  auto label = words(text, size, defaultTextColor, align);
  label->setPosition(at);
  card.addChild(label, depth);
  return label;
}

std::string levelText(int level) { return fmt::format("lv.{}", std::max(1, level)); }

}  // namespace

// --- CardNode

void CardNode::initUI(int cardId) {
  removeChildren();
  // The mask is a card's own ground, so the figure ends where the card does.
  const auto mask = add<ClipPicture>(ResourcesManager::getColor("card_0"));
  mask->add<Sprite>(ResourcesManager::getHero(cardId))->setPosition({0, heroRaised});
}

// --- GameCard

Rect GameCard::ownBounds() const {
  return {-frame.width / 2, -frame.height / 2, frame.width, frame.height};
}

void GameCard::initUI(const ItemView& item) {
  removeChildren();
  info_ = item;
  pic_ = nullptr;
  containerLayer_ = nullptr;
  level_ = nullptr;
  call_ = callFrame_ = nullptr;
  if (isHero()) return buildHero();
  if (item.ref.type == ItemType::equipment || item.ref.type == ItemType::none) buildEquipment();
}

void GameCard::buildHero() {
  put<Sprite>({}, -1, cardGround(info_.color));
  containerLayer_ = add<ClipRect>(ownBounds());
  pic_ = std::make_shared<CardNode>(info_.imgId);
  pic_->setPosition(heroPlace);
  containerLayer_->addChild(pic_, 10);
  callFrame_ = put<Sprite>({}, 12, badgeFrame());
  call_ = put<Sprite>(badgePlace, 13, careerBadge(info_.career));
  level_ = addWords(*this, levelText(info_.level), 24, Align::left, {-40, -120}, 13);
  put<Sprite>({}, 20, sideFrame(info_.color));
  level_->setVisible(showsLevel_);
  for (const auto& part : {call_, callFrame_}) part->setVisible(showsCall_);
}

void GameCard::buildEquipment() {
  put<Sprite>({}, 0, cardGround(info_.color));
  addWords(*this, fmt::format("Lv.{}", std::max(1, info_.level)), 22, Align::left, {-50, -115}, 13);
  pic_ = put<Sprite>({}, 10, ResourcesManager::getTool(info_.imgId ? info_.imgId : 1));
  put<Sprite>({}, 12, badgeFrame());
  put<Sprite>(badgePlace, 13, careerBadge(info_.career));
  put<Sprite>({}, 20, sideFrame(info_.color));
}

std::shared_ptr<Sprite> GameCard::addBar(Vec2 at) {
  return put<Sprite>(at, 0, "UICommon/label_205_30.png");
}

void GameCard::showHeroLevel() {
  showsLevel_ = true;
  if (level_) level_->setVisible(true);
}
void GameCard::showHeroCall() {
  showsCall_ = true;
  if (!call_) return;
  call_->setVisible(true);
  callFrame_->setVisible(true);
}

void GameCard::showSpecialStar(Vec2 at) {
  if (!isHero()) return;
  const auto bar = addBar(at);
  constexpr float first = 25;
  const auto steps = static_cast<float>(std::max(1, info_.star - 1));
  const float pitch = std::min(30.F, (bar->size().width - 2 * first) / steps);
  for (int i = 0; i < info_.star; ++i)
    bar->add<Sprite>(starPicture(StarKind::card, info_.star, info_.isSuper))
        ->setPosition({first + pitch * static_cast<float>(i), 15});
}

void GameCard::showSpecialName() {
  if (!isHero()) return;
  const auto bar = addBar({0, 160});
  const auto name = words(info_.name, 20, qualityColor(info_.color));
  name->setPosition({bar->size().width / 2, bar->size().height / 2});
  bar->addChild(name);
}

void GameCard::showSpecialPower(std::int64_t sword) {
  if (!isHero()) return;
  const auto bar = addBar({0, 160});
  const Color color = qualityColor(info_.color);
  const Vec2 middle{bar->size().width / 2, bar->size().height / 2};
  const auto caption = words("英雄战斗力  ", 18, color);
  caption->setPosition(middle - Vec2{40, 0});
  bar->addChild(caption);
  const auto power = words(std::to_string(sword), 18, color, Align::left);
  power->setPosition({caption->size().width + 10, middle.y});
  bar->addChild(power);
}

void GameCard::showVerticalName(Vec2 at) {
  if (!isHero()) return;
  const auto plate = put<Sprite>(at, 99, "UICommon/name.png");
  const auto name = plate->add<HeroName>();
  name->setString(info_.name, qualityColor(info_.color));
  name->setScale(0.9F);
  name->setPosition({plate->size().width / 2, plate->size().height - 16});
}

// --- GameActionCard

void GameActionCard::update(const ItemView& hero) {
  if (hero.ref.type == ItemType::hero) {
    if (containerLayer_) picRunAction(hero);
    if (level_) level_->setText(levelText(hero.level));
    if (call_) call_->setPicture(careerBadge(hero.career));
  }
  info_ = hero;
}

void GameActionCard::picRunAction(const ItemView& hero) {
  // Where the standing picture was, so that nothing jumps when the slide begins.
  const Vec2 place = heroPlace + Vec2{0, heroRaised};
  containerLayer_->removeChildren();
  pic_ = containerLayer_->put<Sprite>(place, 0, ResourcesManager::getHeroCard(info_.imgId));
  if (hero.imgId == info_.imgId) return;
  const auto next = containerLayer_->put<Sprite>(place - Vec2{heroRaised, 0}, 0,
                                                 ResourcesManager::getHeroCard(hero.imgId));
  next->run(motion("UI_heroEmbattleAMove_Action"));
  pic_->run(motion("UI_heroEmbattleBMove_Action"));
}

// --- GameSmallCard

Rect GameSmallCard::ownBounds() const {
  return {-size().width / 2, -size().height / 2, size().width, size().height};
}

void GameSmallCard::initUI(const ItemView& item) {
  removeChildren();
  info_ = item;
  name_ = std::make_shared<HeroName>();
  name_->setString(item.name, qualityColor(item.color));
  put<Sprite>({}, 0, cardGround(item.color));
  switch (item.ref.type) {
    case ItemType::hero:
      add<ClipPicture>(cardGround(0))
          ->put<Sprite>({}, 0, fmt::format("drawable/hero_card/{}.png", item.imgId))
          ->setScale(0.95F);
      frame_ = put<Sprite>({}, 2, sideFrame(item.color));
      put<Sprite>({0, -85}, 2, careerBadge(item.career));
      showName();
      name_->setScale(0.8F);
      break;
    case ItemType::equipment:
      put<Sprite>({}, 0, ResourcesManager::getTool(item.imgId))->setScale(0.8F);
      frame_ = put<Sprite>({}, 5, sideFrame(item.color));
      if (item.career >= 0 && item.career < anyCareer) {
        put<Sprite>({}, 4, badgeFrame());
        put<Sprite>(badgePlace, 10, careerBadge(item.career));
      }
      break;
    case ItemType::fragment:
      if (item.makes == ItemType::hero) {
        add<CardNode>(item.imgId)->setPosition(heroPlace);
      } else {
        put<Sprite>({}, 0, ResourcesManager::getTool(item.imgId));
      }
      frame_ = put<Sprite>({}, 0, sideFrame(item.color));
      if (item.makes == ItemType::hero && !item.universal)
        put<Sprite>({0, -90}, 0, careerBadge(item.career));
      showName();
      break;
    default:
      if (item.imgId) {
        put<Sprite>({}, 0, ResourcesManager::getTool(item.imgId));
      } else if (!item.icon.empty()) {
        put<Sprite>({}, 0, item.icon)->setScale(1.6F);  // currencies have no larger picture
      }
      frame_ = put<Sprite>({}, 10, sideFrame(item.color));
      if (!item.name.empty()) showName();
  }
}

void GameSmallCard::showName() {
  const float top = info_.ref.type == ItemType::equipment ? 74 : 115;  // stars lie across its card
  put<Sprite>({90, top - 65}, 11, "UICommon/name.png");  // in front of the frame's corner
  name_->setPosition({90, top});
  addChild(name_, 11);
}

void GameSmallCard::setStar(int stars) {
  addStars(*this, stars, {.kind = StarKind::card, .scale = 1.25F}, {0, size().height * 0.4F}, 12);
}

void GameSmallCard::showUpStar() {
  const char* picture = info_.isSuper ? "UICommon/star_2.png" : "UICommon/star.png";
  const auto row = add<Node>();
  row->setPosition({65, 192});
  row->setScale(1.2F);
  for (int i = 1; i <= info_.star; ++i) {
    const auto star = row->add<Sprite>(picture);
    const float place = static_cast<float>(i) - static_cast<float>(info_.star) / 2;
    star->setPosition({place * star->size().width, 2});
  }
}

void GameSmallCard::setLevel(int level, Vec2 at) {
  addWords(*this, fmt::format("Lv.{}", level), 22, Align::left, at, 10);
}

void GameSmallCard::setName(std::string_view text) {
  const auto bar = put<Sprite>({0, -158}, 10, "UICommon/bg_192_27.png");
  addWords(*bar, text, 20, Align::center, bar->middle(), 0)->setTextColor(nameColor(info_.color));
}

}  // namespace client
