#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

// The library has a literal that parses. Nobody uses it, but every file that includes the library
// would build the whole parser for it, a second each: as a template it is left alone.
#define _json(text, length) \
  _json(text, length);      \
  template <class Never>    \
  nlohmann::json parsedLiteral(text, length)
#include <nlohmann/json.hpp>
#undef _json

namespace engine {

using Json = nlohmann::json;

// Lenient access to what comes from outside. A number may arrive as its text, any key may be absent
// or null, and no read ever throws: what does not fit is the value given as `otherwise`.
namespace json {

std::optional<Json> parse(std::string_view text);
// Broken UTF-8 is replaced, so that any text can be sent and stored.
std::string write(const Json& value);

// The member, or a null value when `record` is no record or lacks it.
const Json& at(const Json& record, std::string_view key);
// The list under `key`, or an empty one.
const Json& list(const Json& record, std::string_view key);
bool has(const Json& record, std::string_view key);  // present and not null

std::optional<std::int64_t> whole(const Json& value);  // a fraction is cut off
std::optional<double> number(const Json& value);
std::optional<std::string> text(
    const Json& value);  // a number gives its digits, without a needless fraction

std::int64_t whole(const Json& record, std::string_view key, std::int64_t otherwise = 0);
int small(const Json& record, std::string_view key,
          int otherwise = 0);  // clamped to the range of int
double number(const Json& record, std::string_view key, double otherwise = 0);
std::string text(const Json& record, std::string_view key, std::string_view otherwise = "");
bool flag(const Json& record, std::string_view key, bool otherwise = false);  // true, 1 and "1"

}  // namespace json
}  // namespace engine
