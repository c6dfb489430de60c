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

// The fields of every entry; an entry without a text is left out.
std::vector<std::vector<std::string>> cellEntries(std::string_view text);

void readCell(std::string_view text, std::vector<DropPlace>& places);
// Entries of "type,id,count"; what lacks a count is left out.
void readCell(std::string_view text, std::vector<ItemRef>& things);

}  // namespace client
