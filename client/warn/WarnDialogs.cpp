#include "client/warn/WarnDialogs.h"

#include <map>

#include "client/components/GameButton.h"
#include "engine/base/Text.h"

namespace client {
namespace {

// The wording of many questions is given, with blanks that would push their lines into the middle.
// There they stand anyway.
std::string withoutIndents(std::string_view question) {
  std::string lines;
  for (const std::string& line : engine::text::split(question, "\n"))
    lines += (lines.empty() ? "" : "\n") +
             line.substr(std::min(line.find_first_not_of(' '), line.size()));
  return lines;
}

}  // namespace

WarnView::WarnView() : View("WarnView", "warn.WarnUI", ViewType::warn) { manner_.popIn = true; }

void WarnView::update(const WarnRecord& record) {
  std::function<void()> refused = record.closeCallback;
  if (!record.passes) {
    alert_ = record;
  } else if (alert_) {
    refused = [before = *alert_] { dispatchEvent(Events::Warn_Controller_WarnView_Show, before); };
  }
  panel().text("msg", record.msg);
  bindClose(panel().button("sure_btn"), record.callback);
  bindClose(panel().button("close_btn"), refused);
}

void WarnView::dispose() { alert_.reset(); }

ConsumeWarnView::ConsumeWarnView()
    : View("ConsumeWarnView", "warn.ConsumeWarnUI", ViewType::dialog) {
  manner_.popIn = true;
}

void ConsumeWarnView::initUI() { place_ = panel().node("msg").position(); }

void ConsumeWarnView::update(const ConsumeWarnRecord& record) {
  const auto words = [this](const char* name, const std::string& own, const char* usual) {
    panel().sprite(name).setPicture(own.empty() ? usual : own);
  };
  words("sure", record.surePicture, "UIButton/sure_52_30.png");
  words("cancel", record.cancelPicture, "UIButton/cancer.png");
  panel().text("msg", withoutIndents(record.msg));
  panel().node("msg").setPosition(place_ + Vec2{record.offsetX, record.offsetY});
  bindClose(panel().button("sure_btn"), record.callback);
  bindClose(panel().button("cancel_btn"), record.closeClickCallBack);
}

MessageTipView::MessageTipView() : View("MessageTipView", "warn.MessageTipUI", ViewType::dialog) {
  manner_.popIn = true;
}

void MessageTipView::update(const MessageTipRecord& record) {
  const auto bind = [this](const char* name, const MessageTipRecord::Choice& choice,
                           const char* usual) {
    MenuItemSprite& button = panel().holder(name);
    button.label->setText(choice.label.empty() ? usual : choice.label);
    bindClose(*button.item, choice.onClick);
  };
  panel().text("msg", record.tip);
  bind("confirm_btn", record.confirm, "确认");
  bind("cancel_btn", record.cancel, "取消");
}

CommonTipsView::CommonTipsView() : View("CommonTipsView", "warn.CommonTipsUI", ViewType::warn) {
  manner_.popIn = true;
}

void CommonTipsView::initUI() {
  bindClose(panel().button("close_btn"));
  left_.reset();
  right_.reset();
}

void CommonTipsView::update(const CommonTipsRecord& record) {
  struct Words {
    const char* picture;
    float y = 0;
  };
  using Kind = CommonTipsRecord::ViewType;
  static const std::map<Kind, Words> words = {{Kind::cost, {"UIButton/btn_txt_buy_56_24.png"}},
                                              {Kind::confirm, {"UIButton/btn_txt_sure_56_26.png"}},
                                              {Kind::recharge, {"UIButton/recharge_83_24.png"}},
                                              {Kind::breakThrough, {"UIStoneShop/break.png", 2}}};
  panel().text("msg", record.labelString);
  const auto place = [this](std::shared_ptr<GameButton>& button, const char* face,
                            const Words& text, const char* name, float x,
                            std::function<void()> tap) {
    if (button) button->remove();
    button = createButton({face, "", ""}, text.picture, {0, text.y}, std::move(tap));
    button->setName(name);
    button->setPosition(screenCenter + Vec2{x, -99});
    panel().addChild(button, 10);
  };
  const int filling = ++fillings_;
  place(left_, "UIButton/red_116_36_nor.png", words.at(record.viewType), "left_btn", -84,
        [this, filling, left = record.leftBtnEvents] {
          left.send();
          if (filling == fillings_) Close();  // what was sent may have brought the next question
        });
  place(right_, "UIButton/blue_116_36_nor.png", {"UIButton/btn_txt_cancel_56_24.png", 2},
        "right_btn", 84, [this, right = record.rightBtnEvents] {
          if (right) return right.send();
          Close();
        });
}

ReminderWarnView::ReminderWarnView()
    : View("ReminderWarnView", "warn.ReminderWarnUI", ViewType::dialog) {
  manner_.popIn = true;
}

void ReminderWarnView::initUI() { bindClose(panel().button("close_btn")); }

void ReminderWarnView::update(std::string_view text, const Way& left, const Way& right) {
  panel().text("msg", text);
  const auto bind = [this](const char* name, const char* button, const Way& way) {
    panel().sprite(name).setPicture(way.picture);
    bindClose(panel().button(button), [to = way.leadsTo] { to.send(); });
  };
  bind("left", "left_btn", left);
  bind("right", "right_btn", right);
}

}  // namespace client
