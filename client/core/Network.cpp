#include "client/core/Network.h"

#include <utility>

#include "client/core/ConfigManager.h"
#include "client/core/ErrorMap.h"
#include "client/core/Game.h"
#include "client/core/OlderMessages.h"
#include "client/core/Proxy.h"
#include "client/core/Sound.h"
#include "client/core/Toast.h"
#include "client/home/HomeEvents.h"
#include "client/store/Profile.h"
#include "client/warn/WarnEvents.h"
#include "engine/base/Guard.h"
#include "engine/base/Log.h"

namespace client {
namespace {

constexpr int serverError = 3000, loggedInElsewhere = 3003;
constexpr double retrySeconds = 5;

// Which module takes a push. A reply that nobody waits for is routed like one.
constexpr std::pair<std::string_view, const char*> pushes[] = {
    {"User.pushMidnightData", "User"},
    {"User.pushUser", "User"},
    {"User.pushUserData", "User"},
    {"User.loginRq", "User"},
    {"User.reLoginRq", "User"},
    {"User.pushBattleStart", "Battle"},
    {"User.pushReward", "User"},
    {"User.pushNotifications", "User"},
    {"Task.pushTask", "Achievement"},
    {"Chat.pushChatInfo", "Chat"},
    {"System.pushMsg", "System"},
    {"Contest.pushStatus", "Arena"},
    {"Contest.pushMsg", "Arena"},
    {"Contest.pushBattle", "Fight"},
    {"Email.pushNewEmail", "Mail"},
    {"Friend.pushPraise", "Friends"},
    {"OnlyOne.pushBattle", "ThousandRank"},
    {"Equipment.pushEquipList", "Equipment"},
    {"Hero.pushTools", "User"},
    {"Tavern.pushTavernInfo", "User"},
    {"error", "User"},
};

void exitWhereAllowed() {
  GameExit();
}

}  // namespace

// --- Requests

void Network::NetInit() {
  const auto [host, port] = game().serverAddress();
  connection_.open(host, port,
                   [this](auto happening, const std::string& text) { happened(happening, text); });
}

int Network::NetReqAct(std::string_view act, Json data) {
  const int id = ++lastRequest_;
  if (!online_) return id;  // `await` ends it
  Json request{{"act", act}, {"reqId", id}};
  if (!data.is_null()) request["dt"] = data;
  if (DataManager::isOpenAck()) request["rt"] = DataManager::getServerSystemTimeNow();
  if (!data.is_null() && act != "System.ack") asked_[id] = std::move(data);
  engine::log::info("asks {} ({})", act, id);  // never the data: some of it is secret
  connection_.send(engine::json::write(request));
  return id;
}

void Network::await(int request, Pending pending) {
  const bool playerWaits = pending.overlay != 0;
  pending_[request] = std::move(pending);
  if (online_) return;
  // It never left, and no later connection will answer it.
  end(request, Outcome::lost);
  if (playerWaits && overlay_ == 0) tellLoss();
}

void Network::end(int request, Outcome outcome, const ServerMessage* answer) {
  const auto found = pending_.find(request);
  if (found == pending_.end()) return;
  const Pending pending = std::move(found->second);
  pending_.erase(found);
  game().overlay.letGo(pending.overlay);
  if (answer) engine::guarded("answer", pending.answer, *answer);
  if (pending.onEnd) engine::guarded("end of request", pending.onEnd, outcome);
}

// --- Messages

void Network::receive(const std::string& text) {
  auto decoded = engine::json::parse(text);
  if (!decoded || !decoded->is_object()) {
    engine::log::warning("a message is no record");
    return;
  }
  ServerMessage message;
  message.act = engine::json::text(*decoded, "act");
  message.rc = engine::json::small(*decoded, "rc");
  message.reqId = engine::json::small(*decoded, "reqId");
  if (const auto dt = decoded->find("dt"); dt != decoded->end()) message.dt = std::move(*dt);
  if (const auto asked = asked_.find(message.reqId); asked != asked_.end()) {
    message.reqData = std::move(asked->second);
    asked_.erase(asked);
  }
  if (message.rc == loggedInElsewhere) takenOver_ = true;
  if (intercept(message)) return end(message.reqId, Outcome::refused);
  acknowledge(message);
  deliver(message);
}

bool Network::intercept(const ServerMessage& message) {
  if (message.rc == serverError) {
    dispatchEvent(
        Events::Warn_Controller_WarnView_Show,
        {.msg = "哎呀呀T_T，主人\n不知道什么原因系统错误啦\n可能需要重新登录哦！", .callback = [] {
           // Before the first data there is no home to go to.
           if (DataManager::hasPlayer()) dispatchEvent(Events::Home_Controller_HomeView_Show);
         }});
    return true;
  }
  const auto refusal = message.succeeded() ? std::nullopt : refusalOf(message.act, message.rc);
  if (!refusal) return false;
  Tips(refusal->text);
  return !refusal->goesOn;
}

void Network::acknowledge(const ServerMessage& message) {
  if (!DataManager::isOpenAck() || message.act.empty() || message.act == "System.ackRq" ||
      message.act == "error")
    return;
  Json data{{"act", message.act}};
  if (message.reqId != 0) data["reqId"] = message.reqId;
  NetReqAct("System.ack", std::move(data));
}

void Network::deliver(const ServerMessage& message) {
  if (pending_.contains(message.reqId)) return end(message.reqId, Outcome::answered, &message);
  for (const auto& [act, module] : pushes) {
    if (act != message.act) continue;
    Proxy* proxy = facade().proxy(module);
    if (proxy && proxy->receive(message)) return;
  }
  if (!takeOlderMessage(message)) engine::log::info("nobody takes {}", message.act);
}

// --- The connection

void Network::logIn(std::string_view act) {
  const auto text = [](const char* key) { return ConfigManager::getLoginInfoText(key); };
  NetReqAct(act, {{"uid", text("uid")},
                  {"pid", Config::vuxa_parternId},
                  {"sid", ConfigManager::getSid()},
                  {"ut", 0},
                  {"tk", text("tk")}});
}

void Network::happened(engine::Connection::Happening happening, const std::string& text) {
  using Happening = engine::Connection::Happening;
  switch (happening) {
    case Happening::opened:
      online_ = true;
      takenOver_ = false;
      return logIn("User.login");
    case Happening::message:
      return receive(text);
    case Happening::closed:
      return lost();
    case Happening::failed:
      dispatchEvent(Events::Warn_Controller_WarnView_Show,
                    {.msg = "大人，网络有点不给力\n请大人在良好的网络下玩我^_^",
                     .callback = exitWhereAllowed});
      return;
    case Happening::reconnected:
      stopReconnecting();
      online_ = true;
      takenOver_ = false;
      return logIn("User.reLogin");
    case Happening::reconnectFailed:
      if (overlay_ != 0 && !retry_.running()) {
        retry_ = engine::Engine::current().timers.every(
            retrySeconds, [this](double) { connection_.reconnect(); });
      }
      return;
    case Happening::heartBeat:
      return;
  }
}

void Network::lost() {
  online_ = false;
  stopReconnecting();
  asked_.clear();
  while (!pending_.empty()) end(pending_.begin()->first, Outcome::lost);
  if (!takenOver_) playSoundEffect("duanwangtishi");
  tellLoss();
}

void Network::tellLoss() {
  if (takenOver_) {
    dispatchEvent(Events::Warn_Controller_WarnView_Show,
                  {.msg = "大人，您的账号在其他设备上登录\n若非本人操作，请及时修改密码！",
                   .callback = exitWhereAllowed,
                   .closeCallback = exitWhereAllowed});
    return;
  }
  dispatchEvent(Events::Warn_Controller_WarnView_Show,
                {.msg = "大人，网络不给力\n需要您重新连接一下哦！",
                 .callback = [this] { reconnect(); },
                 .closeCallback = exitWhereAllowed});
}

void Network::reconnect() {
  stopReconnecting();
  overlay_ = game().overlay.hold("网络重连中，请稍后", [this] {
    // Too long: the player may ask again.
    stopReconnecting();
    lost();
  });
  connection_.reconnect();
}

void Network::stopReconnecting() {
  retry_.stop();
  game().overlay.letGo(std::exchange(overlay_, 0));
}

void Network::onErrorMsg(const std::string& text) {
  dispatchEvent(Events::Warn_Controller_WarnView_Show, {.msg = text, .callback = exitWhereAllowed});
}

// --- Proxies

const Proxy::Served* Proxy::served(std::string_view request) const {
  const auto found = served_.find(request);
  return found == served_.end() ? nullptr : &found->second;
}

bool Proxy::receive(const ServerMessage& push) {
  const auto found = pushes_.find(push.act);
  if (found == pushes_.end()) return false;
  engine::guarded(push.act, found->second, push);
  return true;
}

int Proxy::NetReqAct(std::string_view act, Json data) {
  return game().network.NetReqAct(act, std::move(data));
}

void sendAny(std::string_view request, std::any ask, std::function<void(const std::any&)> callback,
             RequestOptions options) {
  const std::string module(request.substr(0, request.find("Proxy.")));
  const Proxy* proxy = facade().proxy(module);
  const Proxy::Served* served = proxy ? proxy->served(request) : nullptr;
  if (!served) {
    engine::guard::fail(request, "nobody serves this request");
    if (options.onEnd) options.onEnd(Outcome::refused);
    return;
  }
  const int id = served->ask(ask);
  if (id == 0) {
    if (options.onEnd) options.onEnd(Outcome::refused);
    return;
  }
  game().network.await(id,
                       {.answer =
                            [served, callback = std::move(callback)](const ServerMessage& message) {
                              const std::any got = served->answer(message);
                              if (callback) callback(got);
                            },
                        .onEnd = std::move(options.onEnd),
                        .overlay = options.waits ? game().overlay.hold(options.waitText) : 0});
}

}  // namespace client
