#include "client/equipment/ReplaceView.h"

#include <fmt/format.h>

#include "client/components/Cards.h"
#include "client/components/ScrollGridView.h"
#include "client/components/Tabs.h"
#include "client/store/Equipment.h"
#include "client/store/Heroes.h"
#include "client/store/Items.h"
#include "client/store/Lists.h"

namespace client {

ReplaceView::ReplaceView()
    : View("EquipmentListOfReplaceView", "equipment.EquipmentListOfReplaceUI", ViewType::dialog) {}

void ReplaceView::initUI() { bindClose(panel().button("back_btn")); }

void ReplaceView::update(const ReplacePiece& request) {
  auto pieces = copiesOf(
      DataManager::getEquipmentListByType(request.slot, DataManager::getHeroById(request.hero)));
  const char* kind = request.slot == EquipSlot::weapon   ? "武器"
                     : request.slot == EquipSlot::armour ? "防具"
                                                         : "坐骑";
  panel().text("bag_info", fmt::format("{}数量:{}", kind, pieces.size()));
  panel().sprite("heading").setPicture(
      fmt::format("UIBag/toggleTxt_{}.png", static_cast<int>(request.slot)));
  panel().node("null").setVisible(pieces.empty());
  panel().list().fill(
      std::move(pieces),
      [](ScrollItem& cell, const EquipmentRecord& piece) {
        const auto card = cell.put<GameSmallCard>({77, 84}, 2, viewOf(piece));
        card->setScale(0.56F);
        card->setStar(std::max(1, piece.row().equipStar));
        card->setLevel(piece.equipLevel);
      },
      [request](ScrollItem&, const EquipmentRecord& piece, Vec2) {
        dispatchEvent(Events::Equipment_Controller_EquipmentProxy_DressOn,
                      {.hero = request.hero, .slot = request.slot, .piece = piece.userEquipID});
      });
}

}  // namespace client
