#include "client/carnival/CarnivalProxy.h"

#include "client/events/CarnivalRequests.h"
#include "client/store/Items.h"
#include "client/store/Profile.h"

namespace client {
namespace {

std::optional<Drop> taken(const ServerMessage& reply) {
  if (!reply.succeeded()) return std::nullopt;
  const auto answer = readRecord<LevelGiftTaken>(reply.dt);
  DataManager::applyDrop(answer.drop);
  return answer.drop;
}

bool saved(const ServerMessage& reply, const Contact& contact) {
  if (!reply.succeeded()) return false;
  DataManager::saveUserQQ(contact.qq);
  DataManager::saveUserMobile(contact.mobile);
  return true;
}

}  // namespace

CarnivalProxy::CarnivalProxy() {
  serve(Requests::CarnivalProxy_getGift, "Activity.reciveLevelReward", taken);
  serve(Requests::CarnivalProxy_upLoad, "User.saveMobile", saved);
}

}  // namespace client
