#include "client/core/NetReq.h"

#include "client/core/Game.h"

namespace client::NetReq {
namespace {

void ask(std::string_view act, Json data) {
  game().network.NetReqAct(act, std::move(data));
}

void logIn(std::string_view act) {
  const auto text = [](const char* key) { return ConfigManager::getLoginInfoText(key); };
  const std::string token = text("tk");
  // Who plays without an account can be named in the settings.
  if (token.empty()) return ask(act, engine::json::at(game().surroundings.testRequests, act));
  ask(act, {{"uid", text("uid")},
            {"pid", Config::vuxa_parternId},
            {"sid", ConfigManager::getSid()},
            {"ut", 0},
            {"tk", token}});
}

}  // namespace

void User_login() {
  logIn("User.login");
}
void User_reLogin() {
  logIn("User.reLogin");
}

void System_ack(int request, std::string_view act) {
  Json data{{"act", act}};
  if (request != 0) data["reqId"] = request;
  ask("System.ack", std::move(data));
}

void User_recordGuideStep(std::string_view key) {
  ask("User.recordGuideStep", {{"gs", key}});
}

void Activity_receiveRookieGuideGiftBag(int giftBag) {
  ask("Activity.receiveRookieGuideGiftBag", {{"gbid", giftBag}});
}

}  // namespace client::NetReq
