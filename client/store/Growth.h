#pragma once

#include <array>
#include <span>
#include <string>
#include <vector>

#include "client/store/Record.h"
#include "client/tables/GrowthRows.h"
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
void fields(Fields& field, MeridianRecord& node);

// What a blood ritual will bring.
struct RitualPreviewRecord {
  int addLife = 0;
  int addPhysicalAttack = 0;
  int addPhysicalDefense = 0;
  int BSSkillID = 0;
  int outline = 0;
  std::vector<int> toolIds;
  int addStage = 0;
};
void fields(Fields& field, RitualPreviewRecord& ritual);

using NodeProperty = StaticHeroNodeRecord::Property;
NodeProperty& operator+=(NodeProperty& sum, const NodeProperty& more);

namespace DataTranslator {
MeridianRecord tranMeridianInfo(const Json& sent);
RitualPreviewRecord tranRitualPreInfo(const Json& sent);
}  // namespace DataTranslator

namespace DataManager {

const StaticHeroNodeRecord* getHeroUpgradeNodeInfoById(NodeId node);
// What lights it.
const std::vector<const StaticHeroNodeToolRecord*>& getToolListByNodeId(NodeId node);
// The six nodes of a quality and career.
std::array<NodeId, 6> getHeroNodes(int color, int career);
NodeProperty getNodeAddPropByColor(int color, int career);
// All qualities below, and what is lit in this one.
NodeProperty getNodeTotalAddPropByColor(int color, int career, std::span<const std::string> lit);
// "att" as "攻击"; "" for what is no attribute.
std::string getPropertyName(std::string_view key);

// What a rebirth takes; null for who cannot be reborn.
const StaticRegenerateFilterRecord* getRegenerateFilterByUserHeroId(HeroRowId hero);

using MeridianList = std::vector<const MeridianRecord*>;

namespace sections {
std::vector<MeridianRecord>& meridians();
}

void saveMeridianInfoList(const Json& list);   // an empty one changes nothing
void keepMeridian(const MeridianRecord& now);  // in place of what it was
void updateMeridianInfo(const Json& info);
const std::vector<MeridianRecord>& getListMeridian();  // of all heroes
// By kind and node.
MeridianList getMeridianList(const WireId& userHeroId);
MeridianList getMeridianInfoListByIdAndType(const WireId& userHeroId, int type);
const MeridianRecord* getMeridianInfoByIdAndTypeNode(const WireId& userHeroId, int type, int node);
const MeridianRecord* getTaiChiStateById(const WireId& userHeroId);
std::string getMeridianPropertyByType(const WireId& userHeroId, int type);  // "攻击+120"

// What the tables know of a node: at a level, and about opening it.
const StaticMeridianUpgradeRecord* getMeridianInfoByTypeNodeLevel(int type, int node, int level);
const StaticMeridianOpenRecord* getMeridianInfoByTypeOpenLevel(int type, int node);
const StaticMeridianOpenRecord* getMeridianInfoByNodeId(int node);
// The n-th node of a kind for a career, from 1.
const StaticMeridianOpenRecord* getMeridianInfoByTypeNodeIdHeroCareer(int type, int n, int career);

}  // namespace DataManager
}  // namespace client
