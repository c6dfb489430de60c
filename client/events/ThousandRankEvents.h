#pragma once

#include "client/events/Event.h"

namespace client {

struct ChatMessageRecord;

namespace Events {
inline constexpr Event<> ThousandRank_Controller_ThousandRankView_Show{
    "ThousandRank_Controller_ThousandRankView_Show"};
inline constexpr Event<> ThousandRank_Controller_ExchangeAwardView_refreshHonour{
    "ThousandRank_Controller_ExchangeAwardView_refreshHonour"};
inline constexpr Event<ChatMessageRecord> ThousandRank_Controller_ThousandRankView_message{
    "ThousandRank_Controller_ThousandRankView_message"};
}  // namespace Events

}  // namespace client
