#pragma once

#include <optional>

#include "client/events/Controller.h"
#include "client/fight/FightView.h"

namespace client {

// Opens fights, and keeps from them what would disturb: done tasks and new levels are told when the
// fight has closed.
class FightController : public Controller {
 public:
  void initListeners() override;

 private:
  void showFightView(const FightInfo& fight);
  void startPushFight(const FightResultRecord& fight);
  void fight(const FightRequestRecord& wave);
  void goNext();
  void playFight();
  void closeFight(const CloseFight& how);
  void remindChatMessage(const ChatMessageRecord& message);
  void isFightViewShow(const FightNews& news);
  void checkHaveAchieveTips();

  bool isShown() const { return view_ && view_->isShow(); }
  FightView& show();

  std::optional<FightView> view_;  // since the first fight
};

}  // namespace client
