// The client's own tables: how skills look and what is said around a fight.
#include "client/tables/StaticData.h"
#include "engine/base/Text.h"

namespace client {
namespace {

using engine::json::at;

// Nothing means that the step is silent about this side, which differs from an object with both
// flags off.
std::optional<Flips> flips(const Json& step, std::string_view side) {
  const Json& sent = at(step, side);
  if (!sent.is_object()) return std::nullopt;
  return Flips{engine::json::flag(sent, "flip_x"), engine::json::flag(sent, "flip_y")};
}

// Every field that the step gives overrides the effect's own.
StaticSkillLinkRecord link(StaticTables& tables, const Json& step) {
  StaticSkillLinkRecord record;
  const int effect = engine::json::small(step, "effect_id");
  // The row is copied, so the overrides below leave the table's own row as it was. An unknown
  // effect keeps the record's defaults, which the step can still fill.
  if (const auto* row = tables.fightEffects.find(effect)) record.effect = *row;
  const Json one = Json::array({step});
  RowReader given(one);
  // Stands in for a cell visitor in columns(): a column whose key the step lacks is passed over
  // and keeps the effect's value. The trailing pack swallows further arguments that a column may
  // hand over.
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

StaticSkillTimingRecord timing(const Json& sent) {
  StaticSkillTimingRecord record;
  record.name = engine::json::text(sent, "name");
  record.movement =
      static_cast<StaticSkillTimingRecord::Movement>(engine::json::small(sent, "movement", 1));
  record.hualiLevel = engine::json::small(sent, "hualiLevel");
  // Without time points the text "0" yields one hit at time 0, so the list is not left empty.
  record.hits = parseHits(engine::json::text(sent, "injureTimepoint", "0"));
  for (const Json& interval : engine::json::list(sent, "injureTimeInterval"))
    record.injureTimeInterval.push_back(engine::json::number(interval).value_or(0));
  return record;
}

// The files key their objects by text. "12" gives 12; text that is no whole number gives 0, so
// such keys share one entry.
int key(const std::string& text) {
  return static_cast<int>(engine::text::whole(text).value_or(0));
}

}  // namespace

// Commas part the hits and colons the pieces of one hit; a missing flag is off. "0.5:1,0.8:0:1"
// gives a hit at 0.5 with the first flag set and one at 0.8 with the second set.
std::vector<StaticSkillTimingRecord::Hit> parseHits(std::string_view text) {
  std::vector<StaticSkillTimingRecord::Hit> hits;
  for (const std::string& entry : engine::text::split(text, ",")) {
    const auto parts = engine::text::split(entry, ":");
    hits.push_back({engine::text::number(parts[0]).value_or(0), parts.size() > 1 && parts[1] == "1",
                    parts.size() > 2 && parts[2] == "1"});
  }
  return hits;
}

void StaticTables::loadSkillLooks() {
  // links_ doubles as the sign that both files have been read. It is set after both are there, so
  // when one is missing nothing is half filled and the next call tries again.
  if (links_) return;
  const auto steps = ReadJsonFileContentTable(files, "static_data_client/SkillLinkTable.json");
  const auto times = ReadJsonFileContentTable(files, "static_data_client/SkillTable.json");
  if (!steps || !times) return;
  links_.emplace();
  // A skill whose list is empty gets no entry here, so skillLinks() answers null for it.
  for (const auto& [skill, list] : steps->items())
    for (const Json& step : list) (*links_)[key(skill)].push_back(link(*this, step));
  for (const auto& [skill, sent] : times->items()) timings_[key(skill)] = timing(sent);
}

const std::vector<StaticSkillLinkRecord>* StaticTables::skillLinks(SkillId skill) {
  loadSkillLooks();
  if (!links_) return nullptr;
  const auto found = links_->find(skill.value);
  return found == links_->end() ? nullptr : &found->second;
}

const StaticSkillTimingRecord* StaticTables::skillTiming(SkillId skill) {
  loadSkillLooks();
  const auto found = timings_.find(skill.value);
  return found == timings_.end() ? nullptr : &found->second;
}

const ForcesStory& StaticTables::story() {
  // Built from an empty object, so it has no lines. It is not kept in story_, so a later call
  // looks for the file again.
  static const ForcesStory none{Json::object()};
  if (!story_) {
    const auto document = ReadJsonFileContentTable(files, "static_data_client/ForcesStory.json");
    if (!document) return none;
    story_.emplace(*document);
  }
  return *story_;
}

ForcesStory::ForcesStory(const Json& document) {
  for (const auto& [forces, list] : document.items()) {
    auto& lines = lines_[key(forces)];
    for (const Json& sent : list) {
      const Json& offset = at(sent, "offset");
      lines.push_back({.timePoint = engine::json::small(sent, "timePoint"),
                       .times = engine::json::small(sent, "times", 1),
                       .heroId = engine::json::small(sent, "heroId"),
                       .name = engine::json::text(sent, "name"),
                       .say = engine::json::text(sent, "say"),
                       .fromRight = engine::json::flag(sent, "from"),
                       .scale = engine::json::number(sent, "scale", 1),
                       .offsetX = engine::json::number(offset, "x"),
                       .offsetY = engine::json::number(offset, "y"),
                       .isUser = engine::json::flag(sent, "isUser"),
                       .guideImg = engine::json::text(sent, "guideImg")});
    }
  }
}

const std::vector<StaticStoryLineRecord>* ForcesStory::linesOf(int forcesId) const {
  const auto found = lines_.find(forcesId);
  return found == lines_.end() ? nullptr : &found->second;
}

std::vector<std::vector<StaticStoryLineRecord>> ForcesStory::getTimeStory(int forcesId,
                                                                          int timePoint) const {
  // Group n - 1 holds the lines whose times is n. Lines with times 1, 3 and 1 give three groups of
  // 2, 0 and 1 lines.
  std::vector<std::vector<StaticStoryLineRecord>> byOccurrence;
  const auto* lines = linesOf(forcesId);
  if (!lines) return byOccurrence;
  for (const StaticStoryLineRecord& line : *lines) {
    // times counts from 1 and becomes an index by taking 1 off, so lower values must not get
    // through.
    if (line.timePoint != timePoint || line.times < 1) continue;
    const auto times = static_cast<std::size_t>(line.times);
    if (byOccurrence.size() < times) byOccurrence.resize(times);
    byOccurrence[times - 1].push_back(line);
  }
  return byOccurrence;
}

}  // namespace client
