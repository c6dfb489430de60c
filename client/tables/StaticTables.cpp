/*
 * Keeps track of which tables are current and builds what needs more than a plain read of one
 * file. Constructing a StaticTables puts it in front on its thread, and destroying it brings back
 * the one before. Stages, news and tower floors are made at the first request that finds their
 * data and then kept, while describeTargets() and giveLines() complete rows with what other tables
 * hold.
 */
#include "client/tables/StaticTables.h"

#include <fmt/format.h>

#include <algorithm>
#include <stdexcept>
#include <utility>

#include "client/tables/StaticData.h"
#include "client/tables/TableReader.h"

namespace client {
namespace {
thread_local StaticTables* inUse = nullptr;
}

StaticTables::StaticTables(const engine::Files& all)
    : files(all), before_(std::exchange(inUse, this)) {}
// Instances must go in the reverse order of their making and on the same thread, or inUse would
// point at the wrong one.
StaticTables::~StaticTables() { inUse = before_; }

StaticTables& StaticDataManager::tables() {
  if (!inUse) throw std::logic_error("no tables are in use");
  return *inUse;
}

const StaticTables::Stages& StaticTables::stages() {
  static const Stages none;
  if (stages_) return *stages_;
  if (forces.rows().empty()) return none;
  Stages& stages = stages_.emplace();
  for (const StaticForcesRecord& wave : forces.rows()) {
    const auto [stage, isNew] = stages.byId.try_emplace(wave.groupId.value);
    auto& chapter = stages.byChapter[wave.sceneId.value];
    if (isNew) {
      stage->second = {wave.groupId, wave.sceneId, wave.timesLimit, {}};
      // Pointers to the values of an unordered_map survive its growth, so this one stays valid as
      // more stages are added.
      chapter.push_back(&stage->second);
    }
    stage->second.forces[wave.orderInGroup] = &wave;
  }
  return stages;
}

void StaticTables::describeTargets(std::vector<StaticFragmentRecord>& rows) {
  for (StaticFragmentRecord& row : rows) {
    if (row.isOfHero()) {
      if (const auto* hero = heroes.find(row.mergeToolId)) {
        row.career = hero->career;
        row.heroName = hero->heroName;
        row.isSuper = hero->isSuper;
      }
    } else if (const auto* piece = equipment.find(row.mergeToolId)) {
      row.career = piece->career;
    }
  }
}

const std::vector<StaticNewsRecord>& StaticTables::news() {
  static const std::vector<StaticNewsRecord> none;
  if (news_) return *news_;
  const auto own = files.readOwn("latestnews.txt");
  auto document = own ? engine::json::parse(*own) : std::nullopt;
  // The file of the writable folder counts only when it parses to an array; otherwise the shipped
  // one is read.
  if (!document || !document->is_array())
    document = ReadJsonFileContentTable(files, "static_data_client/latestnews.json");
  if (!document) return none;
  news_ = readRows<StaticNewsRecord>(*document, "newsid");
  std::ranges::stable_sort(*news_, {}, &StaticNewsRecord::newsid);
  return *news_;
}

void StaticTables::giveLines(std::vector<StaticSecretaryRecord>& rows) {
  for (StaticSecretaryRecord& row : rows)
    for (const SecretaryLine* line : secretaryLines.all(row.secretaryId))
      if (line->keyName.empty()) {
        row.randomContent.push_back(*line);
      } else {
        // There is room for one line per condition: a later one replaces an earlier one.
        row.conditionContent[line->condition] = *line;
      }
}

const StaticTowerMapRecord* StaticTables::towerMap(int towerMapId) {
  const auto known = towerMaps_.find(towerMapId);
  if (known != towerMaps_.end()) return &known->second;
  const auto document = ReadJsonFileContentTable(
      files, fmt::format("static_data_client/tower_map/{}.json", towerMapId));
  if (!document) return nullptr;
  // The document is one row by itself, so it is wrapped in an array for readRows().
  const auto floors = readRows<StaticTowerMapRecord>(Json::array({*document}), "");
  return &(towerMaps_[towerMapId] = floors.front());
}

}  // namespace client
