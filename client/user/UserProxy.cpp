#include "client/user/UserProxy.h"

#include <fmt/format.h>

#include <algorithm>

#include "client/core/Network.h"
#include "client/home/HomeEvents.h"
#include "client/loading/LoadingEvents.h"
#include "client/store/PlayerState.h"

namespace client {
namespace {
constexpr int noPlayerYet = 2001, banned = 2002;
}

std::string powerOffer() {
  return fmt::format("根据当前VIP等级，今天还可补充{}次体力。本次补充体力120点，需花费{}元宝。",
                     std::max(0, DataManager::getBuyPowerLimit()),
                     std::max(0, DataManager::getNextBuyPowerCostMoney()));
}

UserProxy::UserProxy() {
  takePush("User.loginRq", &UserProxy::loginRq);
  takePush("User.reLoginRq", &UserProxy::reLoginRq);
  takePush("User.pushUserData", &UserProxy::pushUserData);
  takePush("User.pushUser", &UserProxy::pushUser);
  takePush("User.pushMidnightData", &UserProxy::pushMidnightData);
  takePush("User.pushNotifications", &UserProxy::pushNotifications);
  takePush("error", &UserProxy::error);
  serve(Requests::UserProxy_create, &UserProxy::create, &UserProxy::createRq);
  serve(Requests::UserProxy_resumePower, &UserProxy::resumePower, &UserProxy::resumePowerRq);
}

void UserProxy::loginRq(const ServerMessage& reply) {
  if (reply.rc == noPlayerYet) {
    dispatchEvent(Events::Loading_Controller_LoadingView_HideLoading);
    dispatchEvent(Events::User_Controller_CreateView_Show);
  } else if (reply.rc == banned) {
    Network::onErrorMsg("用户已被封号");
  }
}

void UserProxy::reLoginRq(const ServerMessage& reply) {
  if (!reply.succeeded()) return loginRq(reply);
  DataManager::saveAllUserData(reply.dt);
  dispatchEvent(Events::Home_Controller_HomeView_Update);
}

void UserProxy::pushUserData(const ServerMessage& push) {
  DataManager::saveAllUserData(push.dt);
  dispatchEvent(Events::Data_Ready);
}

void UserProxy::pushUser(const ServerMessage& push) {
  DataManager::saveUserInfo(engine::json::at(push.dt, "uinfo"));
  dispatchEvent(Events::Home_Controller_HomeView_Update);
}

void UserProxy::pushMidnightData(const ServerMessage& push) {
  DataManager::saveUserInfo(engine::json::at(push.dt, "uinfo"));
  DataManager::saveBuyPowerTimes(1);  // a new day, nothing bought yet
}

void UserProxy::pushNotifications(const ServerMessage& push) {
  DataManager::saveNotifications(engine::json::at(push.dt, "nfs"));
  dispatchEvent(Events::Home_Controller_HomeView_Notifications);
}

void UserProxy::error(const ServerMessage& message) {
  // Being logged in elsewhere is told when the connection closes.
  const char* text = message.rc == 3001    ? "数据非法"
                     : message.rc == 3002  ? "用户未登录"
                     : message.rc == 3005  ? "用户已被封号"
                     : message.rc == -1000 ? "登录失败"
                                           : nullptr;
  if (text) Network::onErrorMsg(text);
}

int UserProxy::create(const CreatePlayer& ask) {
  return NetReqAct("User.create", writeRecord(ask));
}
int UserProxy::createRq(const ServerMessage& reply) {
  return reply.rc;
}

int UserProxy::resumePower(const ResumePower&) {
  return NetReqAct("User.resumePower");
}

bool UserProxy::resumePowerRq(const ServerMessage& reply) {
  if (!reply.succeeded() || !reply.dt.is_object()) return false;
  DataManager::reduceBuyPowerLimit();
  DataManager::saveUserInfo(engine::json::at(reply.dt, "uinfo"));
  DataManager::saveNextBuyPowerCostMoney(engine::json::small(reply.dt, "nbpc"));
  dispatchEvent(Events::Home_Controller_HomeView_Update);
  return true;
}

}  // namespace client
