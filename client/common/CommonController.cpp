#include "client/common/CommonController.h"

#include "client/components/ItemIcon.h"
#include "client/components/ScrollGridView.h"
#include "client/core/UIPanel.h"
#include "client/core/Utils.h"

namespace client {

BoxView::BoxView() : View("BoxView", "common.BoxUI", ViewType::dialog) {}

void BoxView::initUI() {
  bindClose(panel().button("close_btn"));
}

void BoxView::update(const std::vector<ItemView>& items) {
  const ListBlock& block = panel().scroll_info();
  ScrollGridView& list = panel().list();
  list.fill(items, [&block](ScrollItem& cell, const ItemView& item) {
    const auto icon = cell.add<ToolIcon>(item);
    icon->setPosition({block.item_w / 2, block.item_h / 2 + 12});
    icon->setName();
    icon->setStar(item.star);
    if (item.ref.type != ItemType::equipment)
      icon->setNumText("x" + ReChangeNumberToAbb(item.ref.count));
  });
  // A row that fits stands in the middle and stays there.
  const float room = block.view_w - block.item_w * static_cast<float>(items.size());
  list.area().setDraggable(room < 0);
  if (room > 0) list.area().setOffset({room / 2, 0});
}

void CommonController::initListeners() {
  addEventListener(Events::Common_Controller_BoxView_Show, &CommonController::showBoxView);
}

void CommonController::showBoxView(const std::vector<ItemView>& items) {
  box_.Show();
  box_.update(items);
}

}  // namespace client
