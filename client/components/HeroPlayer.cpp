#include "client/components/HeroPlayer.h"

#include <fmt/format.h>

#include <algorithm>
#include <cmath>

#include "client/components/Stars.h"
#include "client/components/VerticalText.h"
#include "client/core/PicturesAndTexts.h"
#include "client/motion/ActionTable.h"
#include "client/tables/ResourcesManager.h"

namespace client {
namespace {

constexpr float opaqueDistance = 100, fadeDistance = 250, leastSwitch = 100;
constexpr float farthest = opaqueDistance + fadeDistance;
constexpr Vec2 frontPlace{410, 250};
constexpr float leftWait = frontPlace.x - farthest, rightWait = frontPlace.x + farthest;
constexpr float untouchedBelow = 100;
constexpr double advanceSeconds = 5;
constexpr Size box{300, 350};

}  // namespace

HeroTake::HeroTake(const StaticHeroRecord& hero, int stars) : data_(&hero) {
  hero_ = add<Sprite>(ResourcesManager::getHero(hero.cardId));
  label_ = add<Node>();
  label_->setPosition({-170, 0});
  label_->add<Sprite>("UICommon/name_26_187.png");
  const auto name = std::make_shared<VerticalText>();
  name->setString(hero.heroName);
  name->setPosition({0, 68});
  label_->addChild(name, 10);
  const auto career =
      label_->add<Sprite>(ResourcesManager::getColor(fmt::format("call_{}", hero.career)));
  career->setPosition({0, 82});
  career->setScale(0.6F);
  for (int i = 0; i < stars; ++i) {
    const auto star = std::make_shared<Sprite>(starPicture(StarKind::card, stars, hero.isSuper));
    star->setPosition({0, 58 - name->size().height - 21 * static_cast<float>(i)});
    label_->addChild(star, 10);
  }
}

void HeroTake::validateX(float x) {
  setPosition({x, frontPlace.y});
  const float away = std::max(0.F, std::abs(x - frontPlace.x) - opaqueDistance);
  hero_->setOpacity(static_cast<int>(255 - 255 * std::min(away / fadeDistance, 1.F)));
}

void HeroPlayer::update(const Heroes& heroes) {
  stop();
  stopActions();
  removeChildren();
  ring_.clear();
  startTouch_.reset();
  for (const StaticHeroRecord* hero : heroes) {
    ring_.push_back(add<HeroTake>(*hero));
    ring_.back()->validateX(leftWait);
  }
  if (ring_.empty()) return;
  ring_.front()->validateX(frontPlace.x);
  settle();
  setTouch({.everywhere = true, .handle = [this](const Touch& touch) { return touched(touch); }});
}

// The front hero lies lowest, and he alone has his name beside him.
void HeroPlayer::settle() {
  for (std::size_t i = 0; i < ring_.size(); ++i) {
    ring_[i]->setZ(static_cast<int>(i) + 1);
    ring_[i]->showLabel(i == 0);
  }
}
void HeroPlayer::hideLabels() {
  for (const auto& hero : ring_) hero->showLabel(false);
}

bool HeroPlayer::touched(const Touch& touch) {
  if (ring_.empty()) return false;
  if (touch.phase == TouchPhase::began) {
    if (fromScreen(touch.at).y < untouchedBelow) return false;
    stop();
    if (ring_.size() > 1) hideLabels();
    startTouch_ = touch.at.x;
  } else if (touch.phase == TouchPhase::moved) {
    if (ring_.size() > 1 && startTouch_) drag(touch.at.x - *startTouch_);
  } else {
    release(touch);
  }
  return true;
}

void HeroPlayer::drag(float by) {
  const float shift = std::clamp(by, -farthest, farthest);
  if (shift == 0) return;
  ring_.front()->validateX(frontPlace.x + shift);
  if (shift > 0) {
    ring_[1]->validateX(leftWait + shift);
  } else {
    ring_.back()->validateX(rightWait + shift);
  }
  if (std::abs(shift) < farthest) return;
  startTouch_.reset();
  rotate(shift > 0 ? Way::right : Way::left);
}

void HeroPlayer::release(const Touch& touch) {
  if (!startTouch_) return;
  const float by = touch.at.x - *std::exchange(startTouch_, std::nullopt);
  const Vec2 away = fromScreen(touch.at) - ring_.front()->position();
  const bool hit = std::abs(away.x) < box.width / 2 && std::abs(away.y) < box.height / 2;
  if (touch.isTap() && hit && clicked_) {
    settle();
    return clicked_(ring_.front()->data());
  }
  start();
  if (ring_.size() < 2 || by == 0) return settle();
  switchTo(by > 0 ? Way::right : Way::left, std::abs(by));
}

void HeroPlayer::switchTo(Way way, float distance) {
  const auto &front = ring_.front(), &waiting = way == Way::right ? ring_[1] : ring_.back();
  const bool turns = distance >= leastSwitch;
  // A short drag ends where it began: the same two go back the other way.
  if (way == Way::right) {
    if (turns) return slide(Way::right, front, waiting, true);
    return slide(Way::left, front, waiting, false);
  }
  if (turns) return slide(Way::left, waiting, front, true);
  slide(Way::right, waiting, front, false);
}

void HeroPlayer::slide(Way way, const std::shared_ptr<HeroTake>& first,
                       const std::shared_ptr<HeroTake>& second, bool turns) {
  const char* side = way == Way::right ? "Right" : "Left";
  UIActionSegment motions;
  const auto add = [&](const char* which, const std::shared_ptr<HeroTake>& hero) {
    motions.add({hero, getActionTable(fmt::format("UI_HeroPlayer_{}_{}", which, side))});
    motions.add(
        {hero->hero(), getActionTable(fmt::format("UI_HeroPlayer_{}_Pic_{}", which, side))});
  };
  add("FirstHero", first);
  add("SecondHero", second);
  touchable(false);
  motions.setOnActionEndCallback(bind([this, way, turns] {
    touchable(true);
    if (turns) {
      rotate(way);
    } else {
      settle();
    }
  }));
  motions.run();
}

void HeroPlayer::touchable(bool on) {
  if (touch()) touch()->enabled = on;
}

void HeroPlayer::rotate(Way way) {
  if (way == Way::right) {
    ring_.front()->validateX(rightWait);
    ring_.push_back(ring_.front());
    ring_.pop_front();
  } else {
    ring_.front()->validateX(leftWait);
    ring_.push_front(ring_.back());
    ring_.pop_back();
  }
  ring_.front()->validateX(frontPlace.x);
  settle();
  start();
}

void HeroPlayer::start() {
  if (ring_.size() < 2 || advance_.running()) return;
  advance_ = Engine::current().timers.every(advanceSeconds, [this](double) {
    ring_[1]->validateX(leftWait);
    hideLabels();
    switchTo(Way::right, leastSwitch);
  });
}

}  // namespace client
