#include "engine/base/Json.h"

#include <fmt/format.h>

#include <algorithm>
#include <cmath>
#include <limits>

#include "engine/base/Text.h"

namespace engine::json {

std::optional<Json> parse(std::string_view text) {
  Json value = Json::parse(text, nullptr, false);
  if (value.is_discarded()) return std::nullopt;
  return value;
}

std::string write(const Json& value) {
  return value.dump(-1, ' ', false, Json::error_handler_t::replace);
}

const Json& at(const Json& record, std::string_view key) {
  static const Json nothing;
  if (!record.is_object()) return nothing;
  const auto found = record.find(key);
  return found == record.end() ? nothing : *found;
}

const Json& list(const Json& record, std::string_view key) {
  static const Json empty = Json::array();
  const Json& value = at(record, key);
  return value.is_array() ? value : empty;
}

bool has(const Json& record, std::string_view key) {
  return !at(record, key).is_null();
}

std::optional<double> number(const Json& value) {
  if (value.is_number()) return value.get<double>();
  if (value.is_string()) return text::number(value.get_ref<const std::string&>());
  return std::nullopt;
}

std::optional<std::int64_t> whole(const Json& value) {
  if (value.is_number_integer()) return value.get<std::int64_t>();
  if (value.is_string()) {
    if (const auto exact = text::whole(value.get_ref<const std::string&>())) return exact;
  }
  const auto real = number(value);
  // Beyond 2^63 a conversion would be undefined.
  if (!real || !(std::abs(*real) < 9.2e18)) return std::nullopt;
  return static_cast<std::int64_t>(*real);
}

std::optional<std::string> text(const Json& value) {
  if (value.is_string()) return value.get<std::string>();
  if (value.is_number_integer()) return fmt::to_string(value.get<std::int64_t>());
  if (value.is_number()) return fmt::format("{}", value.get<double>());
  return std::nullopt;
}

std::int64_t whole(const Json& record, std::string_view key, std::int64_t otherwise) {
  return whole(at(record, key)).value_or(otherwise);
}

int small(const Json& record, std::string_view key, int otherwise) {
  using Limits = std::numeric_limits<int>;
  return static_cast<int>(
      std::clamp<std::int64_t>(whole(record, key, otherwise), Limits::min(), Limits::max()));
}

double number(const Json& record, std::string_view key, double otherwise) {
  return number(at(record, key)).value_or(otherwise);
}

std::string text(const Json& record, std::string_view key, std::string_view otherwise) {
  auto found = text(at(record, key));
  return found ? std::move(*found) : std::string(otherwise);
}

bool flag(const Json& record, std::string_view key, bool otherwise) {
  const Json& value = at(record, key);
  if (value.is_boolean()) return value.get<bool>();
  const auto number = whole(value);
  return number ? *number != 0 : otherwise;
}

}  // namespace engine::json
