#pragma once

#include <type_traits>
#include <utility>

#include "client/store/Record.h"

// Many operations of the store only read or replace one value. A header lists them one a line,
// under the names by which screens know them:
//
//   namespace sections { LadderState& ladder(); }
//   inline constexpr auto& getPkPage = getValue<sections::ladder, &LadderState::page>;
//
// The path may lead through several members.
namespace client {

template <auto section, auto... path>
auto& valueAt() {
  // clang-format off
  return (section() .* ... .* path);
  // clang-format on
}
template <auto section, auto... path>
using ValueAt = std::remove_cvref_t<decltype(valueAt<section, path...>())>;

template <auto section, auto... path>
const auto& getValue() {
  return valueAt<section, path...>();
}
template <auto section, auto... path>
void saveValue(ValueAt<section, path...> value) {
  valueAt<section, path...>() = std::move(value);
}

template <auto section, auto... path>
void addValue(std::int64_t amount) {
  valueAt<section, path...>() += amount;
}
template <auto section, auto... path>
void decreaseValue(std::int64_t amount) {
  addValue<section, path...>(-amount);
}

// Replaced from the server's form. What was not sent leaves the value empty,
template <auto section, auto... path>
void saveSent(const Json& sent) {
  Fields::read(sent, valueAt<section, path...>());
}
// or as it was.
template <auto section, auto... path>
void saveSentOrKeep(const Json& sent) {
  if (!sent.is_null()) saveSent<section, path...>(sent);
}

}  // namespace client
