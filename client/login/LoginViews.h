#pragma once

#include "client/events/LoginEvents.h"
#include "client/layer/View.h"

namespace client {

// The first screen on a phone: starts the partner's service and logs in with the account of this
// device, or makes a guest.
class LoginView : public View {
 public:
  LoginView();
  void begin();
  void setTip(const std::string& tip);  // what is being done

 private:
  void start();
  void registerUser();
  void login(const std::string& userName, const std::string& password,
             const std::function<void()>& opened = nullptr);
  void loginStored();
  void offerWays(const std::string& error);
  void changeAccount();
  void setErrorTip(const std::string& tip);
};

// The chosen server, and the way into the game.
class LoginServerView : public View {
 public:
  LoginServerView();
  void update(std::vector<ServerInfo> servers);
  void updateServerInfo(const ServerInfo& server);
  const ServerInfo* getServerInfo(const std::string& serverId) const;  // null: not in the list

 protected:
  void initUI() override;

 private:
  std::vector<ServerInfo> servers_, remembered_;
  std::string choice_;  // a server; stays for later lists while nothing is remembered
};

class SelectServerView : public View {
 public:
  SelectServerView();
  void update(const ServerChoice& choice);

 protected:
  void initUI() override;

 private:
  void pick(const ServerInfo& server);
};

class LoginSignView : public View {
 public:
  LoginSignView();
  void update(const LoginSignInfo& info);
};

}  // namespace client
