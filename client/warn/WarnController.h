#pragma once

#include "client/core/Controller.h"
#include "client/core/View.h"
#include "client/warn/WarnEvents.h"

namespace client {

// A message with one button.
class WarnView : public View {
 public:
  WarnView();
  void update(const WarnRecord& record);
};

// A message with a choice.
class ConsumeWarnView : public View {
 public:
  ConsumeWarnView();
  void update(const ConsumeWarnRecord& record);
};

// Two buttons with words of their own.
class MessageTipView : public View {
 public:
  MessageTipView();
  void update(const MessageTipRecord& record);
};

// Owns the dialogs that any feature opens by notification. One of each kind: a second notification
// refills the open one.
class WarnController : public Controller {
 public:
  void initListeners() override;

 private:
  void showWarnView(const WarnRecord& record);
  void showConsumeWarnView(const ConsumeWarnRecord& record);
  void showMessageTipView(const MessageTipRecord& record);

  WarnView warn_;
  ConsumeWarnView consume_;
  MessageTipView messageTip_;
};

}  // namespace client
