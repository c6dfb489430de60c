#include "client/mall/RecruitCard.h"

#include <algorithm>

#include "client/components/Stars.h"
#include "client/components/VerticalText.h"
#include "client/core/PicturesAndTexts.h"
#include "client/motion/ActionTable.h"
#include "client/motion/Frame.h"
#include "client/tables/ResourcesManager.h"
#include "engine/actions/Action.h"
#include "engine/scene/Clip.h"

namespace client {
namespace {

// What differs between the two kinds of card. Places count from the card's middle.
struct Look {
  const char *ground, *ink, *rim;
  Size size;
  float fromAbove, settles;  // the way to its place: down or up, and a little back
  Vec2 picture;              // a hero's face lies well below the upper edge of his picture
  float scale;
  Vec2 name, stars;
  float starColumn;  // the longest
  Vec2 mark;
};
constexpr Look looks[] = {{.ground = "UIRecuit/UIRecuit_get/recuit_up.png",
                           .ink = "UIRecuit/UIRecuit_get/brushes_up.png",
                           .rim = "UIRecuit/UIRecuit_get/rim_up.png",
                           .size = {154, 260},
                           .fromAbove = -316,
                           .settles = 10,
                           .picture = {8, 28},
                           .scale = 0.78F,
                           .name = {-56, 106},
                           .stars = {-56, 20},
                           .starColumn = 130,
                           .mark = {2, 95}},
                          {.ground = "UIRecuit/UIRecuit_get/recuit_down.png",
                           .ink = "UIRecuit/UIRecuit_get/mask_down.png",
                           .rim = "UIRecuit/UIRecuit_get/rim_down.png",
                           .size = {154, 120},
                           .fromAbove = 380,
                           .settles = -10,
                           .picture = {-16, 20},
                           .scale = 0.6F,
                           .name = {56, 44},
                           .stars = {34, 40},
                           .starColumn = 96,
                           .mark = {2, 23}}};
const Look& lookOf(RecruitCard::Row row) { return looks[row == RecruitCard::Row::upper ? 0 : 1]; }

// That of his stars.
Color colourOf(const HeroRecord& hero) {
  if (hero.row().isSuper) return {224, 64, 40};
  return hero.heroStar() < 4 ? Color{150, 156, 172} : Color{236, 172, 56};
}

}  // namespace

RecruitCard::RecruitCard(const HeroRecord& hero, Row row) : row_(row), colour_(colourOf(hero)) {
  add<Sprite>(lookOf(row).ground);
  addPicture(hero);
  addName(hero);
}

Size RecruitCard::size() const { return lookOf(row_).size; }
Rect RecruitCard::ownBounds() const {
  return {-size().width / 2, -size().height / 2, size().width, size().height};
}

void RecruitCard::addPicture(const HeroRecord& hero) {
  const Look& look = lookOf(row_);
  const std::string picture = ResourcesManager::getHero(hero.row().cardId);
  ink_ = add<Sprite>(look.ink);
  ink_->setColor({42, 23, 20});
  ink_->setOpacity(130);
  if (row_ == Row::upper) {
    constexpr float rim = 4;
    const Size window{look.size.width - 2 * rim, look.size.height - 2 * rim};
    picture_ =
        add<ClipRect>(Rect{-window.width / 2, -window.height / 2, window.width, window.height})
            ->add<Sprite>(picture);
  } else {  // he is seen where the ink is
    picture_ = add<ClipPicture>(look.ink)->add<Sprite>(picture);
    add<Sprite>("UIRecuit/UIRecuit_get/brushes_down.png");
  }
  add<Sprite>(look.rim);
  picture_->setPosition(look.picture);
  picture_->setScale(look.scale);
  picture_->setColor({0, 0, 0});
}

void RecruitCard::addName(const HeroRecord& hero) {
  const Look& look = lookOf(row_);
  name_ = put<Node>(look.name, 3);
  name_->add<VerticalText>()->setString(hero.row().heroName, 18, Color{255, 250, 190});
  if (row_ == Row::lower) {
    const auto line =
        name_->put<Sprite>(Vec2{20, 0} - look.name, 0, "UIRecuit/UIRecuit_get/line.png");
    line->setRotation(90);
    line->setScale({0.72F, 0.6F});
  }
  name_->setVisible(false);
  stars_ = put<Node>(look.stars, 3);
  stars_->setVisible(false);
  const int count = hero.heroStar();
  const float pitch = std::min(20.F, look.starColumn / static_cast<float>(std::max(1, count)));
  for (int i = 0; i < count; ++i) {
    const auto star = stars_->put<Sprite>({0, -pitch * static_cast<float>(i)}, 0,
                                          starPicture(StarKind::row, count, hero.row().isSuper));
    star->setScale(20 / star->size().width);
  }
}

void RecruitCard::enter(double after) {
  const Look& look = lookOf(row_);
  setPosition(position() - Vec2{0, look.fromAbove + look.settles});
  run(sequence(
      {delay(after), motion("UI_RecruitTen_Action",
                            {.values = {{"first", look.fromAbove}, {"second", look.settles}}})}));
}

void RecruitCard::showColours() {
  picture_->run(tintTo(5 * frame, white));
  ink_->run(tintTo(5 * frame, colour_));
  run(sequence({delay(5 * frame), call([this] { name_->setVisible(true); })}));
}

void RecruitCard::showStars() { stars_->setVisible(true); }

void RecruitCard::lightStars() {
  showStars();
  double after = 0;
  for (const auto& star : stars_->children()) {
    star->setOpacity(0);
    star->run(sequence({delay(after), motion("UI_RecruitTen_star_Action")}));
    after += 10 * frame;
  }
}

void RecruitCard::markCanUpStar(double after) {
  const auto mark = put<Sprite>(lookOf(row_).mark, 4, "UIRecuit/txt_canupstar.png");
  mark->setOpacity(0);
  mark->run(sequence({delay(after), forever(sequence({fadeIn(20 * frame), fadeOut(20 * frame),
                                                      delay(10 * frame)}))}));
}

}  // namespace client
