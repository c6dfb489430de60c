#include "client/components/ScrollGridView.h"

#include <fmt/format.h>

#include <algorithm>
#include <cmath>
#include <stdexcept>

#include "client/core/UIPanel.h"
#include "engine/base/Guard.h"
#include "engine/input/Touch.h"

namespace client {
namespace {
constexpr float tapSlack = 10;
constexpr float pressedScale = 0.9F;
}  // namespace

// --- ScrollItem

ScrollItem::ScrollItem(const PanelData& layout, int at) : index(at), layout_(layout.name) {
  const ListBlock& list = *layout.list;
  setSize({list.item_w, list.item_h});
  setAnchor({0.5F, 0.5F});
  // Item rows are laid out as if the cell stood in the window's lower left corner.
  const Vec2 corner{list.x, list.y};
  const auto place = [&](const std::shared_ptr<Node>& node, const std::string& name,
                         std::optional<int> z) {
    node->setPosition(node->position() - corner);
    node->setName(name);
    addChild(node, z.value_or(0));
  };
  for (const SpriteRow& row : layout.sprites) {
    if (!row.item) continue;
    std::shared_ptr<MenuItemSprite> button;
    if (row.btn) {
      button = UIPanel::makeButton(row);
      button->item->setScroll(list.vertical ? Button::Axis::vertical : Button::Axis::horizontal);
      place(button, row.name + "_btn", row.zorder);
    }
    std::shared_ptr<Sprite> picture;
    if (!row.pic.empty()) place(picture = UIPanel::makePicture(row), row.name, row.zorder);
    if (button && !row.plainButton) button_add_scale(*button->item, {.text = picture});
  }
  for (const TextRow& row : layout.texts) {
    if (row.item) place(UIPanel::makeText(row), row.name, row.zorder);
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

void ScrollItem::text(const std::string& name, std::string_view text) {
  Node& element = node(name);
  if (auto* outlined = dynamic_cast<StrokeLabel*>(&element)) return outlined->setText(text);
  if (auto* drawn = dynamic_cast<BitmapLabel*>(&element)) return drawn->setText(text);
  dynamic_cast<Label&>(element).setText(text);
}

void ScrollItem::textColor(const std::string& name, Color color) {
  Node& element = node(name);
  if (auto* outlined = dynamic_cast<StrokeLabel*>(&element)) return outlined->setTextColor(color);
  auto& label = dynamic_cast<Label&>(element);
  TextStyle style = label.style();
  style.color = color;
  label.setStyle(style);
}

// --- ScrollGridView

ScrollGridView::ScrollGridView(const PanelData& layout) : layout_(layout), block_(*layout.list) {
  area_ =
      add<ScrollArea>(Size{block_.view_w, block_.view_h},
                      block_.vertical ? ScrollArea::Axis::vertical : ScrollArea::Axis::horizontal);
  area_->setPosition({block_.x, block_.y});
  area_->whenScrolled([this] {
    if (nearEnd()) buildMore();
  });
  auto touch = std::make_unique<TouchReceiver>();
  touch->swallows = false;
  touch->inside = [this](Vec2 at) {
    return Rect{block_.x, block_.y, block_.view_w, block_.view_h}.contains(at);
  };
  touch->handle = [this](const Touch& event) { return handle(event); };
  setTouch(std::move(touch));
}

void ScrollGridView::fill(int count, Show show, Tap tap) {
  show_ = std::move(show);
  tap_ = std::move(tap);
  focused_.reset();
  area_->content().removeChildren();
  cells_.clear();
  count_ = std::max(0, count);
  fresh_ = true;
  area_->setDraggable(true);
  area_->setContentSize({});
  area_->setOffsetSilently({});
  buildMore();
}

void ScrollGridView::grow(int count) {
  count_ = std::max(count_, count);
  if (nearEnd()) buildMore();
}

void ScrollGridView::buildMore() {
  const float along =
      block_.vertical ? block_.view_h / block_.item_h : block_.view_w / block_.item_w;
  const int batch = block_.lineCount * static_cast<int>(std::ceil(along)) + block_.outViewAddNum;
  const int end = std::min(count_, static_cast<int>(cells_.size()) + batch);
  if (end == static_cast<int>(cells_.size()) && !fresh_) return;
  for (int i = static_cast<int>(cells_.size()); i < end; ++i) {
    auto cell = std::make_shared<ScrollItem>(layout_, i + 1);
    if (show_) engine::guarded("list cell", show_, *cell);
    area_->content().addChild(cell);
    cells_.push_back(std::move(cell));
  }
  layOut();
}

void ScrollGridView::layOut() {
  const int perLine = block_.lineCount, built = lines(static_cast<int>(cells_.size()));
  const float w = block_.item_w, h = block_.item_h;
  const Size before = area_->contentSize();
  const Vec2 offset = area_->offset();
  const Size size = block_.vertical
                        ? Size{static_cast<float>(perLine) * w, static_cast<float>(built) * h}
                        : Size{static_cast<float>(built) * w, static_cast<float>(perLine) * h};
  for (std::size_t i = 0; i < cells_.size(); ++i) {
    const auto line = static_cast<float>(static_cast<int>(i) / perLine),
               place = static_cast<float>(static_cast<int>(i) % perLine);
    const Vec2 cell = block_.vertical ? Vec2{place, line} : Vec2{line, place};
    cells_[i]->setPlace({w * cell.x + w / 2, size.height - h * cell.y - h / 2});
  }
  area_->setContentSize(size);
  if (!block_.vertical) {
    area_->setOffsetSilently({fresh_ ? 0 : offset.x, block_.view_h - size.height});
  } else if (fresh_) {
    area_->setOffsetSilently({0, block_.view_h - size.height});
  } else {
    // The content grows at its lower end; what is on the screen stays.
    area_->content().setPosition({0, offset.y - (size.height - before.height)});
  }
  fresh_ = false;
}

bool ScrollGridView::nearEnd() const {
  if (static_cast<int>(cells_.size()) >= count_) return false;
  return block_.vertical
             ? -area_->offset().y <= block_.item_h
             : area_->contentSize().width + area_->offset().x - block_.view_w <= block_.item_w;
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

void ScrollGridView::focus(ScrollItem* cell) {
  if (const auto old = focused_.lock(); old && !block_.noFocus) old->setScale(1);
  focused_.reset();
  if (!cell) return;
  focused_ = std::static_pointer_cast<ScrollItem>(cell->shared_from_this());
  if (!block_.noFocus) cell->setScale(pressedScale);
}

bool ScrollGridView::handle(const Touch& touch) {
  const Vec2 inContent = area_->content().fromScreen(touch.at);
  const Vec2 way = touch.at - touch.start;
  switch (touch.phase) {
    case TouchPhase::began:
      // A button in front takes the touch for itself.
      if (tap_ && !touch.heldByButton) focus(cellAt(inContent));
      return true;
    case TouchPhase::moved:
      if (std::abs(way.x) > tapSlack || std::abs(way.y) > tapSlack) focus(nullptr);
      return true;
    case TouchPhase::ended: {
      const auto cell = focused_.lock();
      focus(nullptr);
      if (!cell || touch.heldByButton || !tap_) return true;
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
