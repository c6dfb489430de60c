#include "client/update/VersionCheck.h"

#include <fmt/format.h>

#include "client/core/Config.h"
#include "client/core/Run.h"
#include "client/core/Surroundings.h"

namespace client {
namespace {
constexpr const char* installedVersionFile = "current-version-code";
// Of the web API: names the newest version when the answer gives no other address.
constexpr const char* versionFile = "/update/version";

double versionIn(const std::optional<std::string>& text) {
  const auto record = text ? engine::json::parse(*text) : std::nullopt;
  return record ? engine::json::number(*record, "version", 3.2) : 3.2;
}
}  // namespace

double dataVersion() { return versionIn(Engine::current().files.read("version.json")); }

std::filesystem::path updateFolder() { return Engine::current().files.writableFolder() / "vuxa"; }

void dropOldUpdates() {
  const std::filesystem::path version = "scripts/version.json";
  const auto updated = engine::readWholeFile(updateFolder() / version);
  const auto shipped = engine::readWholeFile(surroundings().shipped / version);
  std::error_code ignored;
  if (updated && versionIn(updated) <= versionIn(shipped))
    std::filesystem::remove_all(updateFolder(), ignored);
}

void requestVersion(std::function<void(const VersionAnswer&)> done) {
  const std::string version = fmt::format("{:.1f}.{:.1f}", Config::APK_VERSION, dataVersion());
  Engine::current().files.writeOwn(installedVersionFile, version);
  surroundings().http.get(
      surroundings().webApi + "/webApi/checkVersion.do",
      {{"version", version},
       {"partnerId", std::to_string(Config::partnerId)},
       {"fr", ""},
       {"channel", std::to_string(Config::partnerChannel)}},
      [done = std::move(done)](const engine::HttpReply& reply) {
        const auto record = reply.answered() ? engine::json::parse(reply.body) : std::nullopt;
        if (!record || !engine::json::has(*record, "rc")) return done({});
        const Json& newest = engine::json::at(engine::json::at(*record, "dt"), "dt");
        const auto text = [&](const char* key) { return engine::json::text(newest, key); };
        done({.came = true,
              .rc = engine::json::small(*record, "rc"),
              .msg = engine::json::text(*record, "msg"),
              .apkUrl = text("apkUrl"),
              .update = {.package = text("resUrl"), .version = text("verUrl")}});
      });
}

bool startUpdate(UpdateManager& manager, const UpdateManager::Addresses& addresses,
                 UpdateManager::Handler handler) {
  const std::string& key = surroundings().updateKey;
  if (key.empty()) return false;  // nobody could tell a good one
  const std::string partner = "vuxa/3platform/" + std::to_string(Config::partnerId);
  for (const std::string& folder : {std::string("vuxa/res"), std::string("vuxa/scripts"),
                                    partner + "/res", partner + "/scripts"})
    if (!Engine::current().files.makeFolder(folder)) return false;
  UpdateManager::Addresses from = addresses;
  if (from.version.empty()) from.version = surroundings().webApi + versionFile;
  manager.start(from, Engine::current().files.readOwn(installedVersionFile).value_or(""),
                {.publicKey = key, .newerThan = dataVersion(), .folder = updateFolder()},
                std::move(handler));
  return true;
}

void leaveUpdate(UpdateManager::Event event) {
  const auto& restart = surroundings().restart;
  if (event == UpdateManager::Event::success && restart) return restart();
  startAnew();
}

const char* lastWords(UpdateManager::Event event) {
  using Event = UpdateManager::Event;
  return event == Event::success             ? "更新成功"
         : event == Event::errorNetwork      ? "网络出错！"
         : event == Event::errorNoNewVersion ? "已是最新"
         : event == Event::errorUncompress   ? "解压出错"
                                             : "未知错误";
}

}  // namespace client
