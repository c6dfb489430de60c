#include "client/native/Jni.h"

#include <algorithm>

#include "client/core/ConfigManager.h"
#include "client/core/Surroundings.h"
#include "client/store/Profile.h"
#include "engine/base/Log.h"

namespace client {

bool JniResult::brings(std::initializer_list<const char*> needed) const {
  return (done() || status == Status::unclear) &&
         std::all_of(needed.begin(), needed.end(),
                     [this](const char* field) { return engine::json::has(fields, field); });
}

namespace jni {
namespace {

JniResult::Status statusOf(const Json& answer) {
  using Status = JniResult::Status;
  switch (engine::json::small(answer, "status", 0)) {
    case 0:
      return Status::done;
    case 2000:
      return Status::cancelled;
    case 3000:
      return Status::failed;
    default:
      return Status::unclear;
  }
}

// What is not known is left out.
Json known(Json fields) {
  for (auto field = fields.begin(); field != fields.end();)
    field = field->is_null() ? fields.erase(field) : std::next(field);
  return fields;
}

void call(int method, Json fields, Done done) {
  fields = known(std::move(fields));
  fields["javaMethodId"] = method;
  surroundings().bridge.call(fields, [done = std::move(done)](const std::optional<Json>& answer) {
    if (!done) return;
    JniResult result;
    if (answer) {
      result.status = statusOf(*answer);
      result.error = engine::json::text(*answer, "error");
      result.fields = *answer;
    }
    done(result);
  });
}

}  // namespace

void initSDK(Done done) { call(1, Json::object(), std::move(done)); }
void registerUser(Done done) { call(2, Json::object(), std::move(done)); }

void login(const std::string& userName, const std::string& password, Done done) {
  call(3, {{"userName", userName}, {"password", password}}, std::move(done));
}

void userBinding(const std::string& newUserName, const std::string& newPassword, Done done) {
  call(4,
       {{"userId", ConfigManager::getLoginInfoItem("userId")},
        {"newUserName", newUserName},
        {"oldPassword", ConfigManager::getLoginInfoText("password")},
        {"newPassword", newPassword}},
       std::move(done));
}

void changeUserPassword(const std::string& oldPassword, const std::string& newPassword, Done done) {
  call(5,
       {{"userId", ConfigManager::getLoginInfoItem("userId")},
        {"oldPassword", oldPassword},
        {"newPassword", newPassword}},
       std::move(done));
}

void handRegisterUser(const std::string& userName, const std::string& password, Done done) {
  call(6, {{"userName", userName}, {"password", password}}, std::move(done));
}

void startPay(Json order, Done done) {
  order["ptk"] = ConfigManager::getLoginInfoItem("ptk");
  order["puid"] = ConfigManager::getLoginInfoItem("puid");
  order = known(std::move(order));
  Json fields{{"payInfo", engine::json::write(order)}};
  // Two partners want some of it apart.
  if (Config::partnerId == 1001 || Config::partnerId == 1101) {
    for (const char* key :
         {"notifyUrl", "privateInfo", "gameOrderId", "price", "userId", "quantity", "waresId"})
      fields[key] = engine::json::at(order, key);
    fields["amount"] = engine::json::at(order, "price");
    fields["roleId"] = DataManager::getUserInfo().playerId.sent();
    fields["roleName"] = DataManager::getUserName();
  }
  call(7, std::move(fields), std::move(done));
}

void playVideo(const std::string& path, Done done) {
  call(9, {{"url", "res/" + path}}, std::move(done));
}
void exitGame() { call(10, Json::object(), nullptr); }

void share(int type, const Json& content) {
  if (const auto& start = surroundings().startShare)
    start(engine::json::write({{"type", type}, {"jsonObject", content}}));
}

void submitExtend(const Role& role) {
  call(11,
       {{"roleId", role.roleId},
        {"roleName", role.roleName},
        {"roleLevel", role.roleLevel},
        {"zoneId", role.zoneId},
        {"zoneName", role.zoneName}},
       nullptr);
}
void showCenter() { call(12, Json::object(), nullptr); }

void openWebPage(const std::string& url) {
  if (!url.starts_with("https://") && !url.starts_with("http://"))
    return engine::log::warning("no web page, not opened");
  call(8, {{"url", url}}, nullptr);
}

}  // namespace jni
}  // namespace client
