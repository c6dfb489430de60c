#include "engine/base/Clock.h"

#include <chrono>
#include <ctime>

namespace engine {
namespace {

LocalTime fromCalendar(const std::tm& at) {
  return {at.tm_year + 1900, at.tm_mon + 1, at.tm_mday, at.tm_wday == 0 ? 7 : at.tm_wday,
          at.tm_hour,        at.tm_min,     at.tm_sec};
}

}  // namespace

std::int64_t SystemClock::wallMs() const {
  using namespace std::chrono;
  return duration_cast<milliseconds>(system_clock::now().time_since_epoch()).count();
}

std::int64_t SystemClock::elapsedMs() const {
#ifdef CLOCK_BOOTTIME
  timespec now{};
  clock_gettime(CLOCK_BOOTTIME, &now);
  return now.tv_sec * 1000LL + now.tv_nsec / 1'000'000;
#else
  using namespace std::chrono;
  return duration_cast<milliseconds>(steady_clock::now().time_since_epoch()).count();
#endif
}

LocalTime SystemClock::local(std::int64_t wallMs) const {
  const std::time_t seconds = wallMs / 1000;
  std::tm at{};
  localtime_r(&seconds, &at);
  return fromCalendar(at);
}

LocalTime ManualClock::local(std::int64_t wallMs) const {
  constexpr std::time_t zoneSeconds = 8 * 3600;  // east of UTC
  const std::time_t seconds = wallMs / 1000 + zoneSeconds;
  std::tm at{};
  gmtime_r(&seconds, &at);
  return fromCalendar(at);
}

}  // namespace engine
