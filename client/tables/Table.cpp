#include "client/tables/Table.h"

#include "engine/base/Literal.h"
#include "engine/base/Log.h"

namespace client {

std::size_t RowReader::rowCount(const char* countingColumn) const {
  return byColumn_ ? engine::json::list(document_, countingColumn).size() : document_.size();
}

const Json& RowReader::at(const char* column) const {
  static const Json nothing;
  if (!byColumn_) return engine::json::at(document_[row_], column);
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
  auto document = engine::json::parse(*text);
  if (!document) engine::log::error("{} is no JSON", path);
  return document;
}

}  // namespace client
