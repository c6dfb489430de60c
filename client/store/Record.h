#pragma once

#include <compare>
#include <cstdint>
#include <optional>
#include <string>
#include <type_traits>
#include <vector>

#include "engine/base/Json.h"
#include "engine/base/Numbers.h"

namespace client {

using engine::Json;

// An id as the server sent it, number or text, which goes back unchanged. "873" and 873 are the
// same thing.
class WireId {
 public:
  WireId() = default;
  WireId(std::int64_t number)  // NOLINT(google-explicit-constructor)
      : sent_(number), text_(std::to_string(number)) {}
  explicit WireId(const Json& sent) {
    const auto text = engine::json::text(sent);
    if (!text) return;  // lists and records are no ids
    sent_ = sent;
    if (*text != " " && *text != "0") text_ = *text;  // both mean none
  }

  const Json& sent() const { return sent_; }
  const std::string& text() const { return text_; }
  explicit operator bool() const { return !text_.empty(); }
  friend bool operator==(const WireId& a, const WireId& b) { return a.text_ == b.text_; }
  friend auto operator<=>(const WireId& a, const WireId& b) { return a.text_ <=> b.text_; }

 private:
  Json sent_;
  std::string text_;
};

class Fields;

template <class Value>
concept SentInAFormOfItsOwn = requires(const Json& sent, Json& record, Value& value) {
  readSent(sent, value);
  writeSent(record, value);
};

// A server record names its fields once, in a function that its header declares and its .cpp
// defines; reading and writing both follow it.
//
//   void fields(Fields& field, Friend& one) {
//     field("un", one.name);
//     field("lv", one.level, 1);  // the value when the key is missing
//   }
//
// Fields may be numbers, texts, ids, optionals, lists and records. A type with a form of its own
// has `readSent(const Json&, Value&)` and `writeSent(Json&, const Value&)`.
class Fields {
 public:
  static Fields of(const Json& sent) { return Fields(&sent, nullptr); }
  static Fields into(Json& record) { return Fields(nullptr, &record); }

  template <class Value>
  void operator()(const char* key, Value& value, std::type_identity_t<Value> otherwise = {}) {
    if (sent_) return read(engine::json::at(*sent_, key), value, std::move(otherwise));
    if constexpr (requires { value.has_value(); }) {
      if (value) (*record_)[key] = written(*value);
    } else {
      (*record_)[key] = written(value);
    }
  }

  template <class Value>
  static void read(const Json& sent, Value& value, Value otherwise = {}) {
    if constexpr (std::is_same_v<Value, bool>) {
      value =
          sent.is_boolean() ? sent.get<bool>() : engine::json::whole(sent).value_or(otherwise) == 1;
    } else if constexpr (std::is_integral_v<Value> || std::is_enum_v<Value>) {
      using Number = std::conditional_t<std::is_enum_v<Value>, int, Value>;
      value = static_cast<Value>(engine::fitting<Number>(
          engine::json::whole(sent).value_or(static_cast<std::int64_t>(otherwise))));
    } else if constexpr (std::is_floating_point_v<Value>) {
      value = static_cast<Value>(engine::json::number(sent).value_or(otherwise));
    } else if constexpr (std::is_same_v<Value, std::string>) {
      value = engine::json::text(sent).value_or(std::move(otherwise));
    } else if constexpr (std::is_same_v<Value, WireId>) {
      value = sent.is_null() ? otherwise : WireId(sent);
    } else if constexpr (std::is_same_v<Value, Json>) {
      value = sent;
    } else if constexpr (requires { typename Value::IdTag; }) {
      value = Value(engine::fitting<int>(engine::json::whole(sent).value_or(otherwise.value)));
    } else if constexpr (requires { value.has_value(); }) {
      value.reset();
      if (!sent.is_null()) read(sent, value.emplace());
    } else if constexpr (requires { value.push_back(*value.begin()); }) {
      value.clear();
      if (!sent.is_array()) return;
      value.reserve(sent.size());
      for (const Json& entry : sent) read(entry, value.emplace_back());
    } else if constexpr (SentInAFormOfItsOwn<Value>) {
      readSent(sent, value);
    } else {
      Fields reader = of(sent);
      fields(reader, value);
    }
  }

  template <class Value>
  static Json written(const Value& value) {
    if constexpr (std::is_same_v<Value, WireId>) {
      return value.sent();
    } else if constexpr (std::is_enum_v<Value>) {
      return static_cast<int>(value);
    } else if constexpr (std::is_arithmetic_v<Value> || std::is_same_v<Value, std::string> ||
                         std::is_same_v<Value, Json>) {
      return value;
    } else if constexpr (requires { typename Value::IdTag; }) {
      return value.value;
    } else if constexpr (requires { value.begin(); }) {
      Json list = Json::array();
      for (const auto& entry : value) list.push_back(written(entry));
      return list;
    } else {
      Json record = Json::object();
      if constexpr (SentInAFormOfItsOwn<Value>) {
        writeSent(record, value);
      } else {
        Fields writer = into(record);
        Value copy = value;  // some set right what they have read, and would do so here too
        fields(writer, copy);
      }
      return record;
    }
  }

 private:
  Fields(const Json* sent, Json* record) : sent_(sent), record_(record) {}

  const Json* sent_;  // null: writes
  Json* record_;
};

template <class Record>
Record readRecord(const Json& sent) {
  Record record{};
  Fields::read(sent, record);
  return record;
}

// Every entry of a list; an absent list is an empty one.
template <class Record>
std::vector<Record> readList(const Json& sent) {
  return readRecord<std::vector<Record>>(sent);
}

template <class Record>
Json writeRecord(const Record& record) {
  return Fields::written(record);
}

}  // namespace client
