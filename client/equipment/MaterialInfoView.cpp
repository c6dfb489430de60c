#include "client/equipment/MaterialInfoView.h"

#include "client/components/ItemIcon.h"
#include "client/components/Materials.h"
#include "client/components/ScrollGridView.h"
#include "client/store/Bag.h"

namespace client {

MaterialInfoView::MaterialInfoView()
    : View("MaterialInfoView", "equipment.MaterialInfoUI", ViewType::dialog) {
  manner_.popIn = true;
}

void MaterialInfoView::initUI() { bindClose(panel().button("close_btn")); }

void MaterialInfoView::update(const ShowDropPlaces& material) {
  const ToolRecord item = DataManager::getToolById(material.item);
  panel().text("name", item.row ? item.row->name : "");
  const auto icon =
      std::make_shared<GameIcon>(ItemRef{ItemType::material, material.item, item.num});
  icon->setPosition({272, 250});
  panel().setChild("icon", icon, 5);
  panel().list().fill(
      material.places,
      [](ScrollItem& cell, const DropPlace& place) {
        constexpr Color closed{160, 160, 160};
        cell.text("pass", nameOf(place));
        if (!isOpen(place)) cell.textColor("pass", closed);
      },
      [](ScrollItem&, const DropPlace& place, Vec2) { goTo(place); });
}

}  // namespace client
