#include "client/equipment/GemChooserView.h"

#include <fmt/format.h>

#include <algorithm>

#include "client/components/ItemIcon.h"
#include "client/components/ScrollGridView.h"
#include "client/components/Toast.h"
#include "client/core/Quality.h"
#include "client/store/Bag.h"
#include "client/store/Equipment.h"

namespace client {

GemChooserView::GemChooserView() : View("UnfoldView", "equipment.UnfoldUI", ViewType::dialog) {
  manner_.beside = Beside{.view = "EquipInfoView"};
  manner_.contentWidth = 305;
}

void GemChooserView::initUI() { bindClose(panel().button("fold_btn")); }

void GemChooserView::dispose() {
  dispatchEvent(Events::Equipment_Controller_EquipInfo_StoneButton);
}

void GemChooserView::update(const ChooseGem& choice) {
  choice_ = choice;
  refresh();
}

void GemChooserView::refresh() {
  const EquipmentRecord* piece = DataManager::getEquipmentById(choice_.piece);
  if (!piece) return Close();
  choice_.present = {};
  for (const SetGem& gem : piece->stoneList)
    if (gem.pos == choice_.socket) choice_.present = gem.sid;

  std::vector<GemCount> cells{{}};  // the first one takes out
  for (const StoneRecord& gem : DataManager::getStoneList(-1))
    cells.push_back({gem.row->stoneId, gem.num});
  panel().list().fill(
      std::move(cells),
      [this](ScrollItem& cell, const GemCount& gem) {
        const Vec2 middle{cell.size().width / 2, cell.size().height / 2};
        if (gem.sid) {
          cell.put<GameIcon>(middle, 2, ItemRef{ItemType::gem, gem.sid.value, gem.nm});
        } else {
          const auto button =
              createMenuItem({"UIEquipInfo/down_normal.png"}, middle, [this] { takeOut(); });
          button->setName("take_out_btn");
          button->item->setScroll(Button::Axis::vertical);
          addPressEffect(*button->item);
          cell.addChild(button, 2);
        }
      },
      [this](ScrollItem&, const GemCount& gem, Vec2) {
        if (gem.sid) set(gem.sid);
      });
}

void GemChooserView::set(GemId id) {
  const EquipmentRecord* piece = DataManager::getEquipmentById(choice_.piece);
  const auto* gem = DataManager::getStoneById(id);
  if (!piece || !gem) return;
  if (gem->colorLimit > piece->row().equipColor)
    return Tips(
        fmt::format("{}级宝石只能镶嵌在{}品质的装备上", gem->level, qualityWord(gem->colorLimit)));
  if (choice_.present) return Tips("该位置已镶嵌宝石");
  const bool sameKind = std::ranges::any_of(piece->stoneList, [&](const SetGem& set) {
    const auto* other = DataManager::getStoneById(set.sid);
    return other && other->stoneType == gem->stoneType;
  });
  if (sameKind) return Tips("相同宝石只能镶嵌一颗！");
  dispatchEvent(Events::Equipment_Controller_EquipInfo_AddStone,
                {.socket = choice_.socket, .gem = id, .piece = choice_.piece});
}

void GemChooserView::takeOut() {
  if (!choice_.present) return Tips("该宝石孔未镶嵌宝石");
  dispatchEvent(Events::Equipment_Controller_EquipInfo_RemoveStone,
                {.socket = choice_.socket, .gem = choice_.present, .piece = choice_.piece});
}

}  // namespace client
