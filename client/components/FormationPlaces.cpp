#include "client/components/FormationPlaces.h"

#include <fmt/format.h>

#include <algorithm>
#include <utility>

#include "client/components/GameButton.h"
#include "client/components/ScrollGridView.h"
#include "client/motion/Enliven.h"
#include "engine/input/Touch.h"

namespace client {
namespace {

constexpr std::array<Vec2, FormationPlaces::count> places{
    {{280, 290}, {280, 188}, {280, 86}, {128, 290}, {128, 188}, {128, 86}}};
constexpr Size stand{110, 50};
constexpr int lightEffect = 18, liftedZ = 20;

}  // namespace

Vec2 FormationPlaces::placeOf(int place) { return places.at(static_cast<std::size_t>(place) - 1); }

FormationPlaces::FormationPlaces() {
  for (int place = 1; place <= count; ++place)
    put<Sprite>(placeOf(place), 0, "UIHero/embattle/hero_btn_bg.png")
        ->setName(fmt::format("place {}", place));
  light_ = put<Node>({0, 0}, 1);
  enliven(*light_, lightEffect, {}, 0);
  light_->setVisible(false);
  marks_ = put<Node>({0, 0}, 1);
  setTouch({.inside = [this](Vec2 at) { return figureAt(at) != 0 || standAt(at) != 0; },
            .handle = [this](const Touch& touch) { return handle(touch); }});
}

void FormationPlaces::fill(const std::vector<Standing>& heroes, bool moreMayCome) {
  std::array<Figure, count + 1> before = std::exchange(figures_, {});
  lifted_ = 0;
  marks_->removeChildren();
  for (const Standing& one : heroes) {
    if (one.place < 1 || one.place > count) continue;  // the server knows places that we don't
    Figure& figure = figures_.at(static_cast<std::size_t>(one.place));
    // Where two are to stand, the later one counts and the other stands behind him.
    if (const auto other = std::exchange(figure, {}).icon) marks_->addChild(other);
    // Who stood here before need not be drawn again.
    for (Figure& known : before)
      if (known.icon && known.hero == one.hero && known.icon->data() == one.row)
        figure = std::exchange(known, {});
    if (!figure.icon) {
      figure = {one.hero, std::make_shared<EmbattleIcon>(*one.row, one.place)};
      addChild(figure.icon, one.place + 1);
    }
    figure.icon->setHeroPos(one.place);
    figure.icon->setZ(one.place + 1);
    figure.icon->setPosition(placeOf(one.place));
  }
  for (Figure& gone : before)
    if (gone.icon) gone.icon->remove();
  for (int place = 1; moreMayCome && place <= count; ++place)
    if (!figures_[static_cast<std::size_t>(place)].icon)
      marks_->put<Sprite>(placeOf(place) + Vec2{0, 8}, 0, "UIHero/embattle/add_img.png");
}

void FormationPlaces::choose(int place) {
  light_->setVisible(place > 0);
  if (place > 0) light_->setPosition(placeOf(place));
}

// The figures first, the front ones before those behind them.
int FormationPlaces::figureAt(Vec2 at) const {
  for (const int place : {3, 6, 2, 5, 1, 4}) {
    const Vec2 feet = placeOf(place);
    const bool hit = std::abs(at.x - feet.x) < 42 && at.y > feet.y - 20 && at.y < feet.y + 96;
    if (hit && figures_[static_cast<std::size_t>(place)].icon) return place;
  }
  return 0;
}
int FormationPlaces::standAt(Vec2 at) {
  for (int place = 1; place <= count; ++place) {
    const Vec2 way = at - placeOf(place);
    if (std::abs(way.x) < stand.width / 2 && std::abs(way.y) < stand.height) return place;
  }
  return 0;
}

bool FormationPlaces::handle(const Touch& touch) {
  const Vec2 at = fromScreen(touch.at);
  switch (touch.phase) {
    case TouchPhase::began: {
      const int figure = figureAt(at);
      if (!figure) {
        const int place = standAt(at);
        if (place && free_) free_(place);
        return place != 0;
      }
      if (moved_) {
        lifted_ = figure;
        lift(at);
      } else if (chosen_) {
        chosen_(figure);
      }
      return true;
    }
    case TouchPhase::moved:
      if (lifted_ && (dragged_ || touch.dragged)) drag(at);
      return true;
    case TouchPhase::lost: {
      const int place = lifted_;
      putBack();
      if (place && chosen_) chosen_(place);
      return true;
    }
    default:
      drop(at);
      return true;
  }
}

void FormationPlaces::lift(Vec2 at) {
  EmbattleIcon& icon = *figures_[static_cast<std::size_t>(lifted_)].icon;
  grip_ = icon.position() - at;
  grip_.y = std::max(grip_.y, -40.F);  // however he is held, he lands where the finger points
  icon.setZ(liftedZ);
  dragged_ = false;
}

void FormationPlaces::drag(Vec2 to) {
  if (!std::exchange(dragged_, true)) {
    light_->setVisible(false);
    if (dragBegins_) dragBegins_();
  }
  figures_[static_cast<std::size_t>(lifted_)].icon->setPosition(to + grip_);
}

void FormationPlaces::putBack() {
  if (const int place = std::exchange(lifted_, 0)) {
    EmbattleIcon& icon = *figures_[static_cast<std::size_t>(place)].icon;
    icon.setPosition(placeOf(place));
    icon.setZ(place + 1);
  }
}

void FormationPlaces::drop(Vec2 at) {
  const int from = lifted_;
  if (!from) return;
  const int to = dragged_ ? standAt(at + grip_ + Vec2{0, 10}) : from;
  putBack();
  if (to == 0 || to == from) {
    if (chosen_) chosen_(from);
  } else if (moved_) {
    moved_(from, to);
  }
}

void addLeaveButton(ScrollItem& cell, Vec2 at, std::function<void()> leave, const char* words) {
  const auto button =
      createButton({"UIButton/green_71_70_nor.png", "", ""}, words, {}, std::move(leave));
  button->setPosition(at);
  button->setName("leave_btn");
  button->setScroll(Button::Axis::vertical);
  cell.addChild(button, 2);
}

}  // namespace client
