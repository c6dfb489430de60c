#pragma once

#include <optional>
#include <string>

#include "client/events/Event.h"
#include "client/events/Request.h"
#include "client/store/Items.h"

namespace client {

namespace Events {
inline constexpr Event<> Setting_Controller_SettingView_Show{"Setting_Controller_SettingView_Show"};
inline constexpr Event<> Setting_Controller_GiftView_Show{"Setting_Controller_GiftView_Show"};
inline constexpr Event<std::string> Setting_Controller_GiftCode_receive{
    "Setting_Controller_GiftCode_receive"};
}  // namespace Events

namespace Requests {
inline constexpr Request<std::string, std::optional<Drop>> SettingProxy_giftCodeReceive{
    "SettingProxy.giftCodeReceive"};
}

}  // namespace client
