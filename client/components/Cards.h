#pragma once

#include <memory>
#include <string_view>

#include "client/components/Stars.h"
#include "client/components/StrokeLabel.h"
#include "client/components/VerticalText.h"
#include "client/store/Items.h"
#include "engine/scene/Clip.h"

// Heroes and things as upright cards in the colours of their quality. What a screen adds to a card
// goes when the card is filled anew.
namespace client {

// A hero's picture, cut to the outline of a card.
class CardNode : public Node {
 public:
  explicit CardNode(int cardId) { initUI(cardId); }
  void initUI(int cardId);
};

// The large card of one hero or one piece of equipment.
class GameCard : public Node {
 public:
  static constexpr Size frame{217, 280};

  // Without a thing: an empty card, until the screen knows whom it shows.
  GameCard() : GameCard(ItemView{}) {}
  explicit GameCard(const ItemView& item) { initUI(item); }
  void initUI(const ItemView& item);

  const ItemView& info() const { return info_; }
  const std::shared_ptr<Node>& pic() const { return pic_; }  // screens move and scale it

  // All of these are for heroes alone. The first two hold for all heroes that follow.
  void showHeroLevel();
  void showHeroCall();  // the career
  void showSpecialStar(Vec2 at = {0, -160});
  void showSpecialName();                     // above the card
  void showSpecialPower(std::int64_t sword);  // in the same place
  void showVerticalName(Vec2 at = {90, 60});

 protected:
  Rect ownBounds() const override;
  bool isHero() const { return info_.ref.type == ItemType::hero; }

  ItemView info_;
  std::shared_ptr<Node> pic_;
  std::shared_ptr<ClipRect> containerLayer_;  // a hero's picture is seen through it
  std::shared_ptr<StrokeLabel> level_;
  std::shared_ptr<Sprite> call_, callFrame_;

 private:
  void buildHero();
  void buildEquipment();
  std::shared_ptr<Sprite> addBar(Vec2 at);

  bool showsLevel_ = false, showsCall_ = false;
};

// A hero's card whose picture slides when another hero takes his place.
class GameActionCard : public GameCard {
 public:
  using GameCard::GameCard;
  void update(const ItemView& hero);

 private:
  void picRunAction(const ItemView& hero);
};

// The card that dialogs about one thing show at their head.
class GameSmallCard : public Node {
 public:
  GameSmallCard() : GameSmallCard(ItemView{}) {}
  explicit GameSmallCard(const ItemView& item) { initUI(item); }
  void initUI(const ItemView& item);

  // The frame's, however the card itself is scaled.
  Size size() const override { return frame_ ? frame_->size() : Size{}; }

  void setStar(int stars);
  void showUpStar();  // its own, in another style
  void setLevel(int level, Vec2 at = {-50, -115});
  void setName(std::string_view name);  // a bar below the card
  void showName();                      // of a piece; all others show theirs

 protected:
  Rect ownBounds() const override;

 private:
  ItemView info_;
  std::shared_ptr<Sprite> frame_;
  std::shared_ptr<HeroName> name_;
};

}  // namespace client
