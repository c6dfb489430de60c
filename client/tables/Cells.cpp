#include "client/tables/Cells.h"

#include "engine/base/Text.h"

namespace client {
namespace {

using Fields = std::vector<std::string>;

// 0 when the entry is too short or has no number there.
int number(const Fields& entry, std::size_t place) {
  return place < entry.size() ? static_cast<int>(engine::text::whole(entry[place]).value_or(0)) : 0;
}

std::vector<Fields> entries(std::string_view text) {
  std::vector<Fields> found;
  for (const auto& entry : engine::text::split(text, "|"))
    found.push_back(engine::text::split(entry, ","));
  return found;
}

}  // namespace

void readCell(std::string_view text, std::vector<DropPlace>& places) {
  places.clear();
  for (const Fields& entry : entries(text))
    if (!entry[0].empty())
      places.push_back({entry[0], ChapterId(number(entry, 1)), StageId(number(entry, 2))});
}

std::vector<ItemRef> everyEntry(std::string_view text) {
  std::vector<ItemRef> things;
  for (const Fields& entry : entries(text))
    things.push_back({static_cast<ItemType>(number(entry, 0)), number(entry, 1), number(entry, 2)});
  return things;
}

void readCell(std::string_view text, std::vector<ItemRef>& things) {
  things = everyEntry(text);
  std::erase_if(things, [](const ItemRef& thing) { return thing.count == 0; });
}

ItemRef idFirst(std::string_view text) {
  const Fields entry = entries(text)[0];
  return {static_cast<ItemType>(number(entry, 1)), number(entry, 0), number(entry, 2)};
}

}  // namespace client
