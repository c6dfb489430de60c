#pragma once

#include <memory>
#include <string_view>

#include "client/components/Stars.h"
#include "client/components/StrokeLabel.h"
#include "client/store/Heroes.h"
#include "client/store/Items.h"

// Heroes and things as upright cards in the colours of their quality.
namespace client {

// A hero's picture, cut to the outline of a card.
class CardNode : public Node {
 public:
  explicit CardNode(int cardId);
};

// The large card of one hero or one piece of equipment, 217 x 280. What a screen adds to it goes
// when the card is filled anew.
class GameCard : public Node {
 public:
  static constexpr Size frame{217, 280};

  GameCard() = default;
  explicit GameCard(const ItemView& item) { update(item); }
  void update(const ItemView& item);

  const std::shared_ptr<Node>& pic() const { return pic_; }
  void showHeroLevel();
  void showHeroCall();  // the career
  void showSpecialStar(Vec2 at = {0, -160});
  void showSpecialName();                     // above the card
  void showSpecialPower(std::int64_t sword);  // in the same place
  void showVerticalName(Vec2 at = {90, 60});

 protected:
  Rect ownBounds() const override { return {-108.5F, -140, frame.width, frame.height}; }

 private:
  std::shared_ptr<Sprite> bar(Vec2 at);

  ItemView item_;
  std::shared_ptr<Node> pic_;
};

// A hero's card whose picture slides out when another hero takes his place.
class GameActionCard : public GameCard {
 public:
  explicit GameActionCard(const ItemView& hero);
  void slideTo(const ItemView& hero);

 private:
  ItemView shown_;
  std::shared_ptr<Node> window_;
  std::shared_ptr<StrokeLabel> level_;
  std::shared_ptr<Sprite> career_;
};

// What a hero can do, on a small plate; it can be filled again.
class HeroPropertyLabel : public Node {
 public:
  void initUI(const HeroRecord& hero);
};
// Name and stars, on the same plate.
class HeroStarName : public Node {
 public:
  void initUI(const StaticHeroRecord& hero);
};

// The card that dialogs about one thing show at their head.
class GameSmallCard : public Node {
 public:
  GameSmallCard() = default;
  explicit GameSmallCard(const ItemView& item) { update(item); }
  void update(const ItemView& item);

  void setStar(int stars);
  void setLevel(int level, Vec2 at = {-50, -115});
  void setName(std::string_view name);  // a bar below the card

 protected:
  Rect ownBounds() const override { return {-108.5F, -140, 217, 280}; }
};

}  // namespace client
