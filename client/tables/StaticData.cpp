#include "client/tables/StaticData.h"

#include <algorithm>
#include <stdexcept>
#include <utility>

namespace client {
namespace {
StaticTables* inUse = nullptr;
}

StaticTables::StaticTables(const engine::Files& all)
    : files(all), before_(std::exchange(inUse, this)) {}
StaticTables::~StaticTables() {
  inUse = before_;
}

namespace StaticDataManager {

StaticTables& tables() {
  if (!inUse) throw std::logic_error("no tables are in use");
  return *inUse;
}

std::int64_t getExpByUserLevel(int level) {
  const auto* row = tables().userLevels.find(tables().files, level);
  return row ? row->exp : -1;
}

int getExpByPowerMax(int userLevel) {
  const auto* row = tables().userLevels.find(tables().files, userLevel);
  return row ? row->powerMax : 0;
}

int getHeroLevelLimit(int userLevel) {
  const auto* row = tables().userLevels.find(tables().files, userLevel);
  return row ? row->heroLevelMax : 0;
}

const StaticVipLevelRecord& vip(int vipLevel) {
  static const StaticVipLevelRecord none;
  const auto& rows = tables().vipLevels.rows(tables().files);
  if (rows.empty()) return none;
  const auto* row = tables().vipLevels.find(tables().files, std::max(0, vipLevel));
  return row ? *row : *std::max_element(rows.begin(), rows.end(), [](const auto& a, const auto& b) {
    return a.vipLevel < b.vipLevel;
  });
}

std::vector<StaticNewsRecord> latestNews() {
  const auto own = tables().files.readOwn("latestnews.txt");
  const auto document = own ? engine::json::parse(*own) : std::nullopt;
  if (!document || !document->is_array()) return tables().news.rows(tables().files);
  std::vector<StaticNewsRecord> news(document->size());
  RowReader reader(*document);
  for (std::size_t i = 0; i < news.size(); ++i) {
    reader.setRow(i);
    columns(reader, news[i]);
  }
  return news;
}

std::vector<std::vector<std::string>> nameParts() {
  std::vector<std::vector<std::string>> parts;
  const auto document = ReadJsonFileContentTable(tables().files, "static_data_client/name.json");
  if (!document || !document->is_array()) return parts;
  for (const Json& list : *document) {
    auto& part = parts.emplace_back();
    for (const Json& text : list) part.push_back(engine::json::text(text).value_or(""));
  }
  return parts;
}

}  // namespace StaticDataManager
}  // namespace client
