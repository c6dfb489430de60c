#include "client/login/LoginViews.h"

#include <fmt/format.h>

#include <algorithm>

#include "client/components/ScrollGridView.h"
#include "client/components/Toast.h"
#include "client/core/ConfigManager.h"
#include "client/core/Sound.h"
#include "client/core/Surroundings.h"
#include "client/events/WarnEvents.h"
#include "client/login/PartnerLogin.h"
#include "client/native/Jni.h"
#include "client/update/VersionCheck.h"
#include "engine/input/Touch.h"

namespace client {
namespace {

std::string statusPicture(const ServerInfo& server) {
  return fmt::format("UILogin/{}.png", server.status);
}

std::vector<ServerInfo> rememberedServers() {
  std::vector<ServerInfo> servers;
  const Json& stored = ConfigManager::getLoginInfoItem("serverList");
  if (stored.is_array()) {
    for (const Json& server : stored) servers.push_back(readRecord<ServerInfo>(server));
  }
  return servers;
}

}  // namespace

// --- LoginView

LoginView::LoginView() : View("LoginView", "login.LoginUI", ViewType::panel) {}

void LoginView::begin() {
  panel().textColor("login_tip", {251, 255, 255});
  panel().text("login_tip", "正在初始化sdk ...");
  jni::initSDK(panel().bind([this](const JniResult&) { start(); }));
}

void LoginView::start() {
  if (ConfigManager::getLoginInfoText("userId").empty()) return registerUser();
  const bool bound = engine::json::flag(settings().loginInfo(), "isBind");
  const auto later = engine::json::whole(ConfigManager::getLoginInfoItem("key_click_after_talk"));
  const std::int64_t now = surroundings().clock.wallSeconds();
  if (bound || (later && now - *later <= (Config::bindReminderHours - 1) * 3600))
    return loginStored();
  dispatchEvent(
      Events::Warn_Controller_MessageTipView_Show,
      {.tip = "为了您的账号安全，建议绑定账号。",
       .confirm = {"现在就去", [] { dispatchEvent(Events::Login_Controller_PortBindView_Show); }},
       .cancel = {"以后再说", [this] {
                    loginStored();
                    ConfigManager::saveLoginInfo("key_click_after_talk",
                                                 surroundings().clock.wallSeconds());
                  }}});
}

void LoginView::registerUser() {
  jni::registerUser(panel().bind([this](const JniResult& result) {
    if (!result.brings({"userName", "password"})) return offerWays(result.error);
    const std::string name = engine::json::text(result.fields, "userName");
    login(name, engine::json::text(result.fields, "password"), [name] {
      ConfigManager::saveLoginInfo("guest", name);  // its password is nobody's own
    });
  }));
}

void LoginView::loginStored() {
  const std::string password = ConfigManager::getLoginInfoText("password");
  // What was typed is kept by the platform or not at all.
  if (password.empty()) return dispatchEvent(Events::Login_Controller_PortInfoView_Show);
  login(ConfigManager::getLoginInfoText("userName"), password);
}

void LoginView::login(const std::string& userName, const std::string& password,
                      const std::function<void()>& opened) {
  loginPartner(
      userName, password,
      [opened] {
        if (opened) opened();
        dispatchEvent(Events::Login_Controller_LoginServerView_Show);
      },
      panel().bind([this](const std::string& error) { offerWays(error); }));
}

// A changed password or a service that is away must not lock the device out.
void LoginView::offerWays(const std::string& error) {
  setErrorTip(error);
  dispatchEvent(Events::Warn_Controller_MessageTipView_Show,
                {.tip = error.empty() ? "没有登录成功。" : error,
                 .confirm = {"再试一次", [this] { start(); }},
                 .cancel = {"换个账号", [this] { changeAccount(); }}});
}

// A guest has nothing that he could type: where the service has forgotten him, he begins anew. The
// stored account stays until the new one is open.
void LoginView::changeAccount() {
  const auto toAccount = [] { dispatchEvent(Events::Login_Controller_PortInfoView_Show); };
  const std::string guest = ConfigManager::getLoginInfoText("guest");
  if (guest.empty() || guest != ConfigManager::getLoginInfoText("userName")) return toAccount();
  dispatchEvent(Events::Warn_Controller_MessageTipView_Show,
                {.tip = "要以新游客的身份从头开始吗？\n原来的游客账号就找不回来了。",
                 .confirm = {"从头开始", [this] { registerUser(); }},
                 .cancel = {"登录账号", toAccount}});
}

void LoginView::setErrorTip(const std::string& tip) {
  if (tip.empty()) return;
  panel().textColor("login_tip", {255, 0, 0});
  panel().text("login_tip", tip);
}

void LoginView::setTip(const std::string& tip) {
  if (tip.empty()) return;
  panel().textColor("login_tip", white);
  panel().text("login_tip", "正在" + tip + " ...");
}

// --- LoginServerView

LoginServerView::LoginServerView()
    : View("LoginServerView", "login.LoginServerUI", ViewType::panel) {}

void LoginServerView::initUI() {
  panel().text("version_info",
               fmt::format("版本号:{:.1f}.{:.1f}", Config::APK_VERSION, dataVersion()));
  leadsTo(panel().button("loginInfo_btn_btn"), Events::Login_Controller_PortInfoView_Show);
  panel().button("change_btn_btn").onTap([this] {
    if (servers_.empty()) return dispatchEvent(Events::Login_Controller_LoginServerView_Show);
    ServerChoice choice{servers_, remembered_};
    if (choice.remembered.empty()) choice.remembered = {servers_.front()};
    dispatchEvent(Events::Login_Controller_SelectServerView_Show, choice);
  });
  panel().button("start_btn_btn").onTap([this] {
    Close();
    dispatchEvent(Events::Login_Controller_LoginProxy_LoginGame);
  });
}

void LoginServerView::update(std::vector<ServerInfo> servers) {
  servers_ = std::move(servers);
  remembered_.clear();
  // What is remembered shows as the new list has it; a server that is gone is forgotten.
  for (const ServerInfo& old : rememberedServers())
    if (const ServerInfo* now = getServerInfo(old.serverId)) remembered_.push_back(*now);
  panel().button("start_btn_btn").setEnabled(!servers_.empty());
  if (servers_.empty()) return Tips("暂时没有服务器，请点选择服务器再试");
  if (choice_.empty() && !remembered_.empty()) choice_ = remembered_.front().serverId;
  const ServerInfo* chosen = getServerInfo(choice_);
  if (!chosen) chosen = &servers_.front();
  updateServerInfo(*chosen);
}

const ServerInfo* LoginServerView::getServerInfo(const std::string& serverId) const {
  const auto found = std::find_if(servers_.begin(), servers_.end(),
                                  [&](const auto& s) { return s.serverId == serverId; });
  return found == servers_.end() ? nullptr : &*found;
}

void LoginServerView::updateServerInfo(const ServerInfo& server) {
  choice_ = server.serverId;
  panel().text("server_name", server.serverName);
  ConfigManager::saveLoginInfo("serverInfo", writeRecord(server));
}

// --- SelectServerView

SelectServerView::SelectServerView()
    : View("SelectServerView", "login.SelectServerUI", ViewType::dialog) {
  manner_.popIn = true;
}

// A touch that ends beside the dialog closes it.
void SelectServerView::initUI() {
  panel().setTouch({.swallows = false, .everywhere = true, .handle = [this](const Touch& touch) {
                      const bool ended =
                          touch.phase == TouchPhase::ended || touch.phase == TouchPhase::cancelled;
                      if (ended && !panel().node("bg").screenBounds().contains(touch.at)) Close();
                      return true;
                    }});
}

void SelectServerView::pick(const ServerInfo& server) {
  const ServerInfo picked = server;
  dispatchEvent(Events::Login_Controller_LoginServerView_UpdateServerInfo, picked);
  Close();
}

void SelectServerView::update(const ServerChoice& choice) {
  bindClose(panel().button("back_btn"));
  for (int i = 0; i < 2; ++i) {
    const std::string number = std::to_string(i + 1);
    const bool there = i < static_cast<int>(choice.remembered.size());
    panel().node("last" + number + "_btn").setVisible(there);
    panel().node("last_status" + number).setVisible(there);
    panel().node("last_name" + number).setVisible(there);
    if (!there) continue;
    const ServerInfo server = choice.remembered[i];
    panel().text("last_name" + number, server.serverName);
    panel().sprite("last_status" + number).setPicture(statusPicture(server));
    panel().button("last" + number + "_btn").onTap([this, server] { pick(server); });
  }
  panel().list().fill(choice.all, [this](ScrollItem& cell, const ServerInfo& server) {
    cell.text("name", server.serverName);
    cell.sprite("status").setPicture(statusPicture(server));
    GameButton& button = cell.button("label_bg_btn");
    button.setScroll(Button::Axis::vertical);
    button.onTap([this, server] { pick(server); });
  });
}

// --- LoginSignView

LoginSignView::LoginSignView() : View("LoginSignView", "login.LoginSignUI", ViewType::panel) {}

void LoginSignView::update(const LoginSignInfo& info) {
  playTownMusic();
  panel().text("award", fmt::to_string(info.gold));
  panel().text("people", fmt::to_string(info.total));
  panel().text("title", info.title);
  GameButton& sign = panel().button("sign_btn");
  sign.setEnabled(info.state == 0);
  leadsTo(sign, Events::Login_Controller_LoginSignView_signOn);
}

}  // namespace client
