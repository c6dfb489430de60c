#include "client/login/VersionViews.h"

#include <fmt/format.h>

#include "client/core/Run.h"
#include "client/core/Surroundings.h"
#include "client/native/Jni.h"

namespace client {
namespace {
constexpr int firstTarget = 20;  // the bar moves before the first byte has come
constexpr double lastWordsSeconds = 1;
}  // namespace

GetApkView::GetApkView() : View("GetApkView", "login.GetApkUI", ViewType::dialog) {}

void GetApkView::update(const std::string& url) {
  panel().button("sure_btn").onTap([url] { jni::openWebPage(url); });
}

VersionView::VersionView()
    : View("VersionView", "login.VersionUI", ViewType::dialog),
      manager_(surroundings().http, Engine::current().mail) {}

void VersionView::initUI() {
  light_ = panel().add<Sprite>("UILoading/light.png");
  light_->setAnchor({1, 0.5F});
  panel().every(Timers::everyTick, [this] { climb(); });
  percentHandler(0);
}

void VersionView::update(const UpdateManager::Addresses& addresses) {
  shown_ = 0;
  target_ = firstTarget;
  percentHandler(0);
  const bool begun = startUpdate(manager_, addresses,
                                 panel().bind([this](UpdateManager::Event event, int percent) {
                                   loadHandler(event, percent);
                                 }));
  if (!begun) startAnew();
}

void VersionView::climb() {
  if (shown_ < target_) percentHandler(++shown_);
}

void VersionView::percentHandler(int percent) {
  UIPanel& p = panel();
  p.progress("loading_frontground").setPercent(static_cast<float>(percent));
  p.text("progress_val", fmt::format("加载中:{}%", percent));
  light_->setPosition({150 + 5.4F * static_cast<float>(percent), p.node("loading").position().y});
  light_->setVisible(percent < 100);
}

void VersionView::loadHandler(UpdateManager::Event event, int percent) {
  using Event = UpdateManager::Event;
  if (event == Event::progress) {
    target_ = percent;
    return;
  }
  if (event == Event::success || event == Event::errorNoNewVersion) {
    percentHandler(shown_ = target_ = 100);
  }
  panel().text("tip", lastWords(event));
  leaving_ = Engine::current().timers.after(lastWordsSeconds, [event] { leaveUpdate(event); });
}

}  // namespace client
