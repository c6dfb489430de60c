#pragma once

#include "client/events/Event.h"
#include "client/store/Record.h"

namespace client {

namespace Events {
inline constexpr Event<WireId> UpgradeStar_Controller_UpgradeStarView_Show{
    "UpgradeStar_Controller_UpgradeStarView_Show"};
}  // namespace Events

}  // namespace client
