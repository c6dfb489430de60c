#include "client/net/NetEventHandler.h"

#include <utility>

#include "client/core/Alert.h"
#include "client/core/ConfigManager.h"
#include "client/core/Run.h"
#include "client/core/Sound.h"
#include "client/core/Surroundings.h"
#include "client/events/WarnEvents.h"
#include "client/net/NetReq.h"
#include "client/net/Network.h"
#include "client/net/WaitingUIPanel.h"
#include "engine/base/Text.h"

namespace client {
namespace {
constexpr double retrySeconds = 5;

std::pair<std::string, int> serverAddress() {
  const Surroundings& around = surroundings();
  const int port =
      around.platform == Platform::desktop
          ? 20000
          : static_cast<int>(engine::text::whole(ConfigManager::getPort()).value_or(10000));
  if (!around.gameServer.empty())
    return {around.gameServer, around.gamePort ? around.gamePort : port};
  return {ConfigManager::getSid() + "." + around.socketDomain, port};
}

// Where the game goes on all the same, it begins anew, with a new login.
void leave() {
  GameExit([] { startAnew(); });
}
}  // namespace

void NetEventHandler::close() {
  stopReconnecting();
  online_ = false;
  network_.loseAll();
  connection_.close();
}

void NetEventHandler::open() {
  stopReconnecting();
  online_ = false;
  network_.loseAll();
  const auto [host, port] = serverAddress();
  connection_.open(host, port,
                   [this](auto happening, const std::string& text) { happened(happening, text); });
}

// News may cross with what was done here meanwhile: it counts only where it fits.
void NetEventHandler::happened(engine::Connection::Happening happening, const std::string& text) {
  using Happening = engine::Connection::Happening;
  switch (happening) {
    case Happening::opened:
      return onSocketOpen();
    case Happening::message:
      if (online_) network_.receive(text);
      return;
    case Happening::failed:
      return onSocketError();
    case Happening::closed:
      if (online_) onSocketClose();
      return;
    case Happening::reconnected:
      if (!online_) onSocketReconnectSucc();
      return;
    case Happening::reconnectFailed:
      return onSocketReconnectFailed();
    case Happening::heartBeat:
      return;
  }
}

void NetEventHandler::onSocketOpen() {
  online_ = true;
  relogin_ = false;
  NetReq::login();
}

void NetEventHandler::onSocketError() {
  onErrorMsg("大人，网络有点不给力\n请大人在良好的网络下玩我^_^");
}

void NetEventHandler::onSocketClose() {
  online_ = false;
  network_.loseAll();
  if (!relogin_) playSoundEffect("duanwangtishi");
  tellLoss();
}

void NetEventHandler::onSocketReconnectSucc() {
  stopReconnecting();
  online_ = true;
  relogin_ = false;
  NetReq::loginAgain();
}

void NetEventHandler::onSocketReconnectFailed() {
  if (!retries_ || reconnectTimer_.running()) return;
  reconnectTimer_ = engine::Engine::current().timers.every(
      retrySeconds, [this](double) { connection_.reconnect(); });
}

void NetEventHandler::giveUp() {
  stopReconnecting();
  connection_.close();
  onSocketClose();
}

void NetEventHandler::tellLoss() {
  if (retries_) return;  // it is on its way back
  if (relogin_) {
    return alert("大人，您的账号在其他设备上登录\n若非本人操作，请及时修改密码！", leave);
  }
  dispatchEvent(Events::Warn_Controller_WarnView_Show,
                {.msg = "大人，网络不给力\n需要您重新连接一下哦！",
                 .callback = [this] { reconnect(); },
                 .closeCallback = [this] { GameExit([this] { tellLoss(); }); }});
}

void NetEventHandler::reconnect() {
  if (online_) return;  // the alert was an old one
  stopReconnecting();
  retries_ = true;
  overlay_ = overlay().hold("网络重连中，请稍后", [this] { closeReconnectTimer(); });
  connection_.reconnect();
}

void NetEventHandler::closeReconnectTimer() {
  retries_ = false;
  reconnectTimer_.stop();
}

void NetEventHandler::stopReconnecting() {
  closeReconnectTimer();
  overlay_.stop();
}

void NetEventHandler::onErrorMsg(const std::string& text) {
  dispatchEvent(Events::Warn_Controller_WarnView_Show, {.msg = text, .callback = leave});
}

}  // namespace client
