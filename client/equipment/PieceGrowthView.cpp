#include "client/equipment/PieceGrowthView.h"

#include <fmt/format.h>

#include "client/core/Quality.h"
#include "client/core/Readable.h"
#include "client/equipment/PieceOnShow.h"
#include "client/events/HeroEvents.h"
#include "client/motion/ActionTable.h"
#include "client/store/Equipment.h"
#include "client/store/EquipmentListSorter.h"
#include "client/store/HandOver.h"
#include "client/store/Heroes.h"
#include "client/store/Items.h"

namespace client {
namespace {

constexpr Vec2 statePlace{0, -163};
constexpr Color worn{174, 255, 0}, gained{150, 230, 60};

// The next piece grows into its place, the way that the arrow points.
void growIn(Node& picture, Turn turn) {
  if (turn == Turn::none) return;
  const bool left = turn == Turn::left;
  picture.setPosition(picture.position() + Vec2{left ? 40.F : -40.F, 0});
  picture.setScale(0.4F);
  picture.run(motion(left ? "UI_EquipLeftTab_Action" : "UI_EquipRightTab_Action"));
}

}  // namespace

void PieceGrowthView::initUI() {
  order_.clear();
  bindClose(panel().button("back_btn"), [this] { goBack(); });
  panel().button("lefttab_btn").onTap([this] { turnTo(Turn::left); });
  panel().button("righttab_btn").onTap([this] { turnTo(Turn::right); });
}

void PieceGrowthView::dispose() { before_.reset(); }

void PieceGrowthView::update(const ShowEquipment& request) {
  const EquipmentRecord* piece = DataManager::getEquipmentById(request.piece);
  if (!piece) return Close();
  piece_ = *piece;
  if (order_.empty()) findOrder(request.wearer);
  showPiece();
  growIn(*card_->pic(), request.turn);
}

void PieceGrowthView::refresh() {
  const EquipmentRecord* piece = DataManager::getEquipmentById(piece_.userEquipID);
  if (!piece) return Close();
  piece_ = *piece;
  showPiece();
}

void PieceGrowthView::findOrder(const WireId& wearer) {
  EquipmentList pieces;
  for (const EquipmentRecord& piece : DataManager::getEquipmentList()) pieces.push_back(&piece);
  const bool fromHero = DataManager::getFromEquipInfo() == EquipmentFrom::heroSlot;
  const WireId first = fromHero ? wearer : DataManager::getFirstFightHeroId();
  if (first) {
    EquipmentListSorter::compareFightPosDesc(pieces, first);
  } else {
    EquipmentListSorter::IsDressedColorTypeLevelDesc(pieces);
  }
  for (const EquipmentRecord* piece : pieces) order_.push_back(piece->userEquipID);
  const auto shown = std::ranges::find(order_, piece_.userEquipID);
  if (fromHero && shown != order_.end()) std::rotate(order_.begin(), shown, shown + 1);
}

void PieceGrowthView::showPiece() {
  card_ = std::make_shared<GameCard>(viewOf(piece_));
  card_->setPosition(pieceCardPlace);
  card_->put<StrokeLabel>(statePlace, 30, wornBy(piece_),
                          TextOptions{.size = 16, .color = worn, .align = Align::center});
  panel().setChild("card", card_, 1);

  UIPanel& p = panel();
  showNameOf(p, piece_);
  p.text("att", shortCount(piece_.mainValue()));
  p.node("attbg").setVisible(piece_.equipType == EquipSlot::weapon);
  p.node("defbg").setVisible(piece_.equipType == EquipSlot::armour);
  p.node("hpbg").setVisible(piece_.equipType == EquipSlot::mount);
  showNext();
}

void PieceGrowthView::celebrate() {
  card_->pic()->run(motion("UI_icon_Action"));
  playBurst(panel(), betterLight(coversAll()));
  if (const auto before = std::exchange(before_, std::nullopt))
    floatGain(panel(), "att", piece_.mainValue() - *before, {.color = gained});
}

void PieceGrowthView::turnTo(Turn turn) {
  before_.reset();
  const auto* piece = DataManager::getEquipmentById(neighbour(order_, piece_.userEquipID, turn));
  if (!piece) return;
  const ShowEquipment next{.piece = piece->userEquipID,
                           .row = piece->equipId,
                           .wearer = piece->userHeroId,
                           .slot = piece->equipType,
                           .turn = turn};
  dispatchEvent(again_, next);
  dispatchEvent(Events::Equipment_Controller_EquipSwitch, next);
}

void PieceGrowthView::goBack() {
  DataManager::insertModuleData<&ModuleData::exchange>(false);
  const HeroRecord* wearer = piece_.wearer(DataManager::getHeroList());
  dispatchEvent(Events::Equipment_Controller_EquipmentInfoView_Show,
                {.piece = piece_.userEquipID,
                 .row = piece_.equipId,
                 .wearer = piece_.userHeroId,
                 .slot = piece_.equipType,
                 .career = wearer ? wearer->row().career : 0});
  dispatchEvent(Events::Hero_Controller_UpdateHeroEmbattleCenter);
}

}  // namespace client
