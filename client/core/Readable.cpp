/*
 * Turns numbers, times and names into short texts, without keeping any state. The time texts all
 * get their fields from timeParts; splitDottedName builds on splitName, so blanks are gone before
 * it looks at dots.
 */
#include "client/core/Readable.h"

#include <fmt/format.h>

#include <algorithm>
#include <cctype>

#include "engine/base/Text.h"

namespace client {

std::string shortNumber(std::int64_t number, std::int64_t limit) {
  // The quotient is whole: with limit 100000, 199999 gives 1 and stays in full, 200000 gives 2 and
  // becomes "20W". The first test also keeps a limit of 0 from being divided by.
  if (limit <= 0 || number / limit < 2) return fmt::to_string(number);
  return fmt::format("{}W", number / 10000);
}

std::string shortCount(std::string_view text) {
  const auto isDigit = [](unsigned char c) { return std::isdigit(c) != 0; };
  // The index where the trailing digits begin: 1 for "x1234567", the text's length when it ends in
  // none.
  const auto digits = std::find_if_not(text.rbegin(), text.rend(), isDigit).base() - text.begin();
  const auto number = engine::text::whole(text.substr(digits));
  if (!number || *number < 100000) return std::string(text);
  return fmt::format("{}{}W", text.substr(0, digits), *number / 10000);
}

std::string shortCount(std::int64_t number) { return shortCount(fmt::to_string(number)); }

TimeParts timeParts(std::int64_t seconds) {
  return {seconds / 3600, seconds / 60 % 60, seconds % 60};
}

std::string formatTime(std::int64_t seconds) {
  const TimeParts time = timeParts(seconds);
  return fmt::format("{:02}:{:02}:{:02}", time.hours, time.minutes, time.seconds);
}

std::string countdownWithHours(std::int64_t ms) {
  return ms <= 0 ? "00:00" : formatTime(ms / 1000);
}

std::string countdown(std::int64_t ms) {
  if (ms <= 0) return "00:00";
  // Parts of a second are dropped: 3725999 ms shows "02:05".
  const TimeParts time = timeParts(ms / 1000);
  return fmt::format("{:02}:{:02}", time.minutes, time.seconds);
}

std::vector<std::string> splitName(std::string_view name) {
  auto characters = engine::text::characters(name);
  std::erase_if(characters,
                [](const std::string& c) { return c.size() == 1 && std::isspace(c[0]); });
  return characters;
}

std::vector<std::string> splitDottedName(std::string_view name) {
  auto characters = splitName(name);
  const auto isDot = [](const std::string& character) { return character == "·"; };
  const auto first = std::ranges::find_if(characters, isDot);
  if (first == characters.end()) return characters;
  // Only the first dot can still be last after this, as in "ab··", and then it goes too.
  characters.erase(std::remove_if(first + 1, characters.end(), isDot), characters.end());
  if (isDot(characters.back())) characters.pop_back();
  return characters;
}

std::string maskedPassword(std::string_view typed) { return std::string(typed.size(), '*'); }

}  // namespace client
