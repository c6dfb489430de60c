#pragma once

#include <optional>
#include <string>
#include <unordered_map>
#include <vector>

#include "engine/base/Files.h"
#include "engine/base/Json.h"

namespace client {

using engine::Json;

// Reads one row of a table, whichever way the file is laid out: columns of equal length, or a list
// of records. Rows name their columns once:
//
//   template <class Visitor>
//   void columns(Visitor& cell, UserLevelRow& row) { cell("userLevel", row.userLevel); ... }
class RowReader {
 public:
  explicit RowReader(const Json& document) : document_(document), byColumn_(document.is_object()) {}

  void setRow(std::size_t row) { row_ = row; }
  std::size_t rowCount(const char* countingColumn) const;

  template <class Value>
  void operator()(const char* column, Value& value, std::type_identity_t<Value> otherwise = {}) {
    const Json& cell = at(column);
    if constexpr (std::is_same_v<Value, std::string>) {
      value = engine::json::text(cell).value_or(std::move(otherwise));
    } else if constexpr (std::is_same_v<Value, bool>) {
      value = engine::json::whole(cell).value_or(otherwise) == 1;
    } else if constexpr (std::is_floating_point_v<Value>) {
      value = static_cast<Value>(engine::json::number(cell).value_or(otherwise));
    } else if constexpr (std::is_integral_v<Value> || std::is_enum_v<Value>) {
      value = static_cast<Value>(
          engine::json::whole(cell).value_or(static_cast<std::int64_t>(otherwise)));
    } else {
      value = Value(static_cast<int>(engine::json::whole(cell).value_or(otherwise.value)));
    }
  }

 private:
  const Json& at(const char* column) const;

  const Json& document_;
  bool byColumn_;
  std::size_t row_ = 0;
};

// The decoded file, or nothing, with a line in the log that says where it is broken. Files under
// "static_data/" are data literals, all others JSON.
std::optional<Json> ReadJsonFileContentTable(const engine::Files& files, std::string_view path);

// A table of the game: read when it is first asked, and again on the next question when that
// failed. Rows never change.
template <class Row>
class Table {
 public:
  Table(const char* path, const char* countingColumn)
      : path_(path), countingColumn_(countingColumn) {}

  const std::vector<Row>& rows(const engine::Files& files) {
    if (!loaded_) load(files);
    return rows_;
  }
  // The last row of that key; null when there is none.
  const Row* find(const engine::Files& files, int key) {
    if (!loaded_) load(files);
    const auto found = byKey_.find(key);
    return found == byKey_.end() ? nullptr : &rows_[found->second];
  }

 private:
  void load(const engine::Files& files) {
    const auto document = ReadJsonFileContentTable(files, path_);
    if (!document) return;
    RowReader reader(*document);
    const std::size_t count = reader.rowCount(countingColumn_);
    rows_.resize(count);
    byKey_.reserve(count);
    for (std::size_t i = 0; i < count; ++i) {
      reader.setRow(i);
      columns(reader, rows_[i]);
      byKey_[keyOf(rows_[i])] = i;
    }
    loaded_ = true;
  }

  const char* path_;
  const char* countingColumn_;
  bool loaded_ = false;
  std::vector<Row> rows_;
  std::unordered_map<int, std::size_t> byKey_;
};

}  // namespace client
