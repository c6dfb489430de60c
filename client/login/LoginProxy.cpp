#include "client/login/LoginProxy.h"

#include <fmt/format.h>

#include <utility>

#include "client/core/ConfigManager.h"
#include "client/core/Surroundings.h"

namespace client::LoginProxy {
namespace {

std::string stored(const char* key) { return ConfigManager::getLoginInfoText(key); }

// Names this installation to the web API, from the first start on.
std::string installId() {
  std::string id = stored("uuid");
  if (id.empty()) {
    id = fmt::format("{}{}", surroundings().clock.wallSeconds(),
                     Engine::current().random.whole(1, 30000))
             .substr(0, 32);
    ConfigManager::saveLoginInfo("uuid", id);
  }
  return id;
}

}  // namespace

void getServerList(Callback callback) {
  createHTTPRequest("/webApi/getServerList.do",
                    {{"partnerId", std::to_string(Config::partnerId)},
                     {"uuid", installId()},
                     {"imei", stored("imei")},
                     {"puid", stored("userId")}},
                    std::move(callback));
}

void getSystemTime(Callback callback) {
  createHTTPRequest("/webApi/getSysTime.do", {{"t", "2"}}, std::move(callback));
}

void loginGame(const std::string& timestamp, Callback callback) {
  const std::string session = stored("sessionId"), token = stored("token");
  createHTTPRequest("/webApi/login.do",
                    {{"sid", session.empty() ? token : session},
                     {"uid", stored("userId")},
                     {"partnerId", std::to_string(Config::partnerId)},
                     {"serverId", ConfigManager::getSid()},
                     {"sign", stored("sign")},
                     {"timestamp", timestamp},
                     {"token", token.empty() ? session : token},
                     {"ext", engine::json::write({{"uid", stored("userId")}})},
                     {"uuid", installId()}},
                    std::move(callback));
}

void signOn(Callback callback) {
  createHTTPRequest("/webApi/checkIn.do",
                    {{"uuid", installId()}, {"imei", stored("imei")}, {"puid", stored("userId")}},
                    std::move(callback));
}

}  // namespace client::LoginProxy
