#pragma once

#include "client/events/EverydaytaskEvents.h"
#include "client/events/Request.h"
#include "engine/base/Clock.h"

namespace client {

inline void fields(Fields& field, ClaimTask& ask) { field("tid", ask.task); }

struct TakeMeal {
  Meal meal = Meal::none;
};
inline void fields(Fields& field, TakeMeal& ask) { field("sq", ask.meal); }

inline constexpr int mealTask = 16;  // the kind of task that meals are
constexpr int taskOf(Meal meal) { return 23 + static_cast<int>(meal); }

// What is served at that time; the last second still counts.
constexpr Meal mealAt(const engine::LocalTime& time) {
  const int second = (time.hour * 60 + time.minute) * 60 + time.second;
  constexpr int hour = 3600;
  if (second >= 12 * hour && second <= 14 * hour) return Meal::noon;
  if (second >= 18 * hour && second <= 20 * hour) return Meal::evening;
  return Meal::none;
}

// All tell whether the server agreed; what it sent is in the store then.
namespace Requests {
inline constexpr Request<NoData, bool> EverydaytaskProxy_loadTask{"EverydaytaskProxy.loadTask"};
inline constexpr Request<ClaimTask, bool> EverydaytaskProxy_getAward{"EverydaytaskProxy.getAward"};
inline constexpr Request<TakeMeal, bool> EverydaytaskProxy_recivePower{
    "EverydaytaskProxy.recivePower"};
}  // namespace Requests

}  // namespace client
