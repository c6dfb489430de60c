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

std::vector<MeridianRecord>& meridians() {
  return current().meridians;
}

void addNode(NodeProperty& sum, NodeId node) {
  if (const auto* row = StaticDataManager::tables().heroNodes.find(node)) sum += row->property;
}

}  // namespace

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

void saveMeridianInfoList(const Json& list) {
  if (list.is_array() && !list.empty()) meridians() = readList<MeridianRecord>(list);
}
void updateMeridianInfo(const Json& info) {
  if (!info.is_object()) return;
  const auto node = readRecord<MeridianRecord>(info);
  for (MeridianRecord& held : meridians())
    if (held.userHeroId == node.userHeroId && held.meridianType == node.meridianType &&
        held.meridianNode == node.meridianNode) {
      held = node;
      return;
    }
  meridians().push_back(node);
}
bool hasMeridians() {
  return !meridians().empty();
}
std::vector<const MeridianRecord*> getMeridianList(const WireId& userHeroId, int type) {
  auto list = select(meridians(), [&](const MeridianRecord& node) {
    return node.userHeroId == userHeroId && (type == 0 || node.meridianType == type);
  });
  sortBy(list, [](const MeridianRecord& node) {
    return std::array{node.meridianType, node.meridianNode};
  });
  return list;
}
const MeridianRecord* getMeridian(const WireId& userHeroId, int type, int node) {
  for (const MeridianRecord* held : getMeridianList(userHeroId, type))
    if (held->meridianNode == node) return held;
  return nullptr;
}
const MeridianRecord* getTaijiStateById(const WireId& userHeroId) {
  return getMeridian(userHeroId, 0, MeridianRecord::taiChi);
}
const StaticMeridianUpgradeRecord* getMeridianLevel(int node, int level) {
  for (const auto* row : StaticDataManager::tables().meridianLevels.all(node))
    if (row->level == level) return row;
  return nullptr;
}
const StaticMeridianOpenRecord* getMeridianNode(int type, int place, int career) {
  for (const StaticMeridianOpenRecord& row : StaticDataManager::tables().meridians.rows())
    if (row.meridianType == type && row.career == career && --place == 0) return &row;
  return nullptr;
}
std::string getMeridianPropertyByType(const WireId& userHeroId, int type) {
  int sum = 0;
  std::string name;
  for (const MeridianRecord* node : getMeridianList(userHeroId, type)) {
    const auto* row = StaticDataManager::tables().meridians.find(node->meridianNode);
    const auto* level = getMeridianLevel(node->meridianNode, node->level);
    if (row) name = row->attributeName;
    if (level) sum += level->value;
  }
  return sum == 0 ? "" : name + "+" + std::to_string(sum);
}

}  // namespace DataManager
}  // namespace client
