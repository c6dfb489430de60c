#include "client/meridian/MeridianNode.h"

#include <fmt/format.h>

#include "client/events/MeridianEvents.h"

namespace client {

MeridianNode::MeridianNode(const WireId& of, int kind, int n) : hero(of), type(kind) {
  const HeroRecord* held = DataManager::getHeroById(hero);
  if (held) row = DataManager::getMeridianInfoByTypeNodeIdHeroCareer(type, n, held->row().career);
  const auto* record = DataManager::getMeridianInfoByIdAndTypeNode(hero, type, id());
  if (!record) return;
  level = record->level;
  luck = record->luck;
}

std::string MeridianNode::bonus(int of) const {
  const auto* adds = at(of);
  return fmt::format("{}+{}", row ? row->attributeName : "", adds ? adds->value : 0);
}

int openNodes(const WireId& hero, int type) {
  int open = 0;
  while (open < MeridianNode::count && MeridianNode(hero, type, open + 1).isOpen()) ++open;
  return open;
}

bool mayOpenMoreMeridians(const WireId& hero) {
  constexpr int kinds = 9;
  int begun = 0;
  for (int type = 1; type <= kinds; ++type) begun += openNodes(hero, type) > 0;
  return begun < TrainMeridian::mostBegun;
}

}  // namespace client
