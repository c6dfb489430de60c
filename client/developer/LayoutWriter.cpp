#include "client/developer/LayoutWriter.h"

#include <fmt/format.h>

#include <algorithm>
#include <cmath>
#include <functional>

namespace client {

std::string writeLayout(std::string text, const engine::LiteralModule& layout,
                        const std::vector<engine::Vec2>& places) {
  struct Change {
    std::size_t begin, end;
    std::string to;
  };
  std::vector<Change> changes;
  auto place = places.begin();
  for (std::size_t block = 0; block < std::min<std::size_t>(2, layout.results.size()); ++block) {
    for (const auto& [key, row] : layout.results[block].fields()) {
      const auto [x, y] = *place++;
      const engine::Literal& offset = row["offset"];
      const auto number = [&](const engine::Literal& old, float now) {
        if (static_cast<float>(old.number()) != now)
          changes.push_back({old.begin(), old.end(), fmt::format("{:g}", std::floor(now))});
      };
      if (offset["x"].present() && offset["y"].present()) {
        number(offset["x"], x);
        number(offset["y"], y);
      } else if (x != 0 || y != 0) {
        const std::string whole = fmt::format("{{x={:g},y={:g}}}", std::floor(x), std::floor(y));
        if (offset.present()) {
          changes.push_back({offset.begin(), offset.end(), whole});
        } else {
          changes.push_back({row.begin() + 1, row.begin() + 1, "offset=" + whole + ","});
        }
      }
    }
  }
  // The blocks may stand in any order in the text; from its end on, no change moves another.
  std::ranges::sort(changes, std::greater<>(), &Change::begin);
  for (const Change& change : changes)
    text.replace(change.begin, change.end - change.begin, change.to);
  return text;
}

}  // namespace client
