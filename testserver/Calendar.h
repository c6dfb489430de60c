#pragma once

#include <cstdint>

#include "engine/base/Clock.h"

// Days, by the calendar on the wall.
namespace testserver {

int dateOf(const engine::LocalTime& time);  // as 20261223
int today(const engine::Clock& clock);
std::int64_t lastMidnight(const engine::Clock& clock);  // with which today began

}  // namespace testserver
