#include "client/tables/TableReader.h"

#include "engine/base/Literal.h"
#include "engine/base/Log.h"

namespace client {

RowReader::RowReader(const Json& document) : document_(document) {
  // A column is a list, so members that are records are rows under their keys.
  const bool listsColumns =
      document.is_object() && (document.empty() || !document.front().is_object());
  if (!document.is_structured() || listsColumns) return;
  for (const Json& record : document) records_.push_back(&record);
}

std::size_t RowReader::rowCount(const char* countingColumn) const {
  return records_.empty() ? engine::json::list(document_, countingColumn).size() : records_.size();
}

const Json& RowReader::at(const char* column) const {
  static const Json nothing;
  if (!records_.empty()) return engine::json::at(*records_[row_], column);
  const Json& cells = engine::json::at(document_, column);
  return cells.is_array() && row_ < cells.size() ? cells[row_] : nothing;
}

std::optional<Json> ReadJsonFileContentTable(const engine::Files& files, std::string_view path) {
  const auto text = files.read(path);
  if (!text) {
    engine::log::warning("the table {} is missing", path);
    return std::nullopt;
  }
  if (path.starts_with("static_data/")) {
    try {
      return engine::Literal::parse(*text, path).toJson();
    } catch (const engine::LiteralError& error) {
      engine::log::error("{}", error.what());
      return std::nullopt;
    }
  }
  try {
    return Json::parse(*text);
  } catch (const Json::parse_error& error) {  // it names the line
    engine::log::error("{}: {}", path, error.what());
    return std::nullopt;
  }
}

}  // namespace client
