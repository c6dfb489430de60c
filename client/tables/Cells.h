#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "client/tables/Ids.h"

// Cells that hold a list: entries by "|", their fields by ",".
namespace client {

// Where a thing drops: a tap on it opens that stage.
struct DropPlace {
  std::string forcesName;
  ChapterId sceneId;
  StageId groupId;
};

void readCell(std::string_view text, std::vector<DropPlace>& places);
// Entries of "type,id,count"; what lacks a count is left out.
void readCell(std::string_view text, std::vector<ItemRef>& things);
// The same with nothing left out: a "|" at the end gives an empty entry.
std::vector<ItemRef> everyEntry(std::string_view text);
// The first entry of "id,type,count".
ItemRef idFirst(std::string_view text);

}  // namespace client
