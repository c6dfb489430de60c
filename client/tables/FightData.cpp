#include "client/tables/FightData.h"

#include "client/tables/StaticData.h"
#include "client/tables/TableReader.h"
#include "engine/base/Text.h"

namespace client {
namespace {

std::optional<Flips> flips(const Json& step, std::string_view side) {
  const Json& sent = engine::json::at(step, side);
  if (!sent.is_object()) return std::nullopt;
  return Flips{engine::json::flag(sent, "flip_x"), engine::json::flag(sent, "flip_y")};
}

// Every field that the step gives overrides the effect's own.
StaticSkillLinkRecord link(StaticTables& tables, const Json& step) {
  StaticSkillLinkRecord record;
  const int effect = engine::json::small(step, "effect_id");
  if (const auto* row = tables.fightEffects.find(effect)) record.effect = *row;
  const Json one = Json::array({step});
  RowReader given(one);
  const auto overrideWith = [&](const char* key, auto& value, auto...) {
    if (engine::json::has(step, key)) given(key, value);
  };
  columns(overrideWith, record.effect);
  record.prop = static_cast<EffectProp>(engine::json::small(step, "prop", 3));
  record.point = engine::json::flag(step, "point");
  record.from_atk = flips(step, "from_atk");
  record.from_def = flips(step, "from_def");
  return record;
}

}  // namespace

void readCell(std::string_view text, std::vector<StaticSkillTimingRecord::Hit>& hits) {
  hits.clear();
  for (const std::string& entry : engine::text::split(text.empty() ? "0" : text, ",")) {
    const auto parts = engine::text::split(entry, ":");
    const auto marked = [&](std::size_t place) {
      return parts.size() > place && parts[place] == "1";
    };
    if (const auto time = engine::text::number(parts[0]))
      hits.push_back({*time, marked(1), marked(2)});
  }
}

const std::vector<StaticSkillLinkRecord>* StaticTables::skillLinks(SkillId skill) {
  if (!skillLinks_) {
    const auto steps = ReadJsonFileContentTable(files, "static_data_client/SkillLinkTable.json");
    // Without the effects the steps would stay without frames.
    if (!steps || fightEffects.rows().empty()) return nullptr;
    skillLinks_.emplace();
    for (const Json& step : *steps)
      (*skillLinks_)[engine::json::small(step, "skillId")].push_back(link(*this, step));
  }
  const auto found = skillLinks_->find(skill.value);
  return found == skillLinks_->end() ? nullptr : &found->second;
}

const StaticSkillTimingRecord* SkillTable::getSkill(SkillId id) {
  return StaticDataManager::tables().skillTimings.find(id);
}

const std::vector<StaticSkillLinkRecord>* SkillLinkTable::getLinkSkill(SkillId id) {
  return StaticDataManager::tables().skillLinks(id);
}

BoneInfoRecord BoneMap::getBoneInfo(int modelId) {
  const auto* row = StaticDataManager::tables().bones.find(modelId);
  return row ? *row : BoneInfoRecord{.modelId = modelId};
}

namespace ForcesStory {

WaveId getGuideForces() { return WaveId(-9999); }

WaveId getTestForces() { return WaveId(); }

TimeStory getTimeStory(WaveId forces, int timePoint) {
  TimeStory byOccurrence;
  for (const auto* line : StaticDataManager::tables().storyLines.all(forces.value))
    if (line->timePoint == timePoint) byOccurrence[line->times].push_back(*line);
  return byOccurrence;
}

std::map<int, TimeStory> getFightStorys(WaveId forces) {
  std::map<int, TimeStory> storys;
  for (int moment = StaticStoryLineRecord::beforeFight; moment <= StaticStoryLineRecord::afterFight;
       ++moment)
    storys[moment] = getTimeStory(forces, moment);
  return storys;
}

}  // namespace ForcesStory
}  // namespace client
