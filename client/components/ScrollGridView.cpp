#include "client/components/ScrollGridView.h"

#include <fmt/format.h>

#include <algorithm>
#include <cmath>
#include <stdexcept>

#include "client/components/Texts.h"
#include "client/components/UIPanel.h"
#include "engine/base/Guard.h"
#include "engine/input/Touch.h"

namespace client {
namespace {
constexpr float pressedScale = 0.9F;
constexpr float shortestThumb = 0.3F;  // of its picture
constexpr int freePlaceOpacity = 48;
}  // namespace

CellElement ParseImg(const SpriteRow& row) {
  CellElement made;
  if (row.btn) {
    SpriteRow plain = row;
    plain.btn->scale.reset();
    plain.hidden = false;
    made.button = UIPanel::makeButton(plain);
  }
  if (!row.pic.empty()) {
    made.picture = UIPanel::makePicture(row);
    made.picture->setPosition(made.picture->position() - row.picOffset);
  }
  if (made.button && !row.plainButton) addPressEffect(*made.button->item, {.text = made.picture});
  return made;
}

std::shared_ptr<Node> ParseTxt(const TextRow& row) {
  TextRow plain = row;
  plain.valign.reset();
  return UIPanel::makeText(plain);
}

// --- ScrollItem

ScrollItem::ScrollItem(const PanelData& layout, int at) : index(at), layout_(layout.name) {
  const ListBlock& list = *layout.list;
  setName(fmt::format("cell {}", at));
  setSize({list.item_w, list.item_h});
  setAnchor({0.5F, 0.5F});
  // Item rows are laid out as if the cell stood in the window's lower left corner.
  const Vec2 corner{list.x, list.y};
  const auto place = [&](const std::shared_ptr<Node>& node, const std::string& name, int z) {
    node->setPosition(node->position() - corner);
    node->setName(name);
    addChild(node, z);
  };
  for (const SpriteRow& row : layout.sprites) {
    if (!row.item) continue;
    const auto [picture, button] = ParseImg(row);
    if (button) {
      button->item->setScroll(list.vertical ? Button::Axis::vertical : Button::Axis::horizontal);
      place(button, row.name + "_btn", 0);
    }
    if (picture) place(picture, row.name, row.zorder.value_or(0));
  }
  for (const TextRow& row : layout.texts) {
    if (row.item) place(ParseTxt(row), row.name, row.zorder.value_or(0));
  }
}

Node& ScrollItem::node(const std::string& name) const {
  const auto found = child(name);
  if (!found) throw std::runtime_error(fmt::format("the cells of {} have no {}", layout_, name));
  return *found;
}

Sprite& ScrollItem::sprite(const std::string& name) const {
  return dynamic_cast<Sprite&>(node(name));
}
GameButton& ScrollItem::button(const std::string& name) const {
  return *dynamic_cast<MenuItemSprite&>(node(name)).item;
}

void ScrollItem::text(const std::string& name, std::string_view text) { setText(node(name), text); }
void ScrollItem::textColor(const std::string& name, Color color) {
  setTextColor(node(name), color);
}

// --- ScrollGridView

ScrollGridView::ScrollGridView(const PanelData& layout) : layout_(layout), block_(*layout.list) {
  area_ =
      add<ScrollArea>(Size{block_.view_w, block_.view_h},
                      block_.vertical ? ScrollArea::Axis::vertical : ScrollArea::Axis::horizontal);
  area_->setPosition({block_.x, block_.y});
  area_->whenScrolled([this] {
    while (nearEnd()) buildMore();  // it may have jumped far
    if (!atEnd()) {
      asked_ = false;
    } else if (!asked_) {
      ask();
      while (nearEnd()) buildMore();
    }
    placeThumb();
  });
  setTouch({.swallows = false,
            .inside =
                [this](Vec2 at) {
                  return Rect{block_.x, block_.y, block_.view_w, block_.view_h}.contains(at);
                },
            .handle = [this](const Touch& touch) { return handle(touch); }});
}

void ScrollGridView::fill(int count, Show show, Tap tap) {
  rows_.reset();
  start(count, std::move(show), std::move(tap));
}

void ScrollGridView::start(int count, Show show, Tap tap) {
  const float way =
      block_.vertical ? area_->offset().y - area_->smallestOffset().y : -area_->offset().x;
  show_ = std::move(show);
  tap_ = std::move(tap);
  focused_.reset();
  focusPicture_.reset();
  area_->content().removeChildren();
  cells_.clear();
  count_ = std::max(0, count);
  fresh_ = true;
  area_->setDraggable(true);
  area_->setContentSize({});
  area_->setOffsetSilently({});
  buildMore();
  goBackTo(way);
  showBar();
  if (const auto then = std::exchange(filled_, nullptr)) then();
}

void ScrollGridView::showUpTo(int index) {
  const float cell = block_.vertical ? block_.item_h : block_.item_w,
              window = block_.vertical ? block_.view_h : block_.view_w;
  goBackTo(cell * (static_cast<float>(lines(index)) - std::floor(window / cell)));
  placeThumb();
}

void ScrollGridView::goBackTo(float way) {
  way = std::max(0.F, way);
  const auto missing = [&] {
    const Size built = area_->contentSize();
    return block_.vertical ? built.height < way + block_.view_h : built.width < way + block_.view_w;
  };
  while (missing() && static_cast<int>(cells_.size()) < count_) buildMore();
  const Vec2 low = area_->smallestOffset(), high = area_->largestOffset();
  area_->setOffsetSilently(block_.vertical ? Vec2{0, std::min(low.y + way, high.y)}
                                           : Vec2{std::max(-way, low.x), low.y});
}

void ScrollGridView::grow(int count) {
  count_ = std::max(count_, count);
  if (!asks_ && nearEnd()) buildMore();
  showBar();
}

void ScrollGridView::buildMore() {
  const float along =
      block_.vertical ? block_.view_h / block_.item_h : block_.view_w / block_.item_w;
  const int built = static_cast<int>(cells_.size());
  const int batch = block_.lineCount * static_cast<int>(std::ceil(along)) + block_.outViewAddNum;
  const int enough = built + std::max(1, batch);
  if (enough >= count_) ask();
  const int end = std::min(count_, enough);
  if (end == built && !fresh_) return;
  for (int i = built; i < end; ++i) {
    auto cell = std::make_shared<ScrollItem>(layout_, i + 1);
    if (show_) engine::guarded("list cell", show_, *cell);
    area_->content().addChild(cell);
    cells_.push_back(std::move(cell));
  }
  layOut();
}

void ScrollGridView::ask() {
  if (!dataGet_ || asks_) return;
  asks_ = asked_ = true;
  engine::guarded("more data", dataGet_, static_cast<int>(cells_.size()));
  asks_ = false;
}

void ScrollGridView::layOut() {
  const int perLine = block_.lineCount, built = lines(static_cast<int>(cells_.size()));
  const float w = block_.item_w, h = block_.item_h;
  const Size before = area_->contentSize();
  const Vec2 offset = area_->offset();
  const Size size = block_.vertical
                        ? Size{static_cast<float>(perLine) * w, static_cast<float>(built) * h}
                        : Size{static_cast<float>(built) * w, static_cast<float>(perLine) * h};
  for (std::size_t i = 0; i < cells_.size(); ++i)
    cells_[i]->setPlace(cornerOf(static_cast<int>(i), size.height) + Vec2{w / 2, h / 2});
  showFreePlaces(size.height);
  area_->setContentSize(size);
  if (!block_.vertical) {
    // A list that grows while it glides goes on gliding.
    area_->content().setPosition({fresh_ ? 0 : offset.x, block_.view_h - size.height});
  } else if (fresh_) {
    area_->content().setPosition({0, block_.view_h - size.height});
  } else {
    // The content grows at its lower end; what is on the screen stays.
    area_->content().setPosition({0, offset.y - (size.height - before.height)});
  }
  fresh_ = false;
}

// The lower left corner of a cell in a content of that height.
Vec2 ScrollGridView::cornerOf(int index, float height) const {
  const auto line = static_cast<float>(index / block_.lineCount),
             place = static_cast<float>(index % block_.lineCount);
  const Vec2 cell = block_.vertical ? Vec2{place, line} : Vec2{line, place};
  return {block_.item_w * cell.x, height - block_.item_h * (cell.y + 1)};
}

// A single row of things is shown by itself, and an empty list has a picture of its own.
void ScrollGridView::showFreePlaces(float height) {
  for (const auto& place : freePlaces_) place->remove();
  freePlaces_.clear();
  const int built = static_cast<int>(cells_.size());
  const bool shelf = block_.vertical || block_.lineCount > 1;
  const auto ground = std::ranges::find(layout_.sprites, block_.item_bg, &SpriteRow::name);
  if (!shelf || built == 0 || built < count_ || ground == layout_.sprites.end()) return;
  const float along =
      block_.vertical ? block_.view_h / block_.item_h : block_.view_w / block_.item_w;
  constexpr float hardlyCut = 0.25F;
  const int places =
      std::max(static_cast<int>(std::floor(along + hardlyCut)), lines(built)) * block_.lineCount;
  for (int i = built; i < places; ++i) {
    const auto place = UIPanel::makePicture(*ground);
    place->setPosition(place->position() - Vec2{block_.x, block_.y} + cornerOf(i, height));
    place->setOpacity(freePlaceOpacity);
    area_->content().addChild(place, -2);
    freePlaces_.push_back(place);
  }
}

bool ScrollGridView::nearEnd() const {
  if (static_cast<int>(cells_.size()) >= count_) return false;
  const auto spare = static_cast<float>(block_.outViewMinNum);
  return block_.vertical ? -area_->offset().y <= spare * block_.item_h
                         : area_->contentSize().width + area_->offset().x - block_.view_w <=
                               spare * block_.item_w;
}

bool ScrollGridView::atEnd() const {
  constexpr float near = 1;
  return static_cast<int>(cells_.size()) >= count_ &&
         (block_.vertical ? -area_->offset().y <= near
                          : area_->offset().x <= area_->smallestOffset().x + near);
}

ScrollItem* ScrollGridView::cellAt(Vec2 inContent) const {
  const auto column = static_cast<int>(std::floor(inContent.x / block_.item_w));
  const auto row =
      static_cast<int>(std::floor((area_->contentSize().height - inContent.y) / block_.item_h));
  const int place = block_.vertical ? column : row, line = block_.vertical ? row : column;
  if (place < 0 || place >= block_.lineCount || line < 0) return nullptr;
  const std::size_t at = static_cast<std::size_t>(line) * block_.lineCount + place;
  return at < cells_.size() ? cells_[at].get() : nullptr;
}

ScrollItem* ScrollGridView::cellOn(Vec2 onScreen) const {
  const Vec2 inWindow = area_->fromScreen(onScreen);
  const bool seen = isInRange(inWindow, 0, 0, block_.view_w, block_.view_h);
  return seen ? cellAt(inWindow - area_->offset()) : nullptr;
}

void ScrollGridView::focus(ScrollItem* cell) {
  if (const auto old = focused_.lock()) {
    if (!block_.noFocus) old->setScale(1);
    if (focusPicture_) {
      focusPicture_->setVisible(false);
      old->node(block_.item_bg).setVisible(true);
    }
    cellFocused(*old, false);
  }
  focused_.reset();
  if (!cell) return;
  focused_ = std::static_pointer_cast<ScrollItem>(cell->shared_from_this());
  showFocusPicture(*cell);
  if (!block_.noFocus) cell->setScale(pressedScale);
  cellFocused(*cell, true);
}

void ScrollGridView::showFocusPicture(ScrollItem& cell) {
  if (block_.item_bg.empty() || block_.item_focus_pic.empty()) return;
  if (!focusPicture_) {
    focusPicture_ = createSprite(block_.item_focus_pic);
    area_->content().addChild(focusPicture_, -1);
  }
  Node& ground = cell.node(block_.item_bg);
  focusPicture_->setPosition(cell.toParent()(ground.position()));
  focusPicture_->setVisible(true);
  ground.setVisible(false);
}

// The bar lies beside the window, along which it runs.
void ScrollGridView::showBar() {
  const float window = block_.vertical ? block_.view_h : block_.view_w;
  const float all =
      static_cast<float>(lines(count_)) * (block_.vertical ? block_.item_h : block_.item_w);
  const bool needed = block_.bar && all > window;
  if (needed && !track_) {
    const std::string kind = block_.vertical ? "UICommon/v_sroll_" : "UICommon/sroll_";
    track_ = add<Sprite>(kind + "bg.png");
    thumb_ = add<Sprite>(kind + "button.png");
    const Vec2 offset{block_.bar->x_offset, block_.bar->y_offset};
    if (block_.vertical) {
      track_->setScale({1, window / track_->size().height});
      track_->setPosition(Vec2{block_.x + block_.view_w, block_.y + window / 2} + offset);
    } else {
      track_->setScale({window / track_->size().width, 1});
      track_->setPosition(Vec2{block_.x + window / 2, block_.y} + offset);
    }
  }
  if (!track_) return;
  track_->setVisible(needed);
  thumb_->setVisible(needed);
  placeThumb();
}

void ScrollGridView::placeThumb() {
  if (!thumb_ || !thumb_->visible()) return;
  const Vec2 offset = area_->offset();
  if (block_.vertical) {
    const float all = static_cast<float>(lines(count_)) * block_.item_h;
    const float share = std::max(shortestThumb, block_.view_h / all);
    const float length = share * thumb_->size().height, way = block_.view_h - length;
    const float scrolled = offset.y - (block_.view_h - area_->contentSize().height);
    const float moved = std::clamp(way * scrolled / (all - block_.view_h), 0.F, way);
    thumb_->setScale({1, share});
    thumb_->setPosition({block_.x + block_.view_w + block_.bar->x_offset,
                         block_.y + block_.view_h - length / 2 - moved});
  } else {
    const float all = static_cast<float>(lines(count_)) * block_.item_w;
    const float length = thumb_->size().width;
    thumb_->setPosition(
        {(block_.view_w - length) * -offset.x / (all - block_.view_w) + block_.x + length / 2,
         block_.y + block_.bar->y_offset});
  }
}

bool ScrollGridView::handle(const Touch& touch) {
  const Vec2 inWindow = area_->fromScreen(touch.at);
  if (!isInRange(inWindow, 0, 0, block_.view_w, block_.view_h)) {
    focus(nullptr);
    return true;
  }
  const Vec2 inContent = inWindow - area_->offset();
  switch (touch.phase) {
    case TouchPhase::began:
      // A button in front takes the touch for itself.
      if (!touch.heldByButton && !area_->stoppedGlide()) focus(cellAt(inContent));
      return true;
    case TouchPhase::moved:
      if (touch.dragged) focus(nullptr);
      return true;
    case TouchPhase::ended:
    case TouchPhase::cancelled: {  // a finger that the system took away meant the cell all the same
      const auto cell = focused_.lock();
      focus(nullptr);
      if (!cell || touch.heldByButton) return true;
      cellTapped(*cell);
      if (!tap_) return true;
      const auto tap = tap_;  // it may fill the list anew
      tap(*cell, inContent - cell->position() + Vec2{block_.item_w / 2, block_.item_h / 2});
      return true;
    }
    default:
      focus(nullptr);
      return true;
  }
}

}  // namespace client
