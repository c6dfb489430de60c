#include "client/common/BoxView.h"

#include "client/components/ItemIcon.h"
#include "client/components/ScrollGridView.h"
#include "client/core/Readable.h"

namespace client {

BoxView::BoxView() : View("BoxView", "common.BoxUI", ViewType::dialog) {}

void BoxView::initUI() { bindClose(panel().button("close_btn")); }

void BoxView::update(const std::vector<ItemView>& items) {
  ScrollGridView& list = panel().list();
  list.fill(items, [](ScrollItem& cell, const ItemView& item) {
    const auto icon = cell.add<ToolIcon>(item);
    icon->setPosition({50, 60});
    icon->setStar(item.star);
    if (item.ref.type != ItemType::equipment) icon->setToolNumText(shortNumber(item.ref.count));
    cell.put<StrokeLabel>({50, 10}, 0, item.name, TextOptions{.size = 14});
  });
  list.area().showStart();
  // A short row stands near the middle and stays there.
  const auto missing = 5 - static_cast<float>(items.size());
  if (missing <= 0) return;
  list.area().setDraggable(false);
  list.area().setOffset({50 * missing - 35, 0});
}

}  // namespace client
