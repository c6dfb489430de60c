#pragma once

#include <array>
#include <span>
#include <string>
#include <vector>

#include "client/store/Record.h"
#include "client/tables/HeroRows.h"

// What heroes gain by advancement and by their meridians.
namespace client {

struct MeridianRecord {
  static constexpr int taiChi = -1;  // stands for both the kind and the node of the last one

  WireId userHeroId;
  int meridianType = 0;
  int meridianNode = 0;
  int luck = 0;
  int exp = 0;
  int level = 0;
};
template <class Visitor>
void fields(Visitor& field, MeridianRecord& node) {
  field("uhi", node.userHeroId);
  field("mt", node.meridianType);
  field("mn", node.meridianNode);
  field("luck", node.luck);
  field("exp", node.exp);
  field("level", node.level);
}

using NodeProperty = StaticHeroNodeRecord::Property;
NodeProperty& operator+=(NodeProperty& sum, const NodeProperty& more);

namespace DataManager {

// The six nodes of a quality and career.
std::array<NodeId, 6> getHeroNodes(int color, int career);
NodeProperty getNodeAddPropByColor(int color, int career);
// All qualities below, and what is lit in this one.
NodeProperty getNodeTotalAddPropByColor(int color, int career, std::span<const std::string> lit);
// "att" as "攻击"; "" for what is no attribute.
std::string getPropertyName(std::string_view key);

void saveMeridianInfoList(const Json& list);  // an empty one changes nothing
void updateMeridianInfo(const Json& info);
bool hasMeridians();
std::vector<const MeridianRecord*> getMeridianList(const WireId& userHeroId, int type = 0);
const MeridianRecord* getMeridian(const WireId& userHeroId, int type, int node);
const MeridianRecord* getTaijiStateById(const WireId& userHeroId);
const StaticMeridianUpgradeRecord* getMeridianLevel(int node, int level);
// The place-th node of a kind for a career, from 1.
const StaticMeridianOpenRecord* getMeridianNode(int type, int place, int career);
std::string getMeridianPropertyByType(const WireId& userHeroId, int type);  // "攻击+120"

}  // namespace DataManager
}  // namespace client
