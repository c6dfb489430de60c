#include "client/store/Growth.h"

#include <algorithm>

#include "client/store/Lists.h"
#include "client/store/PlayerState.h"
#include "engine/base/Text.h"

namespace client {

NodeProperty& operator+=(NodeProperty& sum, const NodeProperty& more) {
  for (int NodeProperty::*const value :
       {&NodeProperty::att, &NodeProperty::def, &NodeProperty::life, &NodeProperty::crit,
        &NodeProperty::toughness, &NodeProperty::parry, &NodeProperty::bogey, &NodeProperty::hit,
        &NodeProperty::dodge})
    sum.*value += more.*value;
  return sum;
}

namespace DataManager {
namespace {

void addNode(NodeProperty& sum, NodeId node) {
  if (const auto* row = getHeroUpgradeNodeInfoById(node)) sum += row->property;
}

}  // namespace

const StaticHeroNodeRecord* getHeroUpgradeNodeInfoById(NodeId node) {
  return StaticDataManager::tables().heroNodes.find(node);
}
const std::vector<const StaticHeroNodeToolRecord*>& getToolListByNodeId(NodeId node) {
  return StaticDataManager::tables().heroNodeTools.all(node.value);
}
std::array<NodeId, 6> getHeroNodes(int color, int career) {
  std::array<NodeId, 6> nodes;
  for (int i = 0; i < 6; ++i)
    nodes[static_cast<std::size_t>(i)] = NodeId((color + 1) * 100 + career * 10 + i + 1);
  return nodes;
}
NodeProperty getNodeAddPropByColor(int color, int career) {
  NodeProperty sum;
  for (const NodeId node : getHeroNodes(color, career)) addNode(sum, node);
  return sum;
}
NodeProperty getNodeTotalAddPropByColor(int color, int career, std::span<const std::string> lit) {
  NodeProperty sum;
  for (int below = 0; below < color; ++below) sum += getNodeAddPropByColor(below, career);
  for (const std::string& node : lit)
    addNode(sum, NodeId(static_cast<int>(engine::text::whole(node).value_or(0))));
  return sum;
}
std::string getPropertyName(std::string_view key) {
  static constexpr std::pair<std::string_view, const char*> names[] = {
      {"att", "攻击"},   {"def", "防御"},       {"life", "生命"},
      {"crit", "暴击"},  {"toughness", "韧性"}, {"parry", "格挡"},
      {"bogey", "破击"}, {"hit", "命中"},       {"dodge", "闪避"}};
  for (const auto& [known, name] : names)
    if (known == key) return name;
  return "";
}

const StaticRegenerateFilterRecord* getRegenerateFilterByUserHeroId(HeroRowId hero) {
  return StaticDataManager::tables().rebirths.first(hero.value);
}

std::vector<MeridianRecord>& sections::meridians() { return current().meridians; }

void saveMeridianInfoList(const Json& list) {
  if (list.is_array() && !list.empty()) Fields::read(list, sections::meridians());
}
void updateMeridianInfo(const Json& info) {
  if (info.is_object()) keepMeridian(DataTranslator::tranMeridianInfo(info));
}
void keepMeridian(const MeridianRecord& now) {
  auto& nodes = sections::meridians();
  const auto held = std::ranges::find_if(nodes, [&](const MeridianRecord& node) {
    return node.userHeroId == now.userHeroId && node.meridianType == now.meridianType &&
           node.meridianNode == now.meridianNode;
  });
  if (held == nodes.end()) {
    nodes.push_back(now);
  } else {
    *held = now;
  }
}
MeridianList getMeridianList(const WireId& userHeroId) {
  auto list = select(getListMeridian(),
                     [&](const MeridianRecord& node) { return node.userHeroId == userHeroId; });
  orderBy(list, &MeridianRecord::meridianType, &MeridianRecord::meridianNode);
  return list;
}
MeridianList getMeridianInfoListByIdAndType(const WireId& userHeroId, int type) {
  MeridianList list = getMeridianList(userHeroId);
  std::erase_if(list, [&](const MeridianRecord* node) { return node->meridianType != type; });
  return list;
}
const MeridianRecord* getMeridianInfoByIdAndTypeNode(const WireId& userHeroId, int type, int node) {
  for (const MeridianRecord* held : getMeridianInfoListByIdAndType(userHeroId, type))
    if (held->meridianNode == node) return held;
  return nullptr;
}
const MeridianRecord* getTaiChiStateById(const WireId& userHeroId) {
  for (const MeridianRecord* held : getMeridianList(userHeroId))
    if (held->meridianNode == MeridianRecord::taiChi) return held;
  return nullptr;
}
std::string getMeridianPropertyByType(const WireId& userHeroId, int type) {
  int sum = 0;
  std::string name;
  for (const MeridianRecord* node : getMeridianInfoListByIdAndType(userHeroId, type)) {
    if (node->meridianNode == MeridianRecord::taiChi) continue;
    const auto* row = getMeridianInfoByNodeId(node->meridianNode);
    const auto* level = getMeridianInfoByTypeNodeLevel(type, node->meridianNode, node->level);
    name = row ? row->attributeName : "";
    if (level) sum += level->value;
  }
  return sum == 0 ? "" : name + "+" + std::to_string(sum);
}

const StaticMeridianUpgradeRecord* getMeridianInfoByTypeNodeLevel(int type, int node, int level) {
  for (const auto* row : StaticDataManager::tables().meridianLevels.all(node))
    if (row->meridianType == type && row->level == level) return row;
  return nullptr;
}
const StaticMeridianOpenRecord* getMeridianInfoByTypeOpenLevel(int type, int node) {
  for (const auto* row : StaticDataManager::tables().meridians.all(node))
    if (row->meridianType == type) return row;
  return nullptr;
}
const StaticMeridianOpenRecord* getMeridianInfoByNodeId(int node) {
  return StaticDataManager::tables().meridians.first(node);
}
const StaticMeridianOpenRecord* getMeridianInfoByTypeNodeIdHeroCareer(int type, int n, int career) {
  for (const StaticMeridianOpenRecord& row : StaticDataManager::tables().meridians.rows())
    if (row.meridianType == type && row.career == career && --n == 0) return &row;
  return nullptr;
}

}  // namespace DataManager

void fields(Fields& field, MeridianRecord& node) {
  field("uhi", node.userHeroId);
  field("mt", node.meridianType);
  field("mn", node.meridianNode);
  field("luck", node.luck);
  field("exp", node.exp);
  field("level", node.level);
}
void fields(Fields& field, RitualPreviewRecord& ritual) {
  field("al", ritual.addLife);
  field("apa", ritual.addPhysicalAttack);
  field("apd", ritual.addPhysicalDefense);
  field("bssid", ritual.BSSkillID);
  field("ol", ritual.outline);
  field("tr", ritual.toolIds);
  field("as", ritual.addStage);
}

namespace DataTranslator {
MeridianRecord tranMeridianInfo(const Json& sent) { return readRecord<MeridianRecord>(sent); }
RitualPreviewRecord tranRitualPreInfo(const Json& sent) {
  return readRecord<RitualPreviewRecord>(sent);
}
}  // namespace DataTranslator

namespace DataManager {
const std::vector<MeridianRecord>& getListMeridian() { return sections::meridians(); }
}  // namespace DataManager

}  // namespace client
