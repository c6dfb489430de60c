#include "client/user/UserProxy.h"

#include <fmt/format.h>

#include <algorithm>

#include "client/core/Run.h"
#include "client/events/BagEvents.h"
#include "client/events/BattleEvents.h"
#include "client/events/CarnivalEvents.h"
#include "client/events/FightEvents.h"
#include "client/events/FriendsEvents.h"
#include "client/events/GuideEvents.h"
#include "client/events/HomeEvents.h"
#include "client/events/LoadingEvents.h"
#include "client/events/MeridianEvents.h"
#include "client/events/ThousandRankEvents.h"
#include "client/net/NetEventHandler.h"
#include "client/store/PlayerState.h"

namespace client {
namespace {

bool staminaBought(const ServerMessage& reply) {
  if (!reply.succeeded() || !reply.dt.is_object()) return false;
  DataManager::reduceBuyPowerLimit();
  DataManager::saveUserInfo(engine::json::at(reply.dt, "uinfo"));
  if (engine::json::has(reply.dt, "nbpc"))
    DataManager::saveNextBuyPowerCostMoney(engine::json::small(reply.dt, "nbpc"));
  dispatchEvent(Events::Battle_Controller_SceneView_refreshPower);
  dispatchEvent(Events::Home_Controller_HomeView_Update);
  return true;
}

}  // namespace

UserProxy::UserProxy() {
  takePush("User.loginRq", &UserProxy::loginRq);
  takePush("User.reLoginRq", &UserProxy::reLoginRq);
  takePush("User.pushUserData", &UserProxy::pushUserData);
  takePush("User.pushUser", &UserProxy::pushUser);
  takePush("User.pushMidnightData", &UserProxy::pushMidnightData);
  takePush("User.pushNotifications", &UserProxy::pushNotifications);
  takePush("User.pushReward", &UserProxy::pushReward);
  takePush("Hero.pushTools", &UserProxy::pushTools);
  takePush("Tavern.pushTavernInfo", &UserProxy::pushTavernInfo);
  takePush("error", &UserProxy::error);
  serve(Requests::UserProxy_create, "User.create");
  serve(Requests::UserProxy_resumePower, "User.resumePower", staminaBought);
}

void UserProxy::loginRq(const ServerMessage& reply) {
  if (reply.rc == LoginCode::noPlayerYet) {
    dispatchEvent(Events::Loading_Controller_LoadingView_HideLoading);
    const auto& story = Events::Guide_Controller_OpeningaAnimationView_Show;
    if (facade().isBuilt(story.name)) {
      dispatchEvent(story, reply);
    } else {
      dispatchEvent(Events::User_Controller_CreateView_Show);
    }
  } else if (reply.rc == LoginCode::banned) {
    NetEventHandler::onErrorMsg("用户已被封号");
  }
}

// The connection was lost and is there again, perhaps while the loading bar was waiting for these
// data.
void UserProxy::reLoginRq(const ServerMessage& reply) {
  // Another server has taken the place of the one that knew him.
  if (reply.rc == LoginCode::noPlayerYet && DataManager::hasPlayer()) return startAnew();
  if (reply.rc == LoginCode::noPlayerYet || reply.rc == LoginCode::banned) return loginRq(reply);
  if (!reply.succeeded()) return error(reply);  // what waits for the line would wait forever
  pushUserData(reply);
  dispatchEvent(Events::Home_Controller_HomeView_Update);
}

void UserProxy::pushUserData(const ServerMessage& push) {
  if (DataManager::saveAllUserData(push.dt)) dispatchEvent(Events::Data_Ready);
}

void UserProxy::pushUser(const ServerMessage& push) {
  const Json& user = engine::json::at(push.dt, "uinfo");
  if (const int level = engine::json::small(user, "lv"); level > DataManager::getUserLevel()) {
    DataManager::updateShowGuideStatus(true);
    dispatchEvent(Events::Fight_Controller_FightView_IsShow, {.level = level});
  }
  DataManager::saveUserInfo(user);
  dispatchEvent(Events::Home_Controller_HomeView_Update);
  dispatchEvent(Events::Battle_Controller_SceneView_updatePower);
  dispatchEvent(Events::Meridian_Controller_MeridianView_refreshMoney);
  dispatchEvent(Events::ThousandRank_Controller_ExchangeAwardView_refreshHonour);
}

void UserProxy::pushMidnightData(const ServerMessage& push) {
  if (!push.dt.is_object()) return;
  DataManager::saveMidnightData(push.dt);
  dispatchEvent(Events::Data_NewDay);
}

void UserProxy::pushNotifications(const ServerMessage& push) {
  DataManager::saveNotifications(engine::json::at(push.dt, "nfs"));
  dispatchEvent(Events::Home_Controller_HomeView_Notifications);
  dispatchEvent(Events::Friends_Controller_FriendsView_RefreshNoti);
}

void UserProxy::pushReward(const ServerMessage& push) {
  DataManager::saveCarnivalGiftList(engine::json::at(push.dt, "bos"));
  dispatchEvent(Events::Carnival_Controller_CarnivalView_Update);
  dispatchEvent(Events::Home_Controller_Remind_Receive_GiftRemind);
}

// What is held now, not what was gained.
void UserProxy::pushTools(const ServerMessage& push) {
  if (!push.succeeded()) return;
  DataManager::insertToolsWithoutTranslateAndUpdateNum(engine::json::at(push.dt, "tls"));
  dispatchEvent(Events::Bag_Controller_BagView_RefreshBag);
}

void UserProxy::pushTavernInfo(const ServerMessage& push) {
  DataManager::updateTavernData(engine::json::at(push.dt, "tif"));
}

void UserProxy::error(const ServerMessage& message) {
  // Being logged in elsewhere is told when the connection closes.
  if (message.rc == Fault::loggedInElsewhere || message.rc == Fault::ofServer) return;
  const char* word = message.rc == Fault::unknownAct    ? "非法数据"
                     : message.rc == Fault::notLoggedIn ? "未登录"
                     : message.rc == Fault::banned      ? "你已经被封号"
                     : message.rc == Fault::wrongToken  ? "登录失败"
                                                        : "服务器异常";
  NetEventHandler::onErrorMsg(fmt::format("服务器返回了错误消息：\n{} rc={}", word, message.rc));
}

}  // namespace client
