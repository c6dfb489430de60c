#include "client/warn/WarnController.h"

namespace client {
namespace {

// Closes first: what the button does may open the same dialog again.
std::function<void()> closeThen(View& view, std::function<void()> action) {
  return [&view, action = std::move(action)] {
    const auto then = action;
    view.Close();
    if (then) then();
  };
}

}  // namespace

WarnView::WarnView() : View("WarnView", "warn.WarnUI", ViewType::warn) {
  manner_.popIn = true;
}

void WarnView::update(const WarnRecord& record) {
  panel().text("msg", record.msg);
  panel().button("sure_btn").onTap(closeThen(*this, record.callback));
  panel().button("close_btn").onTap(closeThen(*this, record.closeCallback));
}

ConsumeWarnView::ConsumeWarnView()
    : View("ConsumeWarnView", "warn.ConsumeWarnUI", ViewType::dialog) {
  manner_.popIn = true;
}

void ConsumeWarnView::update(const ConsumeWarnRecord& record) {
  panel().text("msg", record.msg);
  panel().button("sure_btn").onTap(closeThen(*this, record.callback));
  panel().button("cancel_btn").onTap(closeThen(*this, record.cancelCallback));
}

MessageTipView::MessageTipView() : View("MessageTipView", "warn.MessageTipUI", ViewType::dialog) {
  manner_.popIn = true;
}

void MessageTipView::update(const MessageTipRecord& record) {
  panel().text("msg", record.tip);
  panel().holder("confirm_btn").label->setText(record.confirm.label);
  panel().holder("cancel_btn").label->setText(record.cancel.label);
  panel().button("confirm_btn").onTap(closeThen(*this, record.confirm.onClick));
  panel().button("cancel_btn").onTap(closeThen(*this, record.cancel.onClick));
}

void WarnController::initListeners() {
  addEventListener(Events::Warn_Controller_MessageTipView_Show,
                   &WarnController::showMessageTipView);
  addEventListener(Events::Warn_Controller_WarnView_Show, &WarnController::showWarnView);
  addEventListener(Events::Warn_Controller_ConsumeWarnView_Show,
                   &WarnController::showConsumeWarnView);
}

void WarnController::showWarnView(const WarnRecord& record) {
  warn_.Show();
  warn_.update(record);
}

void WarnController::showConsumeWarnView(const ConsumeWarnRecord& record) {
  consume_.Show();
  consume_.update(record);
}

void WarnController::showMessageTipView(const MessageTipRecord& record) {
  messageTip_.Show();
  messageTip_.update(record);
}

}  // namespace client
