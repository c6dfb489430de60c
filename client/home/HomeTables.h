#pragma once

#include <string>
#include <vector>

#include "client/events/Event.h"
#include "engine/graphics/Geometry.h"

// What stands in the town, and where it leads.
namespace client {

// An entry on the home screen that may carry a badge.
enum class Badge { none, recuit, everyTask, vip, achieve, sevenDay, carnival, mail, friends };

struct TownEntry {
  int picture = 0;  // of the house; 0: a bare rock
  std::string rock;
  engine::Vec2 place;
  int depth = 0;       // also decides which of two quick taps counts
  engine::Vec2 house;  // from the rock
  float parallax = 0;  // share of a scroll by which it moves
  float rise = 0;      // it floats up and down by that much ...
  double seconds = 0;  // ... in that time
  int level = 0;
  Notice opens;
  int effect = 0;
  engine::Vec2 effectPlace;
  Badge badge = Badge::none;
};
const std::vector<TownEntry>& townEntries();

struct BarEntry {
  std::string picture;  // "UIHome/<picture>.png", locked "<picture>_dis"
  int level = 0;
  Notice opens;
  Badge badge = Badge::none;
  bool sameWhenLocked = false;
};
const std::vector<BarEntry>& topButtons();
const std::vector<BarEntry>& upButtons();
const std::vector<BarEntry>& leftButtons();

}  // namespace client
