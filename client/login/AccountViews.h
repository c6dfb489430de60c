#pragma once

#include <set>
#include <string>
#include <utility>

#include "client/core/View.h"
#include "client/events/LoginEvents.h"

namespace client {

// What the screens for the partner's account share: a way back, a line for errors, and the login
// that ends them all.
class AccountView : public View {
 public:
  using View::View;
  virtual void update() = 0;

 protected:
  std::string typed(const std::string& field) { return panel().editBox(field).text(); }
  void login(const std::string& userName, const std::string& password);
  void setErrorTip(const std::string& tip);
  bool samePasswords();  // tells the player when they are not
  // The service has taken these: from now on only the login is missing, however often the player
  // has to try it.
  void accepted(const std::string& userName, const std::string& password);
  bool wasAccepted(const std::string& userName, const std::string& password) const {
    return accepted_ == std::pair(userName, password);
  }
  engine::Lifetime calls_;

 private:
  std::pair<std::string, std::string> accepted_;
};

class PortInfoView : public AccountView {
 public:
  PortInfoView();
  void update() override;
};

class PortBindView : public AccountView {
 public:
  PortBindView();
  void update() override;

 private:
  std::set<std::string> filled_;  // fields in which the player has been
};

class RegisterPortView : public AccountView {
 public:
  RegisterPortView();
  void update() override;
};

class ChangePortPassView : public AccountView {
 public:
  ChangePortPassView();
  void update() override;
};

}  // namespace client
