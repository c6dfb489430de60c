#pragma once

#include "client/events/AchievementEvents.h"
#include "client/events/Request.h"

namespace client {

inline void fields(Fields& field, ClaimAchievement& ask) { field("tid", ask.id); }

struct ListAchievements {
  int states = 100;  // all of them
};
inline void fields(Fields& field, ListAchievements& ask) { field("st", ask.states); }

// Both tell whether the server agreed; what it sent is in the store then.
namespace Requests {
inline constexpr Request<ListAchievements, bool> AchievementProxy_getTaskList{
    "AchievementProxy.getTaskList"};
inline constexpr Request<ClaimAchievement, bool> AchievementProxy_recieveAward{
    "AchievementProxy.recieveAward"};
}  // namespace Requests

}  // namespace client
