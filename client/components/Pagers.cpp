#include "client/components/Pagers.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include "client/core/PicturesAndTexts.h"
#include "engine/actions/Action.h"
#include "engine/input/Touch.h"

namespace client {
namespace {

constexpr double slideSeconds = 0.2;
constexpr float swipe = 50;  // points that turn a page

int pagesOf(int things, int perPage) { return (things + perPage - 1) / perPage; }

}  // namespace

// --- PageScrollView

PageScrollView::PageScrollView(const Look& look, Items items, Tap tap, Show show)
    : look_(look), tap_(std::move(tap)), show_(std::move(show)) {
  if (look_.pageSize.width <= 0) look_.pageSize = look_.size;
  setSize(look_.size);
  area_ = add<ScrollArea>(look_.size, ScrollArea::Axis::horizontal);
  area_->setFading(false);
  area_->onReleased([this](Vec2 way) {
    const float far = std::abs(way.x);
    const int turned = far <= swipe ? 0 : static_cast<int>(std::ceil(far / look_.pageSize.width));
    turn(way.x < 0 ? turned : -turned);
  });
  area_->whenTapped([this](const Touch& touch) {
    const auto tapped = std::ranges::find_if(
        items_, [&](const auto& item) { return isClickSpriteToScreen(*item, touch.start); });
    if (tapped == items_.end() || !tap_) return;
    Node& item = **tapped;
    const Size place = item.size();
    tap_(item, item.parent()->fromScreen(touch.start) - item.position() +
                   Vec2{place.width / 2, place.height / 2});
  });
  leftButton = makeArrow(look_.leftButton, 1);
  rightButton = makeArrow(look_.rightButton, -1);
  addChildToContentLayerByList(std::move(items), 1);
  turn(look_.page - 1);
}

std::shared_ptr<MenuItemSprite> PageScrollView::makeArrow(const std::optional<Arrow>& arrow,
                                                          int pages) {
  if (!arrow) return nullptr;
  auto button = createMenuItem({arrow->n, arrow->p, arrow->n}, arrow->position,
                               [this, pages] { turn(pages); });
  button->item->setEnabled(false);
  addChild(button);
  return button;
}

int PageScrollView::maxPage() const {
  const int pages = pagesOf(static_cast<int>(items_.size()), look_.l * look_.c);
  const int atOnce = static_cast<int>(look_.size.width / look_.pageSize.width);
  return std::max(1, atOnce > 1 ? pages - atOnce + 1 : pages);
}

void PageScrollView::addChildToContentLayerByList(Items items, int page) {
  area_->content().removeChildren();
  items_ = std::move(items);
  layOut();
  page_ = page;
  turn(0);
}

void PageScrollView::layOut() {
  const int perPage = look_.l * look_.c;
  int index = 0;
  for (const auto& item : items_) {
    const int onPage = index % perPage;
    const auto page = static_cast<float>(index / perPage);
    const auto column = static_cast<float>(onPage % look_.c);
    const auto line = static_cast<float>(look_.l - 1 - onPage / look_.c);  // from below
    const Size place = item->size();
    item->setPosition({page * look_.pageSize.width + look_.off.x + (column + 0.5F) * place.width +
                           column * look_.off.x,
                       (line + 0.5F) * place.height + line * look_.off.y});
    area_->content().addChild(item);
    if (show_) show_(*item, index + 1);
    ++index;
  }
  area_->setContentSize(
      {static_cast<float>(pagesOf(index, perPage)) * look_.pageSize.width, look_.pageSize.height});
}

void PageScrollView::turn(int pages) {
  page_ = std::clamp(page_ + pages, 1, maxPage());
  area_->slideTo({-static_cast<float>(page_ - 1) * look_.pageSize.width, 0}, slideSeconds);
}

// --- StripScrollView

StripScrollView::StripScrollView(const Look& look, Show show, Tap tap)
    : look_(look), show_(std::move(show)), tap_(std::move(tap)) {
  setSize(look.size);
  area_ = add<ScrollArea>(look.size, ScrollArea::Axis::horizontal);
  area_->setFading(false);
  area_->setDraggable(false);  // the strip has its own way of following
  area_->whenScrolled(
      [this] { build(static_cast<int>(-area_->offset().x / look_.pageSize.width) + 2 * look_.c); });
  setTouch({.swallows = false, .handle = [this](const Touch& touch) { return handle(touch); }});
}

void StripScrollView::initScrollView(int count, int pos) {
  area_->content().removeChildren();
  for (const auto& arrow : arrows_) arrow->remove();
  cells_.clear();
  arrows_.clear();
  frame_.reset();
  turns_ = false;
  count_ = count;
  build(pos + 2 * look_.c - 1);
  if (pos >= 1 && pos <= count) choose(*cells_[static_cast<std::size_t>(pos) - 1]);
  if (look_.leftButtonInfo && look_.rightButtonInfo)
    createScrollViewButton(*look_.leftButtonInfo, *look_.rightButtonInfo);
  const int first = std::clamp(pos, 1, std::max(1, count - look_.c + 1));  // the window stays full
  target_ = -static_cast<float>(first - 1) * look_.pageSize.width;
  area_->setOffset({target_, 0});
}

void StripScrollView::createScrollViewButton(const Arrow& left, const Arrow& right) {
  for (const auto& [arrow, pages] : {std::pair(&left, -1), std::pair(&right, 1)}) {
    const auto button =
        createButton({arrow->n, "", arrow->d}, arrow->pic, {}, [this, by = pages] { turn(by); });
    button->setPosition(arrow->position - position());
    addChild(button);
    arrows_.push_back(button);
  }
}

void StripScrollView::build(int upTo) {
  while (static_cast<int>(cells_.size()) < std::min(upTo, count_)) {
    const auto cell = area_->content().add<Node>();
    cell->setSize(look_.pageSize);
    cell->setPosition({look_.pageSize.width * static_cast<float>(cells_.size()), 0});
    cells_.push_back(cell);
    show_(*cell, static_cast<int>(cells_.size()));
  }
}

void StripScrollView::slideTo(float target) {
  // The last page may show empty places.
  const int pages = std::max(1, pagesOf(count_, look_.c));
  const float last = -static_cast<float>((pages - 1) * look_.c) * look_.pageSize.width;
  target_ = std::clamp(target, last, 0.F);
  build(getShowPos() + 2 * look_.c - 1);
  area_->slideTo({target_, 0}, slideSeconds);
}

void StripScrollView::turn(int pages) {
  if (turns_) return;
  turns_ = true;
  slideTo(target_ - static_cast<float>(pages * look_.c) * look_.pageSize.width);
  run(sequence({delay(slideSeconds), call([this] { turns_ = false; })}));
}

bool StripScrollView::handle(const Touch& touch) {
  constexpr float still = 3, moves = 10, drags = 20;  // of half the finger's way
  const float half = (touch.at.x - touch.start.x) / 2;
  const float width = look_.pageSize.width;
  if (touch.phase == TouchPhase::began) return true;
  if (touch.phase == TouchPhase::moved) {
    const bool inside = Rect{0, 0, size().width, size().height}.contains(fromScreen(touch.at));
    if (inside && std::abs(half) >= moves) area_->setOffset({target_ + half, 0});
    return true;
  }
  if (std::abs(half) > drags) {
    slideTo(target_ + (half > 0 ? std::ceil(half / width) : std::floor(half / width)) * width);
    return true;
  }
  area_->slideTo({target_, 0}, slideSeconds);
  if (std::abs(half) < still && touch.phase != TouchPhase::lost && !touch.heldByButton)
    tapAt(area_->content().fromScreen(touch.at));
  return true;
}

void StripScrollView::tapAt(Vec2 inContent) {
  const int index = static_cast<int>(std::floor(inContent.x / look_.pageSize.width));
  if (index < 0 || index >= static_cast<int>(cells_.size()) || inContent.y >= look_.pageSize.height)
    return;
  const auto cell = cells_[static_cast<std::size_t>(index)];
  choose(*cell);
  if (tap_) tap_(*cell, index + 1);
}

void StripScrollView::choose(Node& cell) {
  if (!look_.clickFrame) return;
  if (frame_) frame_->remove();
  frame_ = cell.add<Sprite>("UICommon/chose_frame.png");
  frame_->setScale(look_.frameScale);
  frame_->setPosition({look_.pageSize.width / 2, look_.pageSize.height / 2});
}

}  // namespace client
