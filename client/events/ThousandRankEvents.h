#pragma once

#include "client/events/Event.h"

namespace client {

namespace Events {
inline constexpr Event<> ThousandRank_Controller_ThousandRankView_Show{
    "ThousandRank_Controller_ThousandRankView_Show"};
inline constexpr Event<> ThousandRank_Controller_ExchangeAwardView_refreshHonour{
    "ThousandRank_Controller_ExchangeAwardView_refreshHonour"};
}  // namespace Events

}  // namespace client
