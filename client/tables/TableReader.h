#pragma once

#include "client/tables/Table.h"

// How tables are read. Only those who own tables need it; all others ask them.
namespace client {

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

template <class Row>
Table<Row>::Table(const engine::Files& files, const char* path, const char* countingColumn,
                  Complete complete)
    : files_(files),
      path_(path),
      countingColumn_(countingColumn),
      complete_(std::move(complete)),
      read_(readRows<Row>) {}

}  // namespace client
