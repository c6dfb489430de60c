#pragma once

#include "client/events/Event.h"
#include "client/store/Payments.h"

namespace client {

struct OpenRecharge {
  bool fromMarket = false;  // then its way back leads there
};

namespace Events {
inline constexpr Event<OpenRecharge> Recharge_Controller_RechargeView_Show{
    "Recharge_Controller_RechargeView_Show"};
inline constexpr Event<GoldSetRecord> Recharge_Controller_RechargeProxy_buy{
    "Recharge_Controller_RechargeProxy_buy"};
}  // namespace Events

}  // namespace client
