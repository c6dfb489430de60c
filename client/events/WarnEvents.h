#pragma once

#include <functional>
#include <string>

#include "client/events/Event.h"

namespace client {

// An alert. It closes before it calls back.
struct WarnRecord {
  std::string msg;
  std::function<void()> callback;       // the sure button
  std::function<void()> closeCallback;  // the close button
  // A question out of place: whoever refuses it gets back the alert that stood there.
  bool passes = false;
};

// A question before something is spent. It closes before it calls back.
struct ConsumeWarnRecord {
  std::string msg;  // shown as it is: whoever wants an indent writes it
  std::function<void()> callback;
  std::function<void()> closeClickCallBack;  // the cancel button
  float offsetX = 0, offsetY = 0;            // of the message from its usual place
  std::string surePicture, cancelPicture;    // pictures in place of the buttons' own words
};

// A message with two ways on, each with words of its own: to confirm at the right, to cancel at the
// left.
struct MessageTipRecord {
  struct Choice {
    std::string label;  // empty: the layout's word
    std::function<void()> onClick;
  };
  std::string tip;
  Choice confirm;
  Choice cancel;
};

// A question whose answers are notifications. The left button sends its own and then closes the
// box. The right button only closes the box when it has nothing to send; when it has, the box
// stays.
struct CommonTipsRecord {
  enum class ViewType { cost, confirm, recharge, breakThrough };
  ViewType viewType = ViewType::confirm;
  std::string labelString;
  Notice leftBtnEvents;
  Notice rightBtnEvents;
};

namespace Events {
inline constexpr Event<CommonTipsRecord> Warn_Controller_CommonTipsView_Show{
    "Warn_Controller_CommonTipsView_Show"};
// A bag is full: make room, or make it larger.
inline constexpr Event<> Warn_Controller_HeroBagReminder_Show{
    "Warn_Controller_HeroBagReminder_Show"};
inline constexpr Event<> Warn_Controller_EquipBagReminder_Show{
    "Warn_Controller_EquipBagReminder_Show"};
inline constexpr Event<MessageTipRecord> Warn_Controller_MessageTipView_Show{
    "Warn_Controller_MessageTipView_Show"};
inline constexpr Event<WarnRecord> Warn_Controller_WarnView_Show{"Warn_Controller_WarnView_Show"};
inline constexpr Event<ConsumeWarnRecord> Warn_Controller_ConsumeWarnView_Show{
    "Warn_Controller_ConsumeWarnView_Show"};
inline constexpr Event<> Warn_Controller_LatestNewsView_Show{"Warn_Controller_LatestNewsView_Show"};
}  // namespace Events

}  // namespace client
