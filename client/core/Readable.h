#pragma once

#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

// Numbers, times and names as players read them.
namespace client {

// From twice the limit up in ten-thousands: 1234567 is "123W".
std::string shortNumber(std::int64_t number, std::int64_t limit = 100000);
// Shortens the number that a text ends in, from 100000 up: "x1234567" is "x123W".
std::string shortCount(std::string_view text);
std::string shortCount(std::int64_t number);

struct TimeParts {
  std::int64_t hours, minutes, seconds;
};
TimeParts timeParts(std::int64_t seconds);
std::string formatTime(std::int64_t seconds);  // "01:02:05"

// Count-downs. Nothing left is "00:00" in both forms; hours go on beyond 24.
std::string countdownWithHours(std::int64_t ms);
std::string countdown(std::int64_t ms);  // hours are left out

// The characters of a name for texts that run from top to bottom; blanks are left out.
std::vector<std::string> splitName(std::string_view name);
// The same for names with a dot between their parts: only the first dot counts, and none at the
// end.
std::vector<std::string> splitDottedName(std::string_view name);
// One "*" for each byte: a Chinese character shows as three.
std::string maskedPassword(std::string_view typed);

}  // namespace client
