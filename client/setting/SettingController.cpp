#include "client/setting/SettingController.h"

#include "client/components/Toast.h"
#include "client/events/ShowReward.h"
#include "client/store/Items.h"

namespace client {

void SettingController::initListeners() {
  opens(Events::Setting_Controller_SettingView_Show, setting_);
  opens(Events::Setting_Controller_GiftView_Show, gift_);
  addEventListener(Events::Setting_Controller_GiftCode_receive, &SettingController::receiveGift);
}

void SettingController::receiveGift(const std::string& code) {
  sendReq(Requests::SettingProxy_giftCodeReceive, code, [this](const std::optional<Drop>& gift) {
    if (!gift) return;
    Tips("领取成功");
    gift_.Close();
    showReward(*gift);
  });
}

SettingProxy::SettingProxy() {
  serve(Requests::SettingProxy_giftCodeReceive, {"Activity.receiveGiftBag", "code"},
        [](const ServerMessage& reply) -> std::optional<Drop> {
          if (!reply.succeeded()) return std::nullopt;
          const auto gift = readRecord<Drop>(engine::json::at(reply.dt, "dr"));
          DataManager::applyDrop(gift);
          return gift;
        });
}

}  // namespace client
