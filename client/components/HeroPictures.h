#pragma once

#include "client/components/Stars.h"
#include "client/store/Heroes.h"
#include "engine/scene/Clip.h"
#include "engine/scene/Sprite.h"
#include "engine/skeleton/Skeleton.h"

// Heroes as pictures and as figures that move.
namespace client {

// A part of a hero's full picture, seen through a window around the node.
class HeroWindow : public Node {
 public:
  // How far the picture's middle lies above the window's.
  HeroWindow(int cardId, Size window, float raised, float scale = 1);
};

// The upper body, for broad labels.
class HeroBust : public HeroWindow {
 public:
  explicit HeroBust(int cardId) : HeroWindow(cardId, {520, 280}, -40, 0.8F) {}
};
// The whole figure, as tall as a card.
class HeroCard : public HeroWindow {
 public:
  explicit HeroCard(int cardId) : HeroWindow(cardId, {217, 280}, 60) {}
};

// The head of a hero that the player holds, with level and career.
class HeroIcon : public Node {
 public:
  explicit HeroIcon(const HeroRecord& hero);
  Size size() const override { return frame_->size(); }
  void showName();
  void hideColor() { frame_->setVisible(false); }

 protected:
  Rect ownBounds() const override { return {-50, -50, 100, 100}; }

 private:
  std::shared_ptr<Sprite> frame_;
  std::string name_;
  int color_;
};

// A fighter as the screens and the fights know him: his model, standing on its feet.
class NpcBone : public engine::Skeleton {
 public:
  explicit NpcBone(int modelId);
  static std::string file(int modelId);
};

// A hero on his place of the formation, with his shadow and his name beside him.
class EmbattleIcon : public Node {
 public:
  EmbattleIcon(const StaticHeroRecord& hero, int pos);
  // Names stand right of the first three places and left of the others.
  void setHeroPos(int pos);
  NpcBone& figure() { return *figure_; }

 protected:
  Rect ownBounds() const override { return {-45, -10, 90, 130}; }

 private:
  std::shared_ptr<NpcBone> figure_;
  std::shared_ptr<Node> name_;
};

}  // namespace client
