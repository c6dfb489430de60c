#include "client/core/GemTexts.h"

#include <fmt/format.h>

#include "client/store/Bag.h"

namespace client {
namespace {

const char* attributeOf(const StaticStoneRecord& gem) {
  const auto& names = DataManager::getStonePropertyList();
  const auto place = static_cast<std::size_t>(gem.stoneType) - 1;
  return place < names.size() ? names[place] : "";
}

}  // namespace

std::string gemGain(const StaticStoneRecord& gem) {
  return fmt::format("{}+{}", attributeOf(gem), gem.property);
}
std::string gemShare(const StaticStoneRecord& gem) {
  return fmt::format("{}+{:.14g}%", attributeOf(gem), 100 * gem.stoneValuePercent);
}

}  // namespace client
