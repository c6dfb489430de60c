#pragma once

#include "client/core/Controller.h"
#include "client/login/AccountViews.h"
#include "client/login/LoginViews.h"
#include "client/login/VersionViews.h"
#include "client/net/WebApi.h"

namespace client {

// Leads from the partner's account over the choice of a server to the game's own login.
class LoginController : public Controller {
 public:
  void initListeners() override;

 private:
  void showLoginView();
  void showLoginServerView();
  void showSelectServerView(const ServerChoice& choice);
  void updateServerInfo(const ServerInfo& server) { server_.updateServerInfo(server); }
  void setTip(const std::string& tip) { login_.setTip(tip); }
  void loginGame();
  void enter(const HttpData& reply);
  void showLoginSignView(const LoginSignInfo& info);
  void signOn();
  void showGetApkView(const std::string& url);
  void checkVersion();
  void showVersionView();
  void showAccount(AccountView& view);
  void showPortInfoView() { showAccount(portInfo_); }
  void showPortBindView() { showAccount(portBind_); }
  void showRegisterPortView() { showAccount(register_); }
  void showChangePortPassView() { showAccount(changePass_); }

  LoginView login_;
  LoginServerView server_;
  SelectServerView select_;
  LoginSignView sign_;
  GetApkView getApk_;
  VersionView version_;
  PortInfoView portInfo_;
  PortBindView portBind_;
  RegisterPortView register_;
  ChangePortPassView changePass_;
};

}  // namespace client
