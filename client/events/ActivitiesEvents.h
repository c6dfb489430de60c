#pragma once

#include "client/events/Event.h"
#include "client/tables/Ids.h"

namespace client {

// A step of an event that rewards recharging.
struct ClaimRecharge {
  int reward = 0;
};

struct DrawPrize {
  int pool = 0;
  ItemRef tickets;  // what the draw takes from the bag; none when it is free or paid in ingots
};

struct ShowSpending {
  int event = 0;
};
struct ClaimSpending {
  int event = 0;
  int reward = 0;
};

namespace Events {
inline constexpr Event<> Activities_Controller_ActivitiesView_Show{
    "Activities_Controller_ActivitiesView_Show"};
inline constexpr Event<> Activities_Controller_ActivitiesProxy_getFirstAward{
    "Activities_Controller_ActivitiesProxy_getFirstAward"};
inline constexpr Event<> Activities_Controller_ActivitiesView_getTotalRecharge{
    "Activities_Controller_ActivitiesView_getTotalRecharge"};
inline constexpr Event<ClaimRecharge> Activities_Controller_ActivitiesView_getTotalAward{
    "Activities_Controller_ActivitiesView_getTotalAward"};
inline constexpr Event<> Activities_Controller_ActivitiesView_getOnceAwardData{
    "Activities_Controller_ActivitiesView_getOnceAwardData"};
inline constexpr Event<ClaimRecharge> Activities_Controller_ActivitiesView_getOnceAward{
    "Activities_Controller_ActivitiesView_getOnceAward"};
inline constexpr Event<> Activities_Controller_ActivitiesView_getJingxiData{
    "Activities_Controller_ActivitiesView_getJingxiData"};
inline constexpr Event<DrawPrize> Activities_Controller_ActivitiesView_getJingxiAward{
    "Activities_Controller_ActivitiesView_getJingxiAward"};
inline constexpr Event<ShowSpending> Activities_Controller_ActivitiesView_getWasteActivity{
    "Activities_Controller_ActivitiesView_getWasteActivity"};
inline constexpr Event<ClaimSpending> Activities_Controller_ActivitiesView_getWasteAward{
    "Activities_Controller_ActivitiesView_getWasteAward"};
}  // namespace Events

}  // namespace client
