#include "testserver/Calendar.h"

namespace testserver {

int dateOf(const engine::LocalTime& time) {
  return (time.year * 100 + time.month) * 100 + time.day;
}

int today(const engine::Clock& clock) { return dateOf(clock.local(clock.wallMs())); }

std::int64_t lastMidnight(const engine::Clock& clock) {
  const std::int64_t now = clock.wallMs();
  const engine::LocalTime time = clock.local(now);
  const std::int64_t seconds = (time.hour * 60 + time.minute) * 60 + time.second;
  return now - now % 1000 - seconds * 1000;
}

}  // namespace testserver
