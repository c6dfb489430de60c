#include "client/battle/RoomResultViews.h"

#include "client/components/ItemIcon.h"
#include "client/components/ResultDialog.h"
#include "client/core/Sound.h"
#include "client/events/BattleEvents.h"
#include "client/events/FightEvents.h"
#include "client/motion/ActionTable.h"
#include "client/motion/Frame.h"
#include "client/store/Fights.h"
#include "client/store/Items.h"

namespace client {
namespace {

constexpr float below = -480, above = 246;
constexpr Vec2 wonPlace{400, 183};
constexpr float wonApart = 80, wonScale = 0.8F;

void backToRoom(View& view, FightKind kind) {
  leaveByTouch(view.panel(), [&view, kind] {
    const TrainingRoom room =
        kind == FightKind::roomFight ? TrainingRoom::training : TrainingRoom::treasury;
    view.Close();
    dispatchEvent(Events::Fight_Controller_FightView_Close);
    dispatchEvent(Events::Battle_Controller_TrainView_Show, room);
  });
}

}  // namespace

// --- RoomWinView

RoomWinView::RoomWinView()
    : View("RoomFightResultView", "battle.RoomFightResultUI", ViewType::dialog) {}

void RoomWinView::update(const FightResultRecord& fight) {
  showWon(fight);
  backToRoom(*this, fight.type);
  open();
}

void RoomWinView::showWon(const FightResultRecord& fight) {
  const Drop drop = fight.dropList.value_or(Drop());
  std::vector<ItemRef> things{fight.type == FightKind::roomFight
                                  ? ItemRef{ItemType::martialSoul, 0, drop.martialSouls}
                                  : ItemRef{ItemType::copper, 0, drop.copper}};
  if (!drop.tools.empty() && drop.tools.front().count > 0) things.push_back(drop.tools.front());
  won_ = panel().add<Node>();
  float x = -wonApart * static_cast<float>(things.size() - 1) / 2;
  for (const ItemRef& thing : things) {
    const auto icon = won_->add<GameIcon>(thing);
    icon->setPosition(wonPlace + Vec2{x, 0});
    icon->setScale(wonScale);
    x += wonApart;
  }
}

void RoomWinView::open() {
  playSoundEffect("fight_succ");
  const auto board =
      gather(panel(), {"bg", "win_bg", "box", "reward_bg", "reward", "return", "award"});
  won_->moveTo(*board);
  board->setPosition({0, below});
  board->run(motion("UI_WinFrame_Action"));
  for (const double at : {27 * frame, 41 * frame})
    board->run(sequence({delay(at), motion("UI_WinFrameScale_Action")}));

  Node &victory = panel().node("sheng"), &gain = panel().node("li");
  victory.setZ(1);
  gain.setZ(1);
  for (Node* sign : {&victory, &gain}) sign->setScale(3);
  victory.run(sequence({hide(), delay(25 * frame), show(), motion("UI_Sheng_Action_1")}));
  gain.run(sequence({hide(), delay(39 * frame), show(),
                     motion("UI_Sheng_Action_1", {.values = {{"x", -6}, {"y", -11}}})}));
  const Action pulse = motion("UI_Sheng_Action_2");
  victory.run(sequence({delay(41 * frame), pulse}));
  coverFor(panel(), 41 * frame + pulse.duration());
}

// --- RoomLossView

RoomLossView::RoomLossView()
    : View("RoomFightFailView", "battle.RoomFightFailUI", ViewType::dialog) {}

void RoomLossView::update(const FightResultRecord& fight) {
  const bool isDraw = fight.result == FightOutcome::draw;
  playSoundEffect(isDraw ? "fight_draw" : "fight_failed");
  for (const char* sign : {"shi", "bai", "lose_bg"}) panel().node(sign).setVisible(!isDraw);
  for (const char* sign : {"draw", "draw_bg"}) panel().node(sign).setVisible(isDraw);
  backToRoom(*this, fight.type);
  raiseFrame();
  if (isDraw) return drop("draw", 20 * frame);
  // They fall side by side and lean apart where they meet.
  panel().node("shi").moveAnchor({1, 0});
  panel().node("bai").moveAnchor({0, 0});
  for (const char* sign : {"shi", "bai"}) drop(sign, 20 * frame);
  const Action lean = motion("UI_bai_Action");
  panel().node("shi").run(sequence({delay(43 * frame), motion("UI_shi_Action")}));
  panel().node("bai").run(sequence({delay(56 * frame), lean}));
  coverFor(panel(), 56 * frame + lean.duration());
}

void RoomLossView::drop(const char* name, double delaySeconds) {
  Node& sign = panel().node(name);
  sign.setZ(1);
  sign.setPosition(sign.position() + Vec2{0, above});
  sign.run(sequence({hide(), delay(delaySeconds), show(), motion("UI_draw_Action")}));
}

void RoomLossView::raiseFrame() {
  const auto board = gather(
      panel(), {"bg", "lose_bg", "draw_bg", "box", "reward_bg", "reward", "return", "txt_rank"});
  board->setScale(0);
  board->run(motion("UI_FailedFrameScale_Action"));
  const Action settle = motion("UI_FailedFrameMove_Action");
  board->run(sequence({delay(23 * frame), settle}));
  coverFor(panel(), 23 * frame + settle.duration());
}

}  // namespace client
