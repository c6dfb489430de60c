#include "client/equipment/SoulRefineView.h"

#include <fmt/format.h>

#include <algorithm>

#include "client/components/Cards.h"
#include "client/components/ItemIcon.h"
#include "client/components/Toast.h"
#include "client/core/Quality.h"
#include "client/core/Readable.h"
#include "client/core/Sound.h"
#include "client/equipment/PieceOnShow.h"
#include "client/events/CommonEvents.h"
#include "client/events/MeridianEvents.h"
#include "client/store/Bag.h"
#include "client/store/Equipment.h"
#include "client/store/HandOver.h"
#include "client/store/Heroes.h"
#include "client/store/Items.h"
#include "client/store/Profile.h"

namespace client {
namespace {

// Whose piece it is, and what the two do for each other.
std::string relationOf(const StaticEquipmentRecord& piece) {
  const auto* hero = DataManager::getSystemHeroByHeroId(piece.relationHero);
  if (!hero) return "无";
  std::string about = " ";
  for (const auto* relation : DataManager::getHeroCombinationSkillList(hero->heroId))
    if (relation->equipId == piece.predestinedId) about = relation->skillDesc;
  return fmt::format("{}     ({})", hero->heroName, about);
}

}  // namespace

SoulRefineView::SoulRefineView()
    : View("EquipEvolveView", "equipment.EquipEvolveUI", ViewType::dialog) {}

void SoulRefineView::initUI() {
  chosen_ = 0;
  bindClose(panel().button("back_btn"));
  panel().button("evolve_btn").onTap([this] { press(); });
}

void SoulRefineView::update(const WireId& id, std::vector<SoulChoice> choices) {
  const EquipmentRecord* piece = DataManager::getEquipmentById(id);
  if (!piece || choices.empty()) return Close();
  piece_ = *piece;
  // Chance costs what the first entry does, which may be a piece as well.
  const SoulChoice chance = choices.front();
  std::erase_if(choices, [](const SoulChoice& choice) {
    return !DataManager::getEquipmentBySystemEquipId(choice.piece);
  });
  choices.insert(choices.begin(), chance);
  choices_ = std::move(choices);
  if (chosen_ >= choices_.size()) chosen_ = 0;
  showCardOf(panel(), piece_);
  panel().text("txt_attri", mainValueName(piece_));
  panel().text("attri_num", shortCount(piece_.mainValue()));
  panel().list().fill(
      choices_,
      [](ScrollItem& cell, const SoulChoice& choice) {
        const Vec2 middle{45, 50};
        if (cell.index > 1) {
          const auto icon =
              cell.put<ToolIcon>(middle, 2, ItemRef{ItemType::equipment, choice.piece.value, 1});
          icon->setScale(0.9F);
          icon->setStar(DataManager::getEquipStar(choice.piece));
        } else {
          cell.put<Sprite>(middle, 2, "UIEquip/Evolve/random.png");
        }
      },
      [this](ScrollItem& cell, const SoulChoice&, Vec2) {
        chosen_ = static_cast<std::size_t>(cell.index) - 1;
        showChoice();
      });
  showChoice();
}

void SoulRefineView::showChoice() {
  UIPanel& p = panel();
  const SoulChoice& choice = choices_[chosen_];
  for (const auto& cell : p.list().getItemList()) {
    const bool chosen = cell->index == static_cast<int>(chosen_) + 1;
    std::shared_ptr<Sprite> pointer;
    if (chosen) {
      pointer = std::make_shared<Sprite>("UIEquip/Evolve/pointer.png");
      pointer->setPosition({45, 8});
    }
    cell->setChild("pointer", pointer, 5);
  }
  const auto* row = chosen_ > 0 ? DataManager::getEquipmentBySystemEquipId(choice.piece) : nullptr;
  p.text("cost_num",
         fmt::format("{}/{}", choice.soulStones, DataManager::getToolNum(KnownItem::soulStone)));
  p.text("gold_txt",
         fmt::format("{}/{}", choice.copper, shortCount(DataManager::getUserInfoSilver())));
  const WireId target = choice.piece ? WireId(choice.piece.value) : WireId();
  const int most = DataManager::getEquipEvolveMaxLuck(target, piece_.equipType);
  const double luck = most > 0 ? std::min(100., 100. * choice.luck / most) : 0;
  p.progress("lucky_progress_frontground").setPercent(static_cast<float>(luck));
  p.text("txt_progress", fmt::format("{:.14g}%", luck));
  p.text("attri_add", row ? fmt::to_string(choice.value) : "??");
  p.text("txt_name", row ? row->equipName : "随机");
  p.text("txt_relation", row ? relationOf(*row) : "随机");
}

void SoulRefineView::press() {
  const SoulChoice& choice = choices_[chosen_];
  const int held = DataManager::getToolNum(KnownItem::soulStone);
  if (held == 0 || held < choice.soulStones)
    return dispatchEvent(Events::Meridian_Controller_RemindView_Show,
                         {.what = Shortage::soulStone});
  if (choice.copper > DataManager::getUserInfoSilver()) return Tips("铜币不足！");
  dispatchEvent(
      Events::Equipment_Controller_Equip_Evolve,
      {.piece = piece_.userEquipID, .into = choice.piece, .soulStones = choice.soulStones});
}

void SoulRefineView::tried(const SoulOutcome& outcome) {
  SoulChoice& choice = choices_[chosen_];
  if (!outcome.piece) {
    choice.luck = outcome.luck;
    showChoice();
    playSoundEffect("advance");
    return playBurst(panel(), betterLight(false));
  }
  const WireId piece = piece_.userEquipID;
  Close();
  dispatchEvent(Events::Equipment_Controller_EquipRefineView_Show, {.piece = piece});
  if (const auto won = getToolsInfoByToolTypeAndId({ItemType::equipment, outcome.piece.value, 1}))
    dispatchEvent(Events::Common_Controller_BoxView_Show, {*won});
  DataManager::insertModuleData<&ModuleData::EvolveSucc>(true);
}

}  // namespace client
