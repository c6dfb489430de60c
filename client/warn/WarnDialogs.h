#pragma once

#include <optional>

#include "client/events/WarnEvents.h"
#include "client/layer/View.h"

namespace client {

// A message with one button.
class WarnView : public View {
 public:
  WarnView();
  void update(const WarnRecord& record);

 protected:
  void dispose() override;

 private:
  std::optional<WarnRecord> alert_;  // it is not over while a question covers it
};

// A message with a choice.
class ConsumeWarnView : public View {
 public:
  ConsumeWarnView();
  void update(const ConsumeWarnRecord& record);

 protected:
  void initUI() override;

 private:
  Vec2 place_;  // of the message, as the layout has it
};

// Two buttons with words of their own.
class MessageTipView : public View {
 public:
  MessageTipView();
  void update(const MessageTipRecord& record);
};

// A question whose buttons are named after what they lead to. It stays when a full screen opens.
class CommonTipsView : public View {
 public:
  CommonTipsView();
  void update(const CommonTipsRecord& record);

 protected:
  void initUI() override;

 private:
  std::shared_ptr<GameButton> left_, right_;
  int fillings_ = 0;
};

// A full bag, and two ways to mend that.
class ReminderWarnView : public View {
 public:
  struct Way {
    std::string picture;
    Notice leadsTo;
  };
  ReminderWarnView();
  void update(std::string_view text, const Way& left, const Way& right);

 protected:
  void initUI() override;
};

}  // namespace client
