#include "client/net/NetResponseHelper.h"

#include <string_view>
#include <utility>

#include "client/events/Facade.h"
#include "client/net/OlderAnswers.h"
#include "client/net/Proxy.h"
#include "engine/base/Log.h"

namespace client::NetResponseHelper {
namespace {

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

}  // namespace

void route(const ServerMessage& message) {
  for (const auto& [act, module] : pushes) {
    if (act != message.act) continue;
    Proxy* proxy = facade().proxy(module);
    if (proxy && proxy->receive(message)) return;
  }
  if (!bookOlderAnswer(message)) engine::log::info("nobody takes {}", message.act);
}

}  // namespace client::NetResponseHelper
