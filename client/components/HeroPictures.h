#pragma once

#include "client/components/StrokeLabel.h"
#include "client/store/Heroes.h"
#include "engine/scene/Clip.h"
#include "engine/scene/Sprite.h"
#include "engine/skeleton/Skeleton.h"

// Heroes as pictures and as figures that move. All can be filled again.
namespace client {

// Of a hero's name in lists: as all qualities, with a green of its own.
Color nameColor(int quality);
// Bright names are read on a dark strip, deep ones on a pale one.
void tintForName(Node& strip, Color name);

// The upper body in a broad window, placed by its lower left corner. The screen that shows it looks
// for taps on `clickPic` itself.
class HeroBust : public Node {
 public:
  HeroBust() { setSize({520, 280}); }
  void init(int cardId);
  const std::shared_ptr<Node>& clickPic() const { return clickPic_; }

 private:
  std::shared_ptr<Node> clickPic_;
};

// The figure in a window as large as a card.
class HeroCard : public Node {
 public:
  explicit HeroCard(int cardId) { initUI(cardId); }
  void initUI(int cardId);
};

// The figure in a window of any size.
class HeroMakeIcon : public Node {
 public:
  explicit HeroMakeIcon(int cardId, Size window = {520, 345}) { init(cardId, window); }
  void init(int cardId, Size window = {520, 345});
};

// The head of a hero that the player holds, with level and career.
class HeroIcon : public Node {
 public:
  explicit HeroIcon(const HeroRecord& hero) { initUI(hero); }
  void initUI(const HeroRecord& hero);

  Size size() const override { return frame_->size(); }
  void hideColor() { frame_->setVisible(false); }
  void showName(float lowered = 0);
  const std::shared_ptr<StrokeLabel>& nameLabel() const { return name_; }  // once it shows

 protected:
  Rect ownBounds() const override { return {-52, -52, 104, 104}; }

 private:
  HeroRecord data_;
  std::shared_ptr<Sprite> frame_;
  std::shared_ptr<StrokeLabel> name_;
};

// A fighter as the screens and the fights know him: his model, standing on its feet. The server may
// name it too; a name that is none, or is not known here, is somebody else's.
class NpcBone : public engine::Skeleton {
 public:
  explicit NpcBone(int modelId);
  explicit NpcBone(const std::string& modelName);
  static std::string file(int modelId);
};

// A hero on his place of the formation, with his shadow and his name beside him.
class EmbattleIcon : public Node {
 public:
  EmbattleIcon(const StaticHeroRecord& hero, int pos) { initUI(hero, pos); }
  void initUI(const StaticHeroRecord& hero, int pos);
  void clear();

  const StaticHeroRecord* data() const { return data_; }
  // Names stand right of the first three places and left of the others.
  void setHeroPos(int pos);
  void select() { selected_ = true; }
  void unSelect();  // ends what runs on the figure too
  bool isSelected() const { return selected_; }
  NpcBone& figure() { return *figure_; }

 protected:
  Rect ownBounds() const override { return {-45, -10, 90, 130}; }

 private:
  const StaticHeroRecord* data_ = nullptr;
  std::shared_ptr<NpcBone> figure_;
  std::shared_ptr<Node> name_;
  bool selected_ = false;
};

}  // namespace client
