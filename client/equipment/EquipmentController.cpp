#include "client/equipment/EquipmentController.h"

#include <fmt/format.h>

#include "client/components/Growing.h"
#include "client/components/Toast.h"
#include "client/core/Sound.h"
#include "client/events/BagEvents.h"
#include "client/events/UserEvents.h"
#include "client/store/Bag.h"
#include "client/store/Equipment.h"
#include "client/store/HandOver.h"
#include "client/store/Heroes.h"

namespace client {
namespace {

// Whoever shows the piece or its wearer shows what they have become.
void tellOthers() {
  dispatchEvent(Events::Bag_Controller_BagView_RefreshBag);
  dispatchEvent(Events::Hero_Controller_HeroEmbattleView_Update);
}

// The relation that a hero has with a piece he has just put on.
const EquipmentRecord* relatedPiece(const PieceDressed& answer) {
  const HeroRecord* hero = DataManager::getHeroById(answer.hero);
  const EquipmentRecord* piece = DataManager::getEquipmentById(answer.on);
  if (!hero || !piece) return nullptr;
  for (const auto* relation : DataManager::getHeroRelationEquip(hero->row().heroId))
    if (relation->equipId == piece->row().predestinedId) return piece;
  return nullptr;
}

}  // namespace

void EquipmentController::initListeners() {
  addEventListener(Events::Equipment_Controller_EquipmentInfoView_Show,
                   &EquipmentController::showInfo);
  closes(Events::Equipment_Controller_EquipInfoView_Close, info_);
  refreshes(Events::Equipment_Controller_EquipSwitch, info_);
  addEventListener(Events::Equipment_Controller_EquipList_Changed,
                   &EquipmentController::refreshAll);
  addEventListener(Events::Data_Ready, &EquipmentController::loggedIn);
  addEventListener(Events::Equipment_Controller_EquipmentProxy_DressOn,
                   &EquipmentController::dress);

  opens(Events::Equipment_Controller_UnfoldView_Show, gems_);
  refreshes(Events::Equipment_Controller_EquipInfo_StoneButton, info_,
            &EquipInfoView::endGemChoice);
  addEventListener(Events::Equipment_Controller_EquipInfo_AddStone, &EquipmentController::addGem);
  addEventListener(Events::Equipment_Controller_EquipInfo_RemoveStone,
                   &EquipmentController::removeGem);

  addEventListener(Events::Equipment_Controller_EquipUpdateView_Show,
                   &EquipmentController::showLevel);
  closes(Events::Equipment_Controller_EquipUpdataView_Close, level_);
  addEventListener(Events::Equipment_Controller_Equipment_Update, &EquipmentController::gainLevel);
  addEventListener(Events::Equipment_Controller_Equipment_Auto_Upgrade,
                   &EquipmentController::gainLevels);

  addEventListener(Events::Equipment_Controller_EquipMergeView_Show,
                   &EquipmentController::showQuality);
  addEventListener(Events::Equipment_Controller_Equipment_Merge, &EquipmentController::advance);
  opens(Events::Equipment_Controller_MaterialView_Show, material_);

  addEventListener(Events::Equipment_Controller_EquipRefineView_Show,
                   &EquipmentController::showRefining);
  addEventListener(Events::Equipment_Controller_EquipRefineView_Refine,
                   &EquipmentController::refine);
  addEventListener(Events::Equipment_Controller_EvolveView_Show,
                   &EquipmentController::showSoulRefining);
  addEventListener(Events::Equipment_Controller_Equip_Evolve, &EquipmentController::turn);
  opens(Events::Equipment_Controller_EquipmentListOfReplaceView_Show, replace_);
}

void EquipmentController::showInfo(const ShowEquipment& request) {
  if (DataManager::getFromId() == FromDailyTask::equipmentLevel) return;
  if (!EquipInfoView::pieceOf(request)) return;
  info_.Show();
  info_.update(request);
}

void EquipmentController::refreshAll() {
  if (info_.isShow()) info_.refresh();
  if (level_.isShow()) level_.refresh();
  if (quality_.isShow()) quality_.refresh();
}

// The answer that a cut line has kept back may have changed the piece that is shown.
void EquipmentController::loggedIn() {
  if (info_.isShow()) info_.refresh();
  if (gems_.isShow()) gems_.refresh();
  if (level_.isShow()) showLevel({.piece = level_.shown()});
  if (quality_.isShow()) showQuality({.piece = quality_.shown()});
  if (refine_.isShow()) showRefining({.piece = refine_.shown()});
  if (soul_.isShow()) showSoulRefining(soul_.shown());
}

void EquipmentController::dress(const DressPiece& ask) {
  sendReq(Requests::EquipmentProxy_dress, ask, [](const Agreed<PieceDressed>& answer) {
    if (!answer) return;
    Tips(answer->hero ? "穿戴装备成功" : "卸下装备成功");
    dispatchEvent(Events::Hero_Controller_DressSucc);
    if (const EquipmentRecord* piece = relatedPiece(*answer))
      Tips(fmt::format("{}与{}的装备缘分激活", piece->heroName(DataManager::getHeroList()),
                       piece->row().equipName),
           {.hold = 1.5});
  });
}

// --- Gems

void EquipmentController::addGem(const ChangeGem& ask) {
  sendReq(Requests::EquipmentProxy_addStone, ask, [this](const Agreed<GemChanged>& answer) {
    if (!answer) return;
    Tips("镶嵌成功");
    gemChanged(*answer);
  });
}

void EquipmentController::removeGem(const ChangeGem& ask) {
  sendReq(Requests::EquipmentProxy_removeStone, ask, [this](const Agreed<GemChanged>& answer) {
    if (!answer) return;
    Tips("宝石拆卸成功");
    gemChanged(*answer);
  });
}

void EquipmentController::gemChanged(const GemChanged& answer) {
  if (gems_.isShow()) gems_.refresh();
  if (info_.isShow()) info_.refresh();
  if (answer.wearer) dispatchEvent(Events::Hero_Controller_HeroEmbattleView_Update);
}

// --- Levels

void EquipmentController::showLevel(const ShowEquipment& request) {
  sendReq(Requests::EquipmentProxy_upgradePre, {request.piece},
          [this, request](const Agreed<PiecePreview>& next) {
            if (!next) return endVisit(FromDailyTask::equipmentLevel);
            level_.Show();
            level_.setNext(*next);
            level_.update(request);
          },
          {.onEnd = [](Outcome outcome) {
            if (outcome != Outcome::answered) endVisit(FromDailyTask::equipmentLevel);
          }});
}

void EquipmentController::gainLevel(const WireId& piece) {
  sendReq(Requests::EquipmentProxy_upgrade, {piece}, [this](const Agreed<PieceRaised>& answer) {
    if (answer) levelGained(*answer);
  });
}
void EquipmentController::gainLevels(const WireId& piece) {
  sendReq(Requests::EquipmentProxy_autoUpgrade, {piece}, [this](const Agreed<PieceRaised>& answer) {
    if (answer) levelGained(*answer);
  });
}

void EquipmentController::levelGained(const PieceRaised& answer) {
  Tips("强化成功");
  if (level_.isShow()) {
    level_.setNext(answer.next);
    level_.refresh();
    playSoundEffect("upgrade");
    level_.celebrate();
  }
  tellOthers();
}

// --- Qualities

void EquipmentController::showQuality(const ShowEquipment& request) {
  sendReq(Requests::EquipmentProxy_mergePre, {request.piece},
          [this, request](const Agreed<PiecePreview>& next) {
            if (!next) return;
            if (next->step == NextStep::tooLittle) Tips("材料不足");
            if (next->step == NextStep::levelTooLow) Tips("装备等级不足");
            quality_.Show();
            quality_.setNext(*next);
            quality_.update(request);
          });
}

void EquipmentController::advance(const AdvancePiece& ask) {
  sendReq(Requests::EquipmentProxy_merge, ask, [this](const Agreed<PieceRaised>& answer) {
    if (!answer) return;
    if (quality_.isShow()) {
      quality_.setNext(answer->next);
      quality_.refresh();
      playSoundEffect("advance");
      quality_.celebrate();
    }
    tellOthers();
  });
}

// --- Refining

void EquipmentController::showRefining(const ShowEquipment& request) {
  sendReq(Requests::EquipmentProxy_refinePre, {request.piece},
          [this, piece = request.piece](const Agreed<PieceRefined>& answer) {
            if (!answer || answer->kinds.empty()) return;
            refine_.Show();
            refine_.update(piece, answer->kinds);
          });
}

void EquipmentController::refine(const RefinePiece& ask) {
  sendReq(Requests::EquipmentProxy_refine, ask, [this, ask](const Agreed<PieceRefined>& answer) {
    if (!answer) return;
    constexpr std::array crystals{KnownItem::greenCrystal, KnownItem::blueCrystal,
                                  KnownItem::purpleCrystal};
    DataManager::removeToolListAfterMerge(
        crystals.at(static_cast<std::size_t>(std::clamp(ask.kind, 1, 3)) - 1), ask.crystals);
    if (refine_.isShow()) refine_.refined(answer->kinds);
    tellOthers();
  });
}

void EquipmentController::showSoulRefining(const WireId& piece) {
  sendReq(Requests::EquipmentProxy_refineSoulPre, {piece},
          [this, piece](const Agreed<SoulOffer>& offer) {
            if (!offer) return;
            soul_.Show();
            soul_.update(piece, offer->choices);
            dispatchEvent(Events::Hero_Controller_HeroEmbattleView_Update);
          });
}

void EquipmentController::turn(const TurnPiece& ask) {
  sendReq(Requests::EquipmentProxy_refineSoul, ask, [this, ask](const Agreed<SoulRefined>& answer) {
    if (!answer) return;
    DataManager::removeToolListAfterMerge(KnownItem::soulStone, ask.soulStones);
    if (soul_.isShow()) soul_.tried(answer->outcome);
  });
}

}  // namespace client
