#include "client/vip/VipProxy.h"

#include "client/core/News.h"
#include "client/store/Items.h"
#include "client/store/Payments.h"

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
          seen(News::vipGift);
          return true;
        });
}

}  // namespace client
