#include "client/login/LoginController.h"

#include <fmt/format.h>

#include "client/components/Toast.h"
#include "client/core/Alert.h"
#include "client/core/ConfigManager.h"
#include "client/core/Run.h"
#include "client/events/LoginEvents.h"
#include "client/events/WarnEvents.h"
#include "client/login/LoginProxy.h"

namespace client {
namespace {

void tryAgain(const char* tip) {
  Tips(tip);
  dispatchEvent(Events::Login_Controller_LoginServerView_Show);
}

}  // namespace

void LoginController::initListeners() {
  addEventListener(Events::Login_Controller_LoginView_Show, &LoginController::showLoginView);
  addEventListener(Events::Login_Controller_LoginServerView_Show,
                   &LoginController::showLoginServerView);
  opens(Events::Login_Controller_SelectServerView_Show, select_);
  refreshes(Events::Login_Controller_LoginServerView_UpdateServerInfo, server_,
            &LoginServerView::updateServerInfo);
  refreshes(Events::Login_Controller_LoginView_SetTip, login_, &LoginView::setTip);
  addEventListener(Events::Login_Controller_LoginProxy_LoginGame, &LoginController::loginGame);
  opens(Events::Login_Controller_LoginSignView_Show, sign_);
  addEventListener(Events::Login_Controller_LoginSignView_signOn, &LoginController::signOn);
  opens(Events::Login_Controller_GetApkView_Show, getApk_);
  addEventListener(Events::Login_Controller_LoginProxy_CheckVersion,
                   &LoginController::checkVersion);
  addEventListener(Events::Login_Controller_VersionView_Show, &LoginController::showVersionView);
  opens(Events::Login_Controller_PortInfoView_Show, portInfo_);
  opens(Events::Login_Controller_PortBindView_Show, portBind_);
  opens(Events::Login_Controller_RegisterPortView_Show, register_);
  opens(Events::Login_Controller_ChangePortPassView_Show, changePass_);
}

void LoginController::checkVersion() {
  requestVersion([this](const VersionAnswer& answer) {
    if (!answer.came || answer.rc != DATA_SUCC) {
      const auto leave = [this] { endGame([this] { checkVersion(); }); };
      alert(answer.came ? answer.msg : "请检查网络", leave);
    } else if (!answer.apkUrl.empty()) {
      dispatchEvent(Events::Login_Controller_GetApkView_Show, answer.apkUrl);
    } else if (!answer.update.package.empty()) {
      version_.Show();
      version_.update(answer.update);
    } else {
      startAnew();
    }
  });
}

void LoginController::showVersionView() {
  version_.Show();
  checkVersion();
}

void LoginController::showLoginView() {
  if (login_.isShow()) return;  // it is at work already
  login_.Show();
  login_.begin();
}

void LoginController::showLoginServerView() {
  LoginProxy::getServerList([this](const HttpData& reply) {
    if (reply.rc() == EntryCode::notOpenYet) {
      return dispatchEvent(Events::Login_Controller_LoginSignView_Show,
                           readRecord<LoginSignInfo>(reply.dt()));
    }
    const Json& list = engine::json::at(reply.data, "sl");
    if (reply.code != 200 || !list.is_array()) {
      return alert(fmt::format("获取服务器列表,返回code:{}", reply.code),
                   [] { dispatchEvent(Events::Login_Controller_LoginServerView_Show); });
    }
    std::vector<ServerInfo> servers;
    for (const Json& server : list) servers.push_back(readRecord<ServerInfo>(server));
    server_.Show();
    server_.update(std::move(servers));
  });
}

void LoginController::loginGame() {
  if (settings().loginInfo().empty()) return tryAgain("登陆信息为空");
  LoginProxy::getSystemTime([this](const HttpData& reply) {
    const std::string time = engine::json::text(reply.dt(), "t");
    if (time.empty()) return tryAgain("登陆异常");
    LoginProxy::loginGame(time, [this](const HttpData& answer) { enter(answer); });
  });
}

void LoginController::enter(const HttpData& reply) {
  if (reply.rc() == EntryCode::serverFull) return tryAgain("服务器人数已满");
  // Without a token the game server would keep the player waiting for ever.
  if (!engine::json::has(reply.dt(), "tk") || !engine::json::has(reply.dt(), "uid")) {
    Tips("登陆异常");  // perhaps the partner's session has ended: a new login brings another
    return dispatchEvent(Events::Login_Controller_LoginView_Show);
  }
  Json info{{"serverList", Json::array({ConfigManager::getLoginInfoItem("serverInfo")})}};
  for (const char* key : {"tk", "uid", "ptk", "puid", "exti", "title", "notice"})
    info[key] = engine::json::at(reply.dt(), key);
  ConfigManager::saveLoginInfoData(info);
  dispatchEvent(Events::Game_Enter_Logic);
}

void LoginController::signOn() {
  LoginProxy::signOn([this](const HttpData& reply) {
    // A failed check-in leaves what is shown.
    if (sign_.isShow() && reply.code == 200 && reply.dt().is_object())
      sign_.update(readRecord<LoginSignInfo>(reply.dt()));
  });
}

}  // namespace client
