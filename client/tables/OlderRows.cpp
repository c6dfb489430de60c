/*
 * Fills in what rows of the older tables can't take from their columns, namely a stage's number,
 * an assistant's lines and an icon's path, and reads a tower's floor when it is first asked for.
 */
#include "client/tables/OlderRows.h"

#include <fmt/format.h>

#include "client/tables/ResourcesManager.h"
#include "client/tables/TableReader.h"

namespace client {

std::string StaticTowerStageRecord::icon() const {
  return ResourcesManager::getHeroIcon(bossImgId);
}

void countStages(std::vector<StaticTowerStageRecord>& rows) {
  int count = 0;
  for (StaticTowerStageRecord& row : rows) row.index = ++count;
}

void leaveOutHidden(std::vector<StaticEventRecord>& rows) {
  std::erase_if(rows, [](const StaticEventRecord& row) { return row.imgId == 0; });
}

OlderTables::OlderTables(const engine::Files& all) : files(all) {}
OlderTables::~OlderTables() = default;

void OlderTables::giveLines(std::vector<StaticSecretaryRecord>& rows) {
  for (StaticSecretaryRecord& row : rows)
    for (const SecretaryLine* line : secretaryLines.all(row.secretaryId))
      if (line->keyName.empty()) {
        row.randomContent.push_back(*line);
      } else {
        // A later line with the same condition replaces the earlier one.
        row.conditionContent[line->condition] = *line;
      }
}

const StaticTowerMapRecord* OlderTables::towerMap(int towerMapId) {
  const auto known = towerMaps_.find(towerMapId);
  if (known != towerMaps_.end()) return &known->second;
  const auto document = ReadJsonFileContentTable(
      files, fmt::format("static_data_client/tower_map/{}.json", towerMapId));
  // A failed reading isn't remembered, so the next call looks for the file again.
  if (!document) return nullptr;
  // A floor's file holds a single object, so it is wrapped into a list of one for readRows.
  const auto floors = readRows<StaticTowerMapRecord>(Json::array({*document}), "");
  return &(towerMaps_[towerMapId] = floors.front());
}

}  // namespace client
