#pragma once

#include <functional>
#include <optional>
#include <set>
#include <string>
#include <utility>

#include "client/events/LoginEvents.h"
#include "client/layer/View.h"
#include "client/native/Jni.h"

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
  // For the answer to a call that changes an account. Until it comes, `isAsked` tells to ignore
  // further taps; a refusal is shown, a success goes on with `then`.
  jni::Done ask(std::function<void()> then);
  bool isAsked() const { return asked_; }

 private:
  void dispose() override { asked_ = false; }  // whoever comes back may try again

  engine::Lifetime calls_;
  std::optional<std::pair<std::string, std::string>> accepted_;
  bool asked_ = false;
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
