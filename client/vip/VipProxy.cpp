#include "client/vip/VipProxy.h"

#include "client/events/HomeEvents.h"
#include "client/store/PlayerState.h"

namespace client {

VipProxy::VipProxy() {
  serve(Requests::VipProxy_getGiftStatus, "Activity.getGiftBagStatus",
        [](const ServerMessage& reply) {
          if (reply.succeeded()) DataManager::saveVipData(reply.dt);
          return reply.succeeded();
        });
  serve(Requests::VipProxy_ReceiveVipGiftBag, "Activity.receiveVipGiftBag",
        [](const ServerMessage& reply) {
          if (!reply.succeeded()) return false;
          DataManager::applyDrop(readRecord<VipGiftClaimed>(reply.dt).drop);
          DataManager::refreshVipData();
          DataManager::clearNotification("202");
          dispatchEvent(Events::Home_Controller_HomeView_Notifications);
          return true;
        });
}

}  // namespace client
