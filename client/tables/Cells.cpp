#include "client/tables/Cells.h"

#include "engine/base/Text.h"

namespace client {
namespace {
int number(const std::string& text) {
  return static_cast<int>(engine::text::whole(text).value_or(0));
}
}  // namespace

std::vector<std::vector<std::string>> cellEntries(std::string_view text) {
  std::vector<std::vector<std::string>> entries;
  for (const auto& entry : engine::text::split(text, "|"))
    if (!entry.empty()) entries.push_back(engine::text::split(entry, ","));
  return entries;
}

void readCell(std::string_view text, std::vector<DropPlace>& places) {
  places.clear();
  for (const auto& entry : cellEntries(text))
    if (entry.size() == 3)
      places.push_back({entry[0], ChapterId(number(entry[1])), StageId(number(entry[2]))});
}

void readCell(std::string_view text, std::vector<ItemRef>& things) {
  things.clear();
  for (const auto& entry : cellEntries(text))
    if (entry.size() >= 3)
      things.push_back(
          {static_cast<ItemType>(number(entry[0])), number(entry[1]), number(entry[2])});
}

}  // namespace client
