#include "client/equipment/RefineView.h"

#include <fmt/format.h>

#include "client/components/Toast.h"
#include "client/core/Quality.h"
#include "client/core/Readable.h"
#include "client/core/Sound.h"
#include "client/equipment/PieceOnShow.h"
#include "client/events/BagEvents.h"
#include "client/events/MeridianEvents.h"
#include "client/store/Bag.h"
#include "client/store/Equipment.h"
#include "client/store/HandOver.h"
#include "client/store/Profile.h"

namespace client {
namespace {

constexpr std::size_t kindCount = 3;
constexpr int life = 3;  // the attribute that a kind raises; any other number is attack
constexpr int soulRefinedFrom = 5;
constexpr Color gained{29, 149, 56};

int crystalsHeld(std::size_t kind) {
  return kind == 0   ? DataManager::getGreenRefineStoneNum()
         : kind == 1 ? DataManager::getBlueRefineStoneNum()
                     : DataManager::getPurpleRefineStoneNum();
}

}  // namespace

RefineView::RefineView() : View("EquipRefineView", "equipment.EquipRefineUI", ViewType::dialog) {}

void RefineView::initUI() {
  chosen_ = 0;
  bindClose(panel().button("back_btn"), [this] { goBack(); });
  panel().button("refine_btn").onTap([this] { press(); });
  panel().button("lianhun_btn").onTap([this] { refineSoul(); });
  for (std::size_t i = 0; i < kindCount; ++i)
    panel().button(fmt::format("btn_bg{}_btn", i + 1)).onTap([this, i] {
      chosen_ = i;
      showKind();
    });
}

void RefineView::update(const WireId& id, std::vector<RefineRecord> kinds) {
  const EquipmentRecord* piece = DataManager::getEquipmentById(id);
  if (!piece) return Close();
  const bool isAnother = piece->equipId != piece_.equipId;  // its soul may have been refined
  piece_ = *piece;
  kinds_ = std::move(kinds);
  if (isAnother || chosen_ >= kinds_.size()) chosen_ = 0;
  showCardOf(panel(), piece_);
  panel().text("dress", wornBy(piece_));
  showRows();
  showKind();
}

const RefineRecord* RefineView::kind() const {
  return chosen_ < kinds_.size() ? &kinds_[chosen_] : nullptr;
}

std::string RefineView::wordFor(int value) const {
  const bool raisesLife = !kinds_.empty() && kinds_.front().propertyType == life;
  return fmt::format("{}  {}", raisesLife ? "生命力" : "攻击力", value);
}

void RefineView::showRows() {
  UIPanel& p = panel();
  for (std::size_t i = 0; i < kindCount; ++i) {
    const bool open = i < kinds_.size();
    p.text(fmt::format("attack_txt{}", i + 1), wordFor(open ? kinds_[i].propertyValue : 0));
    p.button(fmt::format("btn_bg{}_btn", i + 1)).setTouchable(open);
    if (i == 0) continue;
    p.node(fmt::format("lock{}", i)).setVisible(!open);
    p.node(fmt::format("txt{}", i)).setVisible(!open);
  }
  const bool raisesLife = !kinds_.empty() && kinds_.front().propertyType == life;
  p.sprite("attack_pic_txt")
      .setPicture(raisesLife ? "UIEquip/refine/life_txt.png" : "UIEquip/refine/attack_txt.png");
}

void RefineView::showKind() {
  UIPanel& p = panel();
  const RefineRecord* step = kind();
  p.button("refine_btn").setTouchable(step != nullptr);
  if (!step) return;
  const std::string number = fmt::to_string(chosen_ + 1);
  Node& heat = p.node("btn_heat");
  heat.setPosition(p.node("btn_bg" + number + "_btn").position());
  p.sprite("crystal_pic").setPicture("UICommon/crystal_pic_" + number + ".png");
  const bool grows = step->nextPower != 0;
  for (const char* name : {"att_level", "att_strength", "arrow1", "arrow2"})
    p.node(name).setVisible(grows);
  p.button("refine_btn")
      .setPictures({grows ? "UIButton/rhombic_normal.png" : "UIButton/rhombic_dis.png"});
  p.text("level_txt", fmt::to_string(step->level));
  p.text("att_level", fmt::to_string(step->nextLevel));
  p.text("strength_txt", fmt::to_string(step->power));
  p.text("att_strength", fmt::to_string(step->nextPower));
  p.text("crystal_txt",
         fmt::format("{}/{}", step->consumeValue, shortCount(crystalsHeld(chosen_))));
  p.text("gold_txt",
         fmt::format("{}/{}", step->gold, shortCount(DataManager::getUserInfoSilver())));
}

void RefineView::refined(std::vector<RefineRecord> kinds) {
  const RefineRecord before = kind() ? *kind() : RefineRecord();
  kinds_ = std::move(kinds);
  showRows();
  showKind();
  if (kind())
    floatGain(panel(), fmt::format("attack_txt{}", chosen_ + 1),
              kind()->propertyValue - before.propertyValue, {.color = gained, .evenNone = true});
  playSoundEffect("upgrade");
  playBurst(panel(), betterLight(false));
}

void RefineView::press() {
  const RefineRecord* step = kind();
  if (!step) return;
  if (step->nextPower == 0) return Tips("精炼等级已达到最高等级");
  if (step->consumeValue > crystalsHeld(chosen_)) {
    constexpr std::array lacking{Shortage::greenCrystal, Shortage::blueCrystal,
                                 Shortage::purpleCrystal};
    return dispatchEvent(Events::Meridian_Controller_RemindView_Show,
                         {.what = lacking.at(chosen_)});
  }
  if (step->gold > DataManager::getUserInfoSilver()) return Tips("铜币不足！");
  dispatchEvent(Events::Equipment_Controller_EquipRefineView_Refine,
                {.piece = piece_.userEquipID,
                 .kind = static_cast<int>(chosen_) + 1,
                 .crystals = step->consumeValue});
}

void RefineView::refineSoul() {
  if (piece_.row().equipStar < soulRefinedFrom) return Tips("5星以下装备无法进行炼魂");
  if (kinds_.size() >= kindCount) return Tips("神兵装备无法参与炼魂");
  dispatchEvent(Events::Equipment_Controller_EvolveView_Show, piece_.userEquipID);
}

void RefineView::goBack() {
  DataManager::insertModuleData<&ModuleData::exchange>(false);
  if (DataManager::getModuleData().EvolveSucc) {
    DataManager::removeModuleData<&ModuleData::EvolveSucc>();
    dispatchEvent(Events::Bag_Controller_BagData_Update_Port);
    dispatchEvent(Events::Hero_Controller_HeroEmbattleView_Update_Port);
  }
  dispatchEvent(Events::Equipment_Controller_EquipmentInfoView_Show,
                {.piece = piece_.userEquipID, .row = piece_.equipId});
}

}  // namespace client
