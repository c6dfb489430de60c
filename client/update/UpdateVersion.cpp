#include "client/update/UpdateVersion.h"

#include <fmt/format.h>

#include "client/core/Game.h"
#include "client/native/Jni.h"
#include "engine/actions/Action.h"

namespace client {
namespace {

constexpr double packageVersion = 3.0;
constexpr double lastWordsSeconds = 0.8;
constexpr const char* installedVersionFile = "current-version-code";

}  // namespace

UpdateVersion::UpdateVersion()
    : panel_(add<UIPanel>("loading.UpdateUI")),
      manager_(game().surroundings.http, game().engine.mail) {}

void UpdateVersion::requestVersion() {
  const std::string version = fmt::format("{:.1f}.{:.1f}", packageVersion, game().version());
  game().files.writeOwn(installedVersionFile, version);
  game().surroundings.http.get(
      game().surroundings.webApi + "/webApi/checkVersion.do",
      {{"version", version},
       {"partnerId", std::to_string(Config::vuxa_parternId)},
       {"fr", ""},
       {"channel", std::to_string(Config::vuxa_channel)}},
      bind([this](const engine::HttpReply& reply) {
        const auto record = reply.answered() ? engine::json::parse(reply.body) : std::nullopt;
        if (!record) return alert("网络异常,请检查网络", [] { GameExit(); });
        answered(*record);
      }));
}

void UpdateVersion::answered(const Json& reply) {
  if (engine::json::small(reply, "rc") != 1000)
    return alert(engine::json::text(reply, "msg"), [] { GameExit(); });
  const Json& newest = engine::json::at(engine::json::at(reply, "dt"), "dt");
  const std::string package = engine::json::text(newest, "apkUrl"),
                    data = engine::json::text(newest, "resUrl");
  if (!package.empty()) {
    alert("当前游戏版本太旧，请下载并安装最新版本", [package] { jni::brower(package); });
  } else if (!data.empty()) {
    update({.package = data, .version = engine::json::text(newest, "verUrl")});
  } else {
    game().startup(false);
  }
}

void UpdateVersion::update(const UpdateManager::Addresses& addresses) {
  for (const char* element : {"loading", "tip", "progress_val"})
    panel_->node(element).setVisible(true);
  const std::string partner = "vuxa/3platform/" + std::to_string(Config::vuxa_parternId);
  for (const std::string& folder : {std::string("vuxa/res"), std::string("vuxa/scripts"),
                                    partner + "/res", partner + "/scripts"})
    if (!game().files.makeFolder(folder)) return game().startup(false);
  manager_.start(addresses, game().files.readOwn(installedVersionFile).value_or(""),
                 game().surroundings.updateKey, game().updateFolder(),
                 [this](UpdateManager::Event event, int percent) { loadHandler(event, percent); });
}

void UpdateVersion::percentHandler(int percent) {
  panel_->progress("loading_frontground").setPercent(static_cast<float>(percent));
  panel_->text("progress_val", fmt::format("加载中:{}%", percent));
}

void UpdateVersion::loadHandler(UpdateManager::Event event, int percent) {
  using Event = UpdateManager::Event;
  if (event == Event::progress) return percentHandler(percent);
  if (event == Event::success || event == Event::errorNoNewVersion) percentHandler(100);
  panel_->text("tip", event == Event::success             ? "更新成功"
                      : event == Event::errorNetwork      ? "网络出错！"
                      : event == Event::errorNoNewVersion ? "已是最新"
                                                          : "解压出错");
  run(sequence({delay(lastWordsSeconds), call([event] {
                  const auto& restart = game().surroundings.restart;
                  // What has been read already is old now.
                  if (event == Event::success && restart) return restart();
                  game().startup(false);
                })}));
}

void UpdateVersion::alert(const std::string& msg, std::function<void()> callback) {
  if (alert_) alert_->remove();
  alert_ = add<UIPanel>("loading.VersionAlertUI");
  alert_->text("msg", msg);
  alert_->button("sure_btn").onTap(std::move(callback));
}

}  // namespace client
