#pragma once

#include <memory>

#include "client/core/Engine.h"
#include "client/store/Heroes.h"
#include "engine/scene/Sprite.h"

namespace client {

// One of ten heroes who come together: a dark figure in a frame, until it is told to show who it
// is. There are tall cards and low ones.
class RecruitCard : public Node {
 public:
  enum class Row { upper, lower };
  // Beside the hero and his stars.
  static constexpr const char* pictures[] = {"UIRecuit/UIRecuit_get/recuit_up.png",
                                             "UIRecuit/UIRecuit_get/brushes_up.png",
                                             "UIRecuit/UIRecuit_get/rim_up.png",
                                             "UIRecuit/UIRecuit_get/recuit_down.png",
                                             "UIRecuit/UIRecuit_get/brushes_down.png",
                                             "UIRecuit/UIRecuit_get/mask_down.png",
                                             "UIRecuit/UIRecuit_get/rim_down.png",
                                             "UIRecuit/UIRecuit_get/line.png",
                                             "UIRecuit/txt_canupstar.png"};
  RecruitCard(const HeroRecord& hero, Row row);

  Size size() const override;
  void enter(double after);  // from its row's side of the screen
  void showColours();        // and the name
  void showStars();
  void lightStars();  // one after the other
  void markCanUpStar(double after);

 private:
  void addPicture(const HeroRecord& hero);
  void addName(const HeroRecord& hero);
  Rect ownBounds() const override;

  Row row_;
  Color colour_;
  std::shared_ptr<Sprite> ink_, picture_;  // the ink behind him takes on his colour
  std::shared_ptr<Node> name_, stars_;
};

}  // namespace client
