#include "client/setting/SettingViews.h"

#include "client/components/Toast.h"
#include "client/core/Run.h"
#include "client/core/Sound.h"
#include "client/core/Surroundings.h"
#include "client/events/SettingEvents.h"
#include "client/events/WarnEvents.h"
#include "engine/controls/EditBox.h"
#include "engine/input/Touch.h"

namespace client {

SettingView::SettingView() : View("SettingView", "setting.SettingUI", ViewType::dialog) {
  manner_.popIn = true;
}

void SettingView::initUI() {
  UIPanel& p = panel();
  bindClose(p.button("close_btn"));
  leadsTo(p.button("gift_btn"), Events::Setting_Controller_GiftView_Show);
  leadsTo(p.button("notice_btn"), Events::Warn_Controller_LatestNewsView_Show);
  if (surroundings().platform != Platform::ios) {
    p.node("exit").setVisible(true);
    p.node("exit_btn").setVisible(true);
    p.button("exit_btn").onTap([] {
      dispatchEvent(Events::Warn_Controller_WarnView_Show,
                    {.msg = exitQuestion, .callback = [] { endGame(); }});
    });
  }
  musicTick_ = addTick("music_btn");
  soundTick_ = addTick("sound_btn");
  // A box switches as soon as it or its word is touched.
  const auto bind = [&p](const std::string& word, const std::function<void()>& change) {
    for (const std::string& part : {word + "_btn", word})
      p.node(part).setTouch({.handle = [change](const Touch& touch) {
        if (touch.phase == TouchPhase::began) change();
        return true;
      }});
  };
  bind("music", [this] {
    setNotPlaySound(isNotPlaySound());
    update();
  });
  bind("sound", [this] {
    setNotPlayEffectSound(isNotPlayEffectSound());
    update();
  });
}

std::shared_ptr<Sprite> SettingView::addTick(const char* box) {
  Node& on = panel().node(box);
  const auto tick = on.add<Sprite>("UIButton/button_32_31_select.png");
  tick->setPosition({on.size().width / 2, on.size().height / 2});
  return tick;
}

void SettingView::update() {
  musicTick_->setVisible(!isNotPlaySound());
  soundTick_->setVisible(!isNotPlayEffectSound());
}

GiftCodeView::GiftCodeView() : View("GiftCodeView", "setting.GiftCodeUI", ViewType::dialog) {}

void GiftCodeView::initUI() {
  bindClose(panel().button("close_btn"));
  panel().button("sure_btn").onTap([this] {
    const std::string code = panel().editBox("code").text();
    if (code.empty()) return Tips("请输入激活码");
    dispatchEvent(Events::Setting_Controller_GiftCode_receive, code);
  });
}

}  // namespace client
