#include "client/fight/FightStateView.h"

#include <fmt/format.h>

#include <algorithm>
#include <utility>

#include "client/components/Toast.h"
#include "client/core/Config.h"
#include "client/events/ChatEvents.h"
#include "client/motion/ActionSprite.h"
#include "client/store/HandOver.h"
#include "client/store/Profile.h"

namespace client {
namespace {

constexpr Rect chatWindow{195, 15, 500, 20};
constexpr int chatGroundOpacity = 140;  // the fight goes on behind it
constexpr const char* speedButtons[] = {"quick1_btn", "quick2_btn", "quick3_btn"};

}  // namespace

FightStateView::FightStateView(Controls controls, int speed, const Taps& taps)
    : UIPanel("fight.FightStateUI"), controls_(controls), speed_(speed) {
  const auto window = createWindow(chatWindow);
  addChild(window);
  for (auto& line : lines_) {
    line = window->put<StrokeLabel>({0, chatWindow.height / 2}, 0, "",
                                    TextOptions{.size = 16, .color = white, .align = Align::left});
  }
  if (previews())
    for (const char* name : {"low_btn", "again_btn", "low_label", "again_label"})
      node(name).setVisible(true);
  node("msg_bg").setOpacity(0);  // until there is something to read
  hideOperation();
  bindTaps(taps);
}

void FightStateView::bindTaps(const Taps& taps) {
  for (const char* name : speedButtons)
    button(name).onTap([this, setSpeed = taps.setSpeed] { changeSpeed(setSpeed); });
  button("jump_btn").onTap(taps.jump);
  button("low_btn").onTap([this, setSpeed = taps.setSpeed] {
    speed_ = Config::SPEED1;  // it is as slow
    showSpeed(true);
    setSpeed(Config::SPEED0);
  });
  button("again_btn").onTap(taps.again);
  button("chat_btn").onTap([this] {
    endReminder();
    dispatchEvent(Events::Chat_Controller_ChatView_Show);
  });
}

// --- What is told

void FightStateView::updateFightName(std::string_view attacker, std::string_view defender) {
  text("attack_team", attacker);
  text("def_team", defender);
}

void FightStateView::addCount(int waves) {
  node("count_val").setVisible(true);
  text("count_val", fmt::format("{}/{}", ++wave_, waves));
}

void FightStateView::addRound() { text("turn_val", fmt::format("{}/20", ++round_)); }

void FightStateView::onTurnFightEnd() {
  round_ = 0;
  text("turn_val", "0/20");
}

// --- What the player may do

// Double speed is a right of VIPs and of those who have come far, triple speed of VIPs alone.
// Whoever looks at the sample has all rights.
void FightStateView::changeSpeed(const std::function<void(int)>& setSpeed) {
  const int vip = previews() ? Config::SPEED3 : DataManager::getVipLevel();
  constexpr int openLevel = Config::doubleSpeedMinLevel;
  int next = speed_ % Config::SPEED3 + 1;
  if (next == Config::SPEED2 && vip < 2 && DataManager::getUserLevel() < openLevel) {
    next = Config::SPEED1;
    Tips(fmt::format("加速X2 VIP2 或者 {}级开放", openLevel));
  } else if (next == Config::SPEED3 && vip < 3) {
    next = Config::SPEED1;
    Tips("加速X3 VIP3开放");
  }
  speed_ = next;
  showSpeed(true);
  setSpeed(next);
}

void FightStateView::showSpeed(bool shown) {
  for (int speed = Config::SPEED1; speed <= Config::SPEED3; ++speed)
    node(speedButtons[speed - 1]).setVisible(shown && speed == speed_);
}

void FightStateView::showOperation() {
  if (controls_ == Controls::none) return;
  showSpeed(true);
  showChat(true);
  const bool skips = Config::openJump || previews() || DataManager::getJumpStatus();
  if (skips) node("jump_btn").setVisible(true);
}

void FightStateView::hideOperation() {
  showSpeed(false);
  showChat(false);
  node("jump_btn").setVisible(false);
}

// --- Chat

void FightStateView::showChat(bool shown) {
  node("chat_btn").setVisible(shown);
  node("msg_bg").setVisible(shown);
  for (const auto& line : lines_) line->setVisible(shown);
}

void FightStateView::remindChatMessage(const ChatMessageRecord& message) {
  std::swap(lines_[0], lines_[1]);
  lines_[0]->stopActions();
  lines_[0]->setText(fmt::format("{} V{}:{}", message.username, message.vipLevel, message.content));
  lines_[0]->setScale(std::min(1.F, chatWindow.width / lines_[0]->size().width));
  lines_[0]->setPosition({0, -chatWindow.height / 2});
  for (const auto& line : lines_) line->run(moveBy(0.5, {0, chatWindow.height}));
  node("msg_bg").run(fadeTo(0.5, chatGroundOpacity));
  remind();
}

void FightStateView::remind() {
  if (reminder_) return;
  reminder_ = node("chat_btn").add<Sprite>("UIHome/message_2.png");
  reminder_->setOpacity(0);
  ActionSprite unit(reminder_, getActionTable("RemindChatMessage"));
  unit.setOnFinishedCallback([this] { endReminder(); });
  unit.run();
}

void FightStateView::endReminder() {
  if (const auto shown = std::exchange(reminder_, nullptr)) shown->remove();
}

}  // namespace client
