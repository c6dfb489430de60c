#include "client/components/Stamina.h"

#include <fmt/format.h>

#include <algorithm>

#include "client/core/Alert.h"
#include "client/events/UserEvents.h"
#include "client/events/WarnEvents.h"
#include "client/store/Profile.h"

namespace client {
namespace {

std::string offer() {
  return fmt::format("根据当前VIP等级，今天还可补充{}次体力。本次补充体力120点，需花费{}元宝。",
                     std::max(0, DataManager::getBuyPowerLimit()),
                     std::max(0, DataManager::getNextBuyPowerCostMoney()));
}

}  // namespace

void offerStamina() {
  confirm(offer(), [] { dispatchEvent(Events::User_Controller_UserProxy_resumePower); });
}

void offerMissingStamina() {
  dispatchEvent(Events::Warn_Controller_CommonTipsView_Show,
                {.viewType = CommonTipsRecord::ViewType::cost,
                 .labelString = "当前体力不足!" + offer(),
                 .leftBtnEvents = Events::User_Controller_UserProxy_resumePower});
}

}  // namespace client
