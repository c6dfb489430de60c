#include "engine/base/Json.h"

#include <fmt/format.h>

#include <algorithm>
#include <cmath>

#include "engine/base/Numbers.h"
#include "engine/base/Text.h"

namespace engine::json {
namespace {

// Who writes and reads a document goes down its levels one call deep each.
constexpr int deepest = 100;

bool isTooDeep(std::string_view text) {
  int depth = 0;
  bool quoted = false;
  for (std::size_t at = 0; at < text.size(); ++at) {
    const char c = text[at];
    if (quoted) {
      if (c == '\\') ++at;
      if (c == '"') quoted = false;
    } else if (c == '"') {
      quoted = true;
    } else if (c == '[' || c == '{') {
      if (++depth > deepest) return true;
    } else if (c == ']' || c == '}') {
      --depth;
    }
  }
  return false;
}

}  // namespace

std::optional<Json> parse(std::string_view text) {
  if (isTooDeep(text)) return std::nullopt;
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

bool has(const Json& record, std::string_view key) { return !at(record, key).is_null(); }

std::optional<double> number(const Json& value) {
  if (value.is_number()) return value.get<double>();
  if (value.is_string()) return text::number(value.get_ref<const std::string&>());
  return std::nullopt;
}

std::optional<std::int64_t> whole(const Json& value) {
  if (value.is_number_unsigned())
    return static_cast<std::int64_t>(std::min<std::uint64_t>(value.get<std::uint64_t>(), farthest));
  if (value.is_number_integer()) return fitting<std::int64_t>(value.get<std::int64_t>());
  if (value.is_string()) {
    if (const auto exact = text::whole(value.get_ref<const std::string&>()))
      return fitting<std::int64_t>(*exact);
  }
  const auto real = number(value);
  // Beyond 2^63 a conversion would be undefined.
  if (!real || !(std::abs(*real) < 9.2e18)) return std::nullopt;
  return fitting<std::int64_t>(static_cast<std::int64_t>(*real));
}

std::optional<std::string> text(const Json& value) {
  if (value.is_string()) return value.get<std::string>();
  if (value.is_number_unsigned()) return fmt::to_string(value.get<std::uint64_t>());
  if (value.is_number_integer()) return fmt::to_string(value.get<std::int64_t>());
  if (value.is_number()) return fmt::format("{}", value.get<double>());
  return std::nullopt;
}

std::int64_t whole(const Json& record, std::string_view key, std::int64_t otherwise) {
  return whole(at(record, key)).value_or(otherwise);
}

int small(const Json& record, std::string_view key, int otherwise) {
  return fitting<int>(whole(record, key, otherwise));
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
