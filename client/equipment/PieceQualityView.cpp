#include <fmt/format.h>

#include "client/components/Growing.h"
#include "client/components/Materials.h"
#include "client/components/Toast.h"
#include "client/core/Alert.h"
#include "client/core/Config.h"
#include "client/core/Readable.h"
#include "client/equipment/PieceGrowthView.h"
#include "client/motion/ActionTable.h"
#include "client/store/Profile.h"

namespace client {
namespace {

constexpr int ingotsFromVip = 5;

}  // namespace

PieceQualityView::PieceQualityView()
    : PieceGrowthView("EquipUpgradeView", "equipment.EquipUpgradeUI",
                      Events::Equipment_Controller_EquipMergeView_Show) {}

void PieceQualityView::initUI() {
  PieceGrowthView::initUI();
  arrowPlace_ = panel().node("arrow").position();
  panel().button("upgrade_btn").onTap([this] {
    if (isReady()) pay(AdvancePiece::Pay::materials);
  });
  panel().button("money_upgrade_btn").onTap([this] { askForIngots(); });
}

void PieceQualityView::showNext() {
  panel().text("update_att", "");
  panel().node("arrow").setVisible(false);
  promise();
  const auto row = std::make_shared<Node>();
  int place = 0;
  for (const Material& material : materialsOf(piece().equipId)) {
    const auto button = createMenuItem(
        {"drawable/color_icon/0_1.png"}, {100.F * static_cast<float>(place++), 0}, [material] {
          if (!material.isCopper())
            dispatchEvent(Events::Equipment_Controller_MaterialView_Show,
                          {.item = material.need.id, .places = material.places});
        });
    button->setName(fmt::format("material {}", place));
    button->addChild(showMaterial(material, true), 2);
    row->addChild(button);
  }
  // Centred in the right half.
  row->setPosition({555 - 50.F * static_cast<float>(place - 1), 220});
  panel().setChild("materials", row, 5);
}

void PieceQualityView::promise() {
  if (!next().next) return;
  Node& arrow = panel().node("arrow");
  arrow.setVisible(true);
  arrow.stopActions();
  arrow.setPosition(arrowPlace_ - Vec2{70, 0});
  arrow.run(motion("UI_EquipUpgradeArrow_Action"));
  panel().text("update_att", shortCount(next().next->mainValue()));
  panel().node("update_att").run(motion("UI_EquipUpgradeTxt_Action"));
}

bool PieceQualityView::isReady() const {
  if (piece().row().equipColor >= Config::heroMaxColor) {
    Tips("装备已达到最高品质，无法继续进阶");
    return false;
  }
  if (piece().equipLevel < piece().upgradeLevel) {
    Tips(fmt::format("未达到进阶等级{}", piece().upgradeLevel));
    return false;
  }
  return true;
}

void PieceQualityView::pay(AdvancePiece::Pay with) {
  remember();
  dispatchEvent(Events::Equipment_Controller_Equipment_Merge,
                {.piece = piece().userEquipID, .pay = with});
}

void PieceQualityView::askForIngots() {
  const bool top = piece().row().equipColor >= Config::heroMaxColor;
  if (!top && DataManager::getVipLevel() < ingotsFromVip) return Tips("VIP等级到达5级开放");
  if (!isReady()) return;
  confirm(fmt::format("材料{}，是否花费{}元宝，进行进阶？",
                      enough(materialsOf(piece().equipId)) ? "足够" : "不足", next().ingots),
          panel().bind([this] { pay(AdvancePiece::Pay::ingots); }));
}

}  // namespace client
