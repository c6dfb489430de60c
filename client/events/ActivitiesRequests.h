#pragma once

#include "client/events/ActivitiesEvents.h"
#include "client/events/Request.h"

namespace client {

inline void fields(Fields& field, ClaimRecharge& ask) { field("aid", ask.reward); }
inline void fields(Fields& field, DrawPrize& ask) { field("id", ask.pool); }
inline void fields(Fields& field, ShowSpending& ask) { field("activityId", ask.event); }
inline void fields(Fields& field, ClaimSpending& ask) {
  field("activityId", ask.event);
  field("rewardId", ask.reward);
}

// All tell whether the server agreed; what it sent is in the store then.
namespace Requests {
inline constexpr Request<NoData, bool> ActivitiesProxy_getActivitiesData{
    "ActivitiesProxy.getActivitiesData"};
inline constexpr Request<NoData, bool> ActivitiesProxy_receiveFirstPayGiftBag{
    "ActivitiesProxy.receiveFirstPayGiftBag"};
inline constexpr Request<NoData, bool> ActivitiesProxy_getUserTotalPayRewards{
    "ActivitiesProxy.getUserTotalPayRewards"};
inline constexpr Request<ClaimRecharge, bool> ActivitiesProxy_receiveTotalPayReward{
    "ActivitiesProxy.receiveTotalPayReward"};
inline constexpr Request<NoData, bool> ActivitiesProxy_getOncePayRewardsData{
    "ActivitiesProxy.getOncePayRewardsData"};
inline constexpr Request<ClaimRecharge, bool> ActivitiesProxy_getOncePayRewards{
    "ActivitiesProxy.getOncePayRewards"};
inline constexpr Request<NoData, bool> ActivitiesProxy_getJingcaiData{
    "ActivitiesProxy.getJingcaiData"};
inline constexpr Request<DrawPrize, bool> ActivitiesProxy_getJingxiAward{
    "ActivitiesProxy.getJingxiAward"};
inline constexpr Request<ShowSpending, bool> ActivitiesProxy_getWasteActivity{
    "ActivitiesProxy.getWasteActivity"};
inline constexpr Request<ClaimSpending, bool> ActivitiesProxy_recieveWasteActivity{
    "ActivitiesProxy.recieveWasteActivity"};
}  // namespace Requests

}  // namespace client
