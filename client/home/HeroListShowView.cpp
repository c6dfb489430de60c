#include "client/home/HeroListShowView.h"

#include <fmt/format.h>

#include "client/components/Toast.h"
#include "client/core/Config.h"
#include "client/events/HeroEvents.h"
#include "client/motion/ActionTable.h"
#include "client/store/Profile.h"
#include "engine/actions/Action.h"

namespace client {
namespace {

constexpr Vec2 place{250, 223};
constexpr float way = 384;  // from beside the screen
constexpr double secondsEach = 5, secondsToCome = 17 / 30.0, secondsToSettle = 0.1;
constexpr float side = 400;  // of the square that is touched

}  // namespace

HeroListShowView::HeroListShowView()
    : View("HeroListShowView", "home.HeroListShowUI", ViewType::dialog) {}

void HeroListShowView::update() {
  heroes_.clear();
  for (const HeroRecord* hero : DataManager::getFightHeros()) heroes_.push_back(*hero);
  shown_ = 0;
  if (heroes_.empty()) return Tips("hero数据异常");
  panel().setChild("hero", take(place), 1);
  stand();
}

std::shared_ptr<HeroTake> HeroListShowView::take(Vec2 at) const {
  const HeroRecord& hero = heroes_[shown_];
  const auto made = std::make_shared<HeroTake>(hero.row(), hero.heroStar());
  made->setPosition(at);
  return made;
}

// He takes touches, and has his time.
void HeroListShowView::stand() {
  panel().child("hero")->setTouch(
      {.inside = [](Vec2 at) { return std::abs(at.x) < side / 2 && std::abs(at.y) < side / 2; },
       .handle =
           [this](const Touch& touch) {
             touched(touch);
             return true;
           }});
  const auto clock = std::make_shared<Node>();
  panel().setChild("clock", clock);
  clock->run(sequence({delay(secondsEach), call([this] { turn(); })}));
}

void HeroListShowView::turn() {
  panel().setChild("clock", nullptr);
  if (heroes_.size() < 2) return stand();
  shown_ = (shown_ + 1) % heroes_.size();
  const auto leaving = std::static_pointer_cast<HeroTake>(panel().child("hero"));
  leaving->setName("leaving");
  leaving->touch()->enabled = false;
  leaving->showLabel(false);
  leaving->hero()->run(motion("UI_HomeViewHero_Action"));
  const auto next = take(place - Vec2{way, 0});
  panel().setChild("hero", next, 1);
  next->run(sequence({engine::moveTo(secondsToCome, place), delay(secondsToSettle), call([this] {
                        panel().setChild("leaving", nullptr);
                        stand();
                      })}));
}

void HeroListShowView::touched(const Touch& touch) {
  if (touch.isTap()) {
    if (DataManager::getUserLevel() < Config::formationMinLevel)
      return Tips(fmt::format("布阵{}级开放", Config::formationMinLevel));
    return dispatchEvent(Events::Hero_Controller_HeroEmbattleView_Show, {heroes_[shown_].pos});
  }
  const bool over = touch.phase == TouchPhase::ended || touch.phase == TouchPhase::cancelled;
  if (over && touch.at.x - touch.start.x > tapSlack) turn();
}

}  // namespace client
