#pragma once

#include <deque>
#include <functional>
#include <memory>
#include <optional>
#include <vector>

#include "client/core/Engine.h"
#include "client/motion/ActionSprite.h"
#include "client/tables/HeroRows.h"
#include "engine/input/Touch.h"
#include "engine/scene/Sprite.h"

namespace client {

// One hero of the carousel: the whole picture, and beside it name, career and stars.
class HeroTake : public Node {
 public:
  explicit HeroTake(const StaticHeroRecord& hero) : HeroTake(hero, hero.heroStar) {}
  HeroTake(const StaticHeroRecord& hero, int stars);

  const StaticHeroRecord& data() const { return *data_; }
  const std::shared_ptr<Sprite>& hero() const { return hero_; }
  // The farther from the middle, the fainter.
  void validateX(float x);
  void showLabel(bool shown) { label_->setVisible(shown); }

 private:
  const StaticHeroRecord* data_;
  std::shared_ptr<Sprite> hero_;
  std::shared_ptr<Node> label_;
};

// Large heroes, one at a time. A drag brings the neighbour; after the first change the carousel
// goes on by itself.
class HeroPlayer : public Node {
 public:
  using Heroes = std::vector<const StaticHeroRecord*>;
  explicit HeroPlayer(const Heroes& heroes) { update(heroes); }

  void update(const Heroes& heroes);
  void setClickHeroHandler(std::function<void(const StaticHeroRecord&)> clicked) {
    clicked_ = std::move(clicked);
  }
  void start();
  void stop() { advance_.stop(); }
  const HeroTake& front() const { return *ring_.front(); }

 private:
  enum class Way { left, right };

  bool touched(const Touch& touch);
  void touchable(bool on);
  void drag(float by);
  void release(const Touch& touch);
  // Moves two neighbours one place on; afterwards the ring has turned, or all is as it was.
  void slide(Way way, const std::shared_ptr<HeroTake>& first,
             const std::shared_ptr<HeroTake>& second, bool turns);
  void switchTo(Way way, float distance);
  void rotate(Way way);
  void hideLabels();
  void settle();

  // The front hero first; the second waits on the left, the last one on the right.
  std::deque<std::shared_ptr<HeroTake>> ring_;
  std::optional<float> startTouch_;
  std::function<void(const StaticHeroRecord&)> clicked_;
  Timer advance_;
};

}  // namespace client
