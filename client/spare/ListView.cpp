#include "client/spare/ListView.h"

#include <algorithm>
#include <cmath>

#include "engine/input/Touch.h"

namespace client {
namespace {

constexpr double closingSeconds = 1;

PanelData dressed(PanelData layout, const ListView::Look& look) {
  ListBlock& block = *layout.list;
  if (!block.bar) block.bar = ListBlock::Bar{.x_offset = 17};
  if (!look.scrollBar) block.bar.reset();
  if (look.segmentLen > 0) {
    const int shown = static_cast<int>(std::ceil(block.view_h / block.item_h)) * block.lineCount;
    block.outViewAddNum = std::max(0, look.segmentLen - shown);
    block.outViewMinNum = std::max(1, static_cast<int>(block.view_h / 2 / block.item_h));
  }
  return layout;
}

}  // namespace

ListView::ListView(const PanelData& layout, Look look)
    : ScrollGridView(dressed(layout, look)), look_(std::move(look)) {}

void ListView::cellFocused(ScrollItem& cell, bool on) {
  if (look_.onFocus) look_.onFocus(cell, on);
}

void ListView::cellTapped(ScrollItem& cell) {
  tapped_ = std::static_pointer_cast<ScrollItem>(cell.shared_from_this());
  if (look_.pic.empty()) return;
  auto mark = mark_.lock();
  if (!mark) mark_ = mark = area().content().add<Sprite>(look_.pic);
  const std::string& ground = listBlock().item_bg;
  const Vec2 middle{cell.size().width / 2, cell.size().height / 2};
  mark->setPosition(cell.toParent()(ground.empty() ? middle : cell.node(ground).position()));
}

void ListView::setRemoveItemAnimation(std::function<void()> fillAnew, const Action& action) {
  const auto row = tapped_.lock();
  if (!row || !touch()->enabled) return;
  touch()->enabled = false;
  area().setDraggable(false);
  if (const auto mark = mark_.lock()) mark->remove();
  row->run(action ? action : moveBy(0.3, {-listBlock().item_w, 0}));
  closeUp(*row);
  run(sequence({delay(closingSeconds), call([this, fillAnew = std::move(fillAnew)] {
                  touch()->enabled = true;
                  fillAnew();
                })}));
}

void ListView::closeUp(const ScrollItem& gap) {
  const float height = listBlock().item_h;
  // At the list's end there is nothing left to come up: the rows above come down.
  const bool atEnd = area().offset().y > -height && area().smallestOffset().y < -height;
  for (const auto& cell : getItemList()) {
    if (atEnd ? cell->index < gap.index : cell->index > gap.index)
      cell->run(moveBy(closingSeconds, {0, atEnd ? -height : height}));
  }
}

}  // namespace client
