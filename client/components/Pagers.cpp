#include "client/components/Pagers.h"

#include <algorithm>
#include <cmath>

#include "client/core/UIUtils.h"
#include "engine/input/Touch.h"

namespace client {
namespace {
constexpr double slideSeconds = 0.2;
}

PageScrollView::PageScrollView(const Look& look, std::vector<std::shared_ptr<Node>> items, Tap tap)
    : ScrollArea(look.window, Axis::horizontal), look_(look), items_(std::move(items)) {
  const int perPage = look.lines * look.columns;
  pages_ = std::max(1, (static_cast<int>(items_.size()) + perPage - 1) / perPage);
  const Size cell{look.window.width / static_cast<float>(look.columns),
                  look.window.height / static_cast<float>(look.lines)};
  for (std::size_t i = 0; i < items_.size(); ++i) {
    const int place = static_cast<int>(i) % perPage;
    const auto column =
        static_cast<float>(static_cast<int>(i) / perPage * look.columns + place % look.columns);
    const auto line = static_cast<float>(look.lines - 1 - place / look.columns);
    items_[i]->setPosition({(column + 0.5F) * cell.width, (line + 0.5F) * cell.height});
    content().addChild(items_[i]);
  }
  setContentSize({look.window.width * static_cast<float>(pages_), look.window.height});
  if (tap) {
    whenTapped([this, tap = std::move(tap)](const Touch& touch) {
      for (std::size_t i = 0; i < items_.size(); ++i)
        if (items_[i]->screenBounds().contains(touch.at)) return tap(i);
    });
  }
  whenReleased([this](Vec2 way) {
    const float far = std::abs(way.x);
    const int turned = far <= 50 ? 0 : static_cast<int>(std::ceil(far / look_.window.width));
    show(page_ + (way.x < 0 ? turned : -turned));
  });
  show(look.page);
}

void PageScrollView::show(int page) {
  page_ = std::clamp(page, 1, pages_);
  slideTo({-static_cast<float>(page_ - 1) * look_.window.width, 0}, slideSeconds);
}

StripScrollView::StripScrollView(const Look& look, int count, Show show, Tap tap, int first)
    : look_(look), count_(count), show_(std::move(show)), tap_(std::move(tap)) {
  setSize(look.window);
  area_ = add<ScrollArea>(look.window, ScrollArea::Axis::horizontal);
  area_->setContentSize(
      {look.cell.width * static_cast<float>(std::max(count, look.perPage)), look.cell.height});
  area_->whenScrolled([this] {
    build(static_cast<int>(-area_->offset().x / look_.cell.width) + 2 * look_.perPage);
  });
  area_->whenReleased([this](Vec2) { settle(); });
  area_->whenTapped([this](const Touch& touch) {
    const float x = area_->content().fromScreen(touch.at).x;
    const int index = static_cast<int>(x / look_.cell.width) + 1;
    if (index < 1 || index > count_) return;
    choose(index);
    if (tap_) tap_(index);
  });
  const Vec2 start{-look.cell.width * static_cast<float>(first - 1), 0};
  area_->setOffset({std::max(start.x, area_->smallestOffset().x), 0});
  build(first + 2 * look.perPage);
  if (count > 0) choose(first);
}

void StripScrollView::build(int upTo) {
  while (static_cast<int>(cells_.size()) < std::min(upTo, count_)) {
    const auto cell = area_->content().add<Node>();
    cell->setSize(look_.cell);
    cell->setPosition({look_.cell.width * static_cast<float>(cells_.size()), 0});
    cells_.push_back(cell);
    show_(*cell, static_cast<int>(cells_.size()));
  }
}

void StripScrollView::settle() {
  const float cells = std::round(area_->offset().x / look_.cell.width);
  area_->slideTo({std::clamp(cells * look_.cell.width, area_->smallestOffset().x, 0.F), 0},
                 slideSeconds);
}

void StripScrollView::turn(int pages) {
  const float by = look_.cell.width * static_cast<float>(look_.perPage * pages);
  const float from = std::round(area_->offset().x / look_.cell.width) * look_.cell.width;
  area_->slideTo({std::clamp(from - by, area_->smallestOffset().x, 0.F), 0}, slideSeconds);
}

void StripScrollView::choose(int index) {
  if (look_.frameScale <= 0) return;
  if (frame_) frame_->remove();
  build(index);
  frame_ = std::make_shared<Sprite>("UICommon/chose_frame.png");
  frame_->setScale(look_.frameScale);
  frame_->setPosition({look_.cell.width / 2, look_.cell.height / 2});
  cells_.at(static_cast<std::size_t>(index) - 1)->addChild(frame_, 5);
}

}  // namespace client
