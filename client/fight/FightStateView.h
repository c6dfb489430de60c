#pragma once

#include <array>
#include <functional>
#include <memory>

#include "client/components/StrokeLabel.h"
#include "client/components/UIPanel.h"
#include "client/store/Social.h"

namespace client {

// The bar above a fight: who fights whom, rounds and waves, and what the player may do meanwhile:
// choose a speed, skip, and follow the chat, whose latest line runs through a window at the bottom.
class FightStateView : public UIPanel {
 public:
  enum class Controls { usual, none, preview };
  struct Taps {
    std::function<void(int speed)> setSpeed;
    std::function<void()> jump;
    std::function<void()> again;
  };
  FightStateView(Controls controls, int speed, const Taps& taps);

  void updateFightName(std::string_view attacker, std::string_view defender);
  void addCount(int waves);  // another wave of so many
  void addRound();
  void onTurnFightEnd();  // another wave is to come
  void showOperation();
  void hideOperation();
  void remindChatMessage(const ChatMessageRecord& message);

 private:
  bool previews() const { return controls_ == Controls::preview; }
  void bindTaps(const Taps& taps);
  void changeSpeed(const std::function<void(int)>& setSpeed);
  void showSpeed(bool shown);
  void showChat(bool shown);
  void remind();
  void endReminder();

  Controls controls_;
  int speed_;
  int round_ = 0, wave_ = 0;
  std::array<std::shared_ptr<StrokeLabel>, 2> lines_;  // of the chat: the latest and the one before
  std::shared_ptr<Node> reminder_;
};

}  // namespace client
