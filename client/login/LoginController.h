#pragma once

#include "client/events/Controller.h"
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
  void loginGame();
  void enter(const HttpData& reply);
  void signOn();
  void checkVersion();
  void showVersionView();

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
