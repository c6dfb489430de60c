#pragma once

#include <algorithm>
#include <functional>
#include <optional>
#include <string>
#include <string_view>
#include <unordered_map>
#include <utility>
#include <vector>

#include "engine/base/Files.h"
#include "engine/base/Json.h"

namespace client {

using engine::Json;

template <class Row>
std::vector<Row> readRows(const Json& document, const char* countingColumn);

// Reads one row of a table, whichever way the file is laid out: columns of equal length, or
// records in a list or under their keys. Rows name their columns once:
//
//   template <class Visitor>
//   void columns(Visitor& cell, UserLevelRow& row) { cell("userLevel", row.userLevel); ... }
//
// A cell that holds a list as text is read by a function `readCell(std::string_view, Value&)`, one
// that holds records by their own columns.
class RowReader {
 public:
  explicit RowReader(const Json& document);

  void setRow(std::size_t row) { row_ = row; }
  std::size_t rowCount(const char* countingColumn) const;

  template <class Value>
  void operator()(const char* column, Value& value, std::type_identity_t<Value> otherwise = {}) {
    const Json& cell = at(column);
    if constexpr (std::is_same_v<Value, std::string>) {
      value = engine::json::text(cell).value_or(std::move(otherwise));
    } else if constexpr (std::is_same_v<Value, bool>) {
      value =
          cell.is_boolean() ? cell.get<bool>() : engine::json::whole(cell).value_or(otherwise) == 1;
    } else if constexpr (std::is_floating_point_v<Value>) {
      value = static_cast<Value>(engine::json::number(cell).value_or(otherwise));
    } else if constexpr (std::is_integral_v<Value> || std::is_enum_v<Value>) {
      value = static_cast<Value>(
          engine::json::whole(cell).value_or(static_cast<std::int64_t>(otherwise)));
    } else if constexpr (requires { typename Value::IdTag; }) {
      value = Value(static_cast<int>(engine::json::whole(cell).value_or(otherwise.value)));
    } else if constexpr (std::is_same_v<Value, std::vector<double>>) {
      value.clear();
      for (const Json& entry : cell) value.push_back(engine::json::number(entry).value_or(0));
    } else if constexpr (requires(RowReader & read, typename Value::value_type & row) {
                           columns(read, row);
                         }) {
      value = readRows<typename Value::value_type>(cell, "");
    } else {
      readCell(engine::json::text(cell).value_or(""), value);
    }
  }

 private:
  const Json& at(const char* column) const;

  const Json& document_;
  std::vector<const Json*> records_;  // none when the file lists columns
  std::size_t row_ = 0;
};

// The decoded file, or nothing, with a line in the log that says where it is broken. Files under
// "static_data/" are data literals, all others JSON.
std::optional<Json> ReadJsonFileContentTable(const engine::Files& files, std::string_view path);

template <class Row>
std::vector<Row> readRows(const Json& document, const char* countingColumn) {
  RowReader reader(document);
  std::vector<Row> rows(reader.rowCount(countingColumn));
  for (std::size_t i = 0; i < rows.size(); ++i) {
    reader.setRow(i);
    columns(reader, rows[i]);
  }
  return rows;
}

// A table of the game: read when it is first asked. One that is missing or broken is told once and
// has no rows. Rows never change afterwards. `keyOf(row)` names what it is found by, mostly a number;
// several rows may share one.
template <class Row>
class Table {
 public:
  using Key = std::decay_t<decltype(keyOf(std::declval<const Row&>()))>;
  using Rows = std::vector<const Row*>;
  // What a row takes from others is filled in once, when all have been read.
  using Complete = std::function<void(std::vector<Row>&)>;

  Table(const engine::Files& files, const char* path, const char* countingColumn,
        Complete complete = nullptr)
      : files_(files),
        path_(path),
        countingColumn_(countingColumn),
        complete_(std::move(complete)) {}

  const std::vector<Row>& rows() {
    if (!asked_) load();
    return rows_;
  }
  // All rows of that key, in the order of the file.
  const Rows& all(const Key& key) {
    static const Rows none;
    if (!asked_) load();
    const auto found = byKey_.find(key);
    return found == byKey_.end() ? none : found->second;
  }
  // The last row of that key; null when there is none.
  const Row* find(const Key& key) {
    const Rows& found = all(key);
    return found.empty() ? nullptr : found.back();
  }
  // The same for tables in which the first of several counts.
  const Row* first(const Key& key) {
    const Rows& found = all(key);
    return found.empty() ? nullptr : found.front();
  }
  template <class Thing>
  requires requires { typename Thing::IdTag; }
  const Row* find(Thing id) { return find(id.value); }
  bool isLoaded() const { return loaded_; }
  const char* path() const { return path_; }
  // Rows that were handed out before are gone.
  void reload() {
    loaded_ = false;
    byKey_.clear();
    rows_.clear();
    load();
  }

 private:
  void load() {
    asked_ = true;
    const auto document = ReadJsonFileContentTable(files_, path_);
    if (!document) return;
    rows_ = readRows<Row>(*document, countingColumn_);
    if (complete_) complete_(rows_);
    byKey_.reserve(rows_.size());
    for (const Row& row : rows_) byKey_[keyOf(row)].push_back(&row);
    loaded_ = true;
  }

  const engine::Files& files_;
  const char* path_;
  const char* countingColumn_;
  Complete complete_;
  bool asked_ = false;
  bool loaded_ = false;
  std::vector<Row> rows_;
  std::unordered_map<Key, Rows> byKey_;
};

// Another number by which the rows of a table are found; of several with the same number, the one
// with the lowest key comes first.
template <class Row>
class Index {
 public:
  using Rows = typename Table<Row>::Rows;

  Index(Table<Row>& table, int (*numberOf)(const Row&)) : table_(table), numberOf_(numberOf) {}

  const Rows& all(int number) {
    static const Rows none;
    if (byNumber_.empty()) build();
    const auto found = byNumber_.find(number);
    return found == byNumber_.end() ? none : found->second;
  }
  const Row* first(int number) {
    const Rows& found = all(number);
    return found.empty() ? nullptr : found.front();
  }

 private:
  void build() {
    for (const Row& row : table_.rows()) byNumber_[numberOf_(row)].push_back(&row);
    for (auto& [number, rows] : byNumber_)
      std::ranges::stable_sort(rows, {}, [](const Row* row) { return keyOf(*row); });
  }

  Table<Row>& table_;
  int (*numberOf_)(const Row&);
  std::unordered_map<int, Rows> byNumber_;
};

}  // namespace client
