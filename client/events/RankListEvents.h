#pragma once

#include "client/events/Event.h"

namespace client {

namespace Events {
inline constexpr Event<> RankList_Controller_RankListView_Show{
    "RankList_Controller_RankListView_Show"};
}  // namespace Events

}  // namespace client
