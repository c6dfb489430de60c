#include "client/update/UpdateVersion.h"

#include <fmt/format.h>

#include "client/core/PicturesAndTexts.h"
#include "client/core/Run.h"
#include "client/core/Surroundings.h"
#include "client/native/Jni.h"
#include "engine/actions/Action.h"

namespace client {
namespace {
constexpr double lastWordsSeconds = 0.8;
}

UpdateVersion::UpdateVersion()
    : panel_(add<UIPanel>("loading.UpdateUI")),
      manager_(surroundings().http, Engine::current().mail) {}

void UpdateVersion::requestVersion() {
  if (alert_) alert_->remove();
  client::requestVersion(bind([this](const VersionAnswer& answer) { answered(answer); }));
}

void UpdateVersion::answered(const VersionAnswer& answer) {
  if (!answer.came || answer.rc != DATA_SUCC)
    return alert(answer.came ? answer.msg : "网络异常,请检查网络",
                 [this] { GameExit([this] { requestVersion(); }); });
  if (!answer.apkUrl.empty())
    return alert("当前游戏版本太旧，请下载并安装最新版本",
                 [url = answer.apkUrl] { jni::openWebPage(url); });
  if (answer.update.package.empty()) return startAnew();
  for (const char* element : {"loading", "tip", "progress_ground", "progress_val"})
    panel_->node(element).setVisible(true);
  const bool begun =
      startUpdate(manager_, answer.update,
                  [this](UpdateManager::Event event, int percent) { loadHandler(event, percent); });
  if (!begun) startAnew();
}

void UpdateVersion::percentHandler(int percent) {
  panel_->progress("loading_frontground").setPercent(static_cast<float>(percent));
  panel_->text("progress_val", fmt::format("加载中:{}%", percent));
}

void UpdateVersion::loadHandler(UpdateManager::Event event, int percent) {
  using Event = UpdateManager::Event;
  if (event == Event::progress) return percentHandler(percent);
  if (event == Event::success || event == Event::errorNoNewVersion) percentHandler(100);
  panel_->text("tip", lastWords(event));
  run(sequence({delay(lastWordsSeconds), call([event] { leaveUpdate(event); })}));
}

void UpdateVersion::ask(const std::string& question, std::function<void()> yes) {
  if (question_) question_->remove();
  constexpr int aboveAlert = 1;
  question_ = put<UIPanel>({}, aboveAlert, "warn.WarnUI");
  question_->addChild(createTranslucentLayer(), -1);
  swallowTouches(*question_);
  question_->text("msg", question);
  question_->button("sure_btn").onTap(std::move(yes));
  question_->button("close_btn").onTap([this] { question_->remove(); });
}

void UpdateVersion::alert(const std::string& msg, std::function<void()> callback) {
  if (alert_) alert_->remove();
  alert_ = add<UIPanel>("loading.VersionAlertUI");
  alert_->text("msg", msg);
  alert_->button("sure_btn").onTap(std::move(callback));
}

}  // namespace client
