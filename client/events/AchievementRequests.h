#pragma once

#include "client/events/AchievementEvents.h"
#include "client/events/Request.h"

namespace client {

template <class Visitor>
void fields(Visitor& field, ClaimAchievement& ask) {
  field("tid", ask.id);
}

struct ListAchievements {
  int states = 100;  // all of them
};
template <class Visitor>
void fields(Visitor& field, ListAchievements& ask) {
  field("st", ask.states);
}

// Both tell whether the server agreed; what it sent is in the store then.
namespace Requests {
inline constexpr Request<ListAchievements, bool> AchievementProxy_getTaskList{
    "AchievementProxy.getTaskList"};
inline constexpr Request<ClaimAchievement, bool> AchievementProxy_recieveAward{
    "AchievementProxy.recieveAward"};
}  // namespace Requests

}  // namespace client
