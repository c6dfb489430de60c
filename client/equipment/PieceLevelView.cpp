#include <fmt/format.h>

#include "client/components/Growing.h"
#include "client/components/Toast.h"
#include "client/core/Readable.h"
#include "client/equipment/PieceGrowthView.h"
#include "client/events/EverydaytaskEvents.h"
#include "client/store/Equipment.h"
#include "client/store/HandOver.h"
#include "client/store/Profile.h"

namespace client {
namespace {

// A piece may have twice the player's level.
bool isAtTheTop(const EquipmentRecord& piece) {
  return piece.equipLevel >= 2 * DataManager::getUserLevel();
}

}  // namespace

PieceLevelView::PieceLevelView()
    : PieceGrowthView("EquipUpdateView", "equipment.EquipUpdateUI",
                      Events::Equipment_Controller_EquipUpdateView_Show) {}

void PieceLevelView::initUI() {
  PieceGrowthView::initUI();
  fromTasks_ = DataManager::getFromId() == FromDailyTask::equipmentLevel;
  panel().button("update_btn").onTap([this] {
    press(Events::Equipment_Controller_Equipment_Update);
  });
  panel().button("one_update_btn").onTap([this] {
    press(Events::Equipment_Controller_Equipment_Auto_Upgrade);
  });
}

void PieceLevelView::dispose() {
  PieceGrowthView::dispose();
  endVisit(FromDailyTask::equipmentLevel);
}

void PieceLevelView::goBack() {
  if (fromTasks_) dispatchEvent(Events::Everydaytask_Controller_EverydaytaskView_Show);
  PieceGrowthView::goBack();  // the details lie above the tasks
}

void PieceLevelView::showNext() {
  UIPanel& p = panel();
  p.text("level", fmt::to_string(piece().equipLevel));
  const bool grows = !isAtTheTop(piece()) && next().next;
  for (const char* name : {"arrow1", "arrow2", "update_level", "update_att"})
    p.node(name).setVisible(grows);
  if (grows) {
    p.text("update_level", fmt::to_string(next().next->equipLevel));
    p.text("update_att", shortCount(next().next->mainValue()));
  }
  p.text("copper", fmt::format("{}(拥有{})", shortCount(next().copper),
                               shortCount(DataManager::getUserInfoSilver())));
}

void PieceLevelView::press(const Event<WireId>& ask) {
  if (isAtTheTop(piece())) return Tips("装备已达到最高等级");
  if (next().step == NextStep::tooLittle) return Tips("铜币不足");
  if (next().step == NextStep::levelTooLow) return Tips("装备等级不可超过用户等级2倍");
  remember();
  dispatchEvent(ask, piece().userEquipID);
}

}  // namespace client
