#include "client/login/AccountViews.h"

#include "client/components/Toast.h"
#include "client/core/ConfigManager.h"
#include "client/login/PartnerLogin.h"
#include "client/native/Jni.h"

namespace client {
namespace {
constexpr auto toAccount = [] { dispatchEvent(Events::Login_Controller_PortInfoView_Show); };
}

void AccountView::login(const std::string& userName, const std::string& password) {
  loginPartner(
      userName, password, [] { dispatchEvent(Events::Login_Controller_LoginServerView_Show); },
      calls_.bind([this](const std::string& error) { setErrorTip(error); }));
}

void AccountView::accepted(const std::string& userName, const std::string& password) {
  accepted_ = {userName, password};
  login(userName, password);
}

jni::Done AccountView::ask(std::function<void()> then) {
  asked_ = true;
  return calls_.bind([this, then = std::move(then)](const JniResult& result) {
    asked_ = false;
    if (!result.done()) return setErrorTip(result.error);
    then();
  });
}

void AccountView::setErrorTip(const std::string& tip) {
  if (tip.empty()) return;
  Tips(tip);
  if (!isShow()) return;
  panel().textColor("login_tip", {255, 0, 0});
  panel().text("login_tip", tip);
}

bool AccountView::samePasswords() {
  if (typed("new_pass") == typed("repeat_pass")) return true;
  Tips("重复密码与新设不一致");
  return false;
}

// --- Account management

PortInfoView::PortInfoView() : AccountView("PortInfoView", "login.PortInfoUI", ViewType::panel) {}

void PortInfoView::update() {
  panel().editBox("new_port").setText(ConfigManager::getLoginInfoText("userName"));
  panel().editBox("new_pass").setText(ConfigManager::getLoginInfoText("password"));
  leadsTo(panel().button("back_btn"), Events::Login_Controller_LoginServerView_Show);
  leadsTo(panel().button("register_btn"), Events::Login_Controller_RegisterPortView_Show);
  leadsTo(panel().button("bind_btn"), Events::Login_Controller_PortBindView_Show);
  panel().button("start_btn").onTap([this] { login(typed("new_port"), typed("new_pass")); });
}

// --- A name and password for a guest's account

PortBindView::PortBindView() : AccountView("PortBindView", "login.PortBindUI", ViewType::panel) {}

void PortBindView::update() {
  filled_.clear();
  for (const char* field : {"new_port", "new_pass", "repeat_pass"})
    panel().editBox(field).whenReturned([this, field] { filled_.insert(field); });
  panel().button("back_btn").onTap(toAccount);
  panel().button("finish_btn").onTap([this] {
    const std::string name = typed("new_port"), password = typed("new_pass");
    if (isAsked() || filled_.size() < 3 || !samePasswords()) return;
    if (wasAccepted(name, password)) return login(name, password);
    jni::userBinding(
        name, password, ask([this, name, password] {
          // From now on only the new name opens the account, whatever becomes of the login.
          ConfigManager::saveLoginInfoData(
              {{"userName", name}, {"password", password}, {"isBind", 1}, {"guest", nullptr}});
          Tips("绑定成功");
          accepted(name, password);
        }));
  });
}

// --- A new account

RegisterPortView::RegisterPortView()
    : AccountView("RegisterPortView", "login.RegisterPortUI", ViewType::panel) {}

void RegisterPortView::update() {
  panel().button("back_btn").onTap(toAccount);
  panel().button("finish_btn").onTap([this] {
    if (isAsked() || !samePasswords()) return;
    const std::string name = typed("new_port"), password = typed("new_pass");
    if (name.empty() || password.empty()) return Tips("请输入账号和密码");
    if (wasAccepted(name, password)) return login(name, password);
    // The login stores the account once it is open.
    jni::handRegisterUser(name, password, ask([this, name, password] {
                            Tips("注册成功");
                            accepted(name, password);
                          }));
  });
}

// --- A new password

ChangePortPassView::ChangePortPassView()
    : AccountView("ChangePortPassView", "login.ChangePortPassUI", ViewType::panel) {}

void ChangePortPassView::update() {
  panel().button("back_btn").onTap(toAccount);
  panel().button("finish_btn").onTap([this] {
    if (isAsked() || !samePasswords()) return;
    const std::string password = typed("new_pass");
    jni::changeUserPassword(
        typed("login_pass"), password, ask([this, password] {
          Tips("修改成功");
          ConfigManager::saveLoginInfoData({{"password", password}, {"guest", nullptr}});
          toAccount();
          login(ConfigManager::getLoginInfoText("userName"), password);
        }));
  });
}

}  // namespace client
