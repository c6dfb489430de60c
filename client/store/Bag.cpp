#include "client/store/Bag.h"

#include <algorithm>
#include <initializer_list>
#include <limits>
#include <tuple>

#include "client/store/PlayerState.h"

namespace client {

// Most messages name things in short, some in full.
void readSent(const Json& sent, ItemRef& item) {
  const auto number = [&](std::initializer_list<const char*> names) {
    for (const char* name : names)
      if (engine::json::has(sent, name)) return engine::json::whole(sent, name);
    return std::int64_t{0};
  };
  item = {static_cast<ItemType>(engine::fitting<int>(number({"tt", "tlt", "toolType"}))),
          engine::fitting<int>(number({"tid", "toolId"})), number({"cnt", "toolNum"})};
}
void writeSent(Json& sent, const ItemRef& item) {
  const int type = static_cast<int>(item.type);
  sent = {{"tt", type}, {"tlt", type}, {"tid", item.id}, {"cnt", item.count}};
}

namespace DataManager {
namespace {

BagState& bag() { return current().bag; }

template <class Key>
void setCount(std::map<Key, int>& counts, Key key, std::int64_t count) {
  if (count <= 0) {
    counts.erase(key);
  } else {
    counts[key] = static_cast<int>(std::min<std::int64_t>(count, std::numeric_limits<int>::max()));
  }
}
template <class Key>
int countOf(const std::map<Key, int>& counts, Key key) {
  const auto found = counts.find(key);
  return found == counts.end() ? 0 : found->second;
}
template <class Key>
void change(std::map<Key, int>& counts, Key key, int by) {
  setCount(counts, key, std::int64_t{countOf(counts, key)} + by);
}
int asInt(std::int64_t count) {
  constexpr std::int64_t most = std::numeric_limits<int>::max();
  return static_cast<int>(std::clamp(count, -most, most));
}

// Where an item of the server's lists belongs; null when the tables do not know it.
std::map<int, int>* sectionOf(const ItemRef& item) {
  if (amountOf(sections::user(), item.type)) return nullptr;  // money is the profile's
  if (item.type == ItemType::fragment)
    return getSystemFragmentInfoById(item.id) ? &bag().fragments : nullptr;
  return StaticDataManager::getToolById(item.id) ? &bag().tools : nullptr;
}

// Stacks of what the tables know and the test lets through.
template <class Row, class Key, class Test>
std::vector<Stack<Row>> stacks(const std::map<Key, int>& counts, Table<Row>& table,
                               const Test& test) {
  std::vector<Stack<Row>> found;
  for (const auto& [key, num] : counts)
    if (const Row* row = table.find(key); row && test(*row)) found.push_back({row, num});
  return found;
}

template <class Test>
std::vector<FragmentRecord> fragments(const Test& test) {
  return stacks(bag().fragments, StaticDataManager::tables().fragments, test);
}

template <class Row, class Key>
void sortStacks(std::vector<Stack<Row>>& list, const Key& keyOf) {
  std::ranges::stable_sort(list, {}, [&](const Stack<Row>& stack) { return keyOf(*stack.row); });
}

}  // namespace

void saveToolList(const Json& tls) {
  bag().tools.clear();
  bag().fragments.clear();
  for (const ItemRef& item : readList<ItemRef>(tls))
    if (auto* section = sectionOf(item)) setCount(*section, item.id, item.count);
}
void saveToolsLoadSucc(bool loaded) { bag().toolsLoaded = loaded; }
bool isToolsLoadSucc() { return bag().toolsLoaded; }

void insertTools(const std::vector<ItemRef>& gained) {
  for (const ItemRef& item : gained)
    if (auto* section = sectionOf(item)) change(*section, item.id, asInt(item.count));
}
void insertToolsWithoutTranslate(const Json& tls) { insertTools(readList<ItemRef>(tls)); }
void insertToolsWithoutTranslateAndUpdateNum(const Json& tls) {
  for (const ItemRef& item : readList<ItemRef>(tls))
    if (StaticDataManager::getToolById(item.id)) setCount(bag().tools, item.id, item.count);
}
void insertToolById(int toolId, int amount) { insertTools({{ItemType::material, toolId, amount}}); }
void removeToolListAfterMerge(int toolId, int amount) {
  if (getToolNum(toolId) > 0) change(bag().tools, toolId, -amount);
}
void saveProtectNum(int left) {
  if (getProtectNum() > 0) setCount(bag().tools, KnownItem::protectCharm, left);
}
int getToolNum(int toolId) { return countOf(bag().tools, toolId); }

ToolRecord getToolById(int toolId) {
  return {StaticDataManager::getToolById(toolId), getToolNum(toolId)};
}

std::vector<ToolRecord> getToolList() {
  auto list =
      stacks(bag().tools, StaticDataManager::tables().tools, [](const auto&) { return true; });
  sortStacks(list, [](const StaticToolRecord& row) {
    return std::tuple(-static_cast<int>(row.type), row.sort);
  });
  return list;
}
std::vector<ToolRecord> getToolByType(std::initializer_list<ItemType> types) {
  auto list = getToolList();
  std::erase_if(list, [&](const ToolRecord& stack) {
    return std::ranges::find(types, stack.row->type) == types.end();
  });
  return list;
}

std::vector<UpgradeMaterial> getEquipUpgradeToolById(EquipRowId piece) {
  std::vector<UpgradeMaterial> materials;
  for (const auto* need : StaticDataManager::getEquipUpgradeToolBy(piece)) {
    ToolRecord tool = getToolById(need->toolId);
    if (!tool.row) continue;
    if (need->toolType == ItemType::copper) tool.num = asInt(getUserInfoSilver());
    materials.push_back({need, tool});
  }
  return materials;
}
std::optional<UpgradeMaterial> getToolByEquipId(EquipRowId piece) {
  const auto materials = getEquipUpgradeToolById(piece);
  return materials.empty() ? std::nullopt : std::optional(materials.back());
}

std::vector<FragmentRecord> getFragmentList() {
  auto list = fragments([](const auto&) { return true; });
  sortStacks(list,
             [](const StaticFragmentRecord& row) { return -static_cast<int>(row.mergeToolType); });
  return list;
}
std::vector<FragmentRecord> getHeroFragmentList() {
  return fragments([](const auto& row) { return row.isOfHero() && !row.isUniversal(); });
}
std::vector<FragmentRecord> getMergeHeroSpecialFragments() {
  return fragments([](const auto& row) { return row.isOfHero() && row.isUniversal(); });
}
std::vector<FragmentRecord> getMergeEquipSpecialFragments() {
  return fragments([](const auto& row) {
    return row.mergeToolType == ItemType::equipment && row.isUniversal();
  });
}
int getFragmentNum(int fragmentId) { return countOf(bag().fragments, fragmentId); }
FragmentRecord getFragmentInfoById(int fragmentId) {
  return {getSystemFragmentInfoById(fragmentId), getFragmentNum(fragmentId)};
}
int getFragmentMergeNum(int fragmentId) {
  const auto* row = getSystemFragmentInfoById(fragmentId);
  return row ? row->mergeNeedNum : 0;
}
void removeFragmentNum(int fragmentId) {
  removeFragmentById(fragmentId, getFragmentMergeNum(fragmentId));
}
void removeFragmentById(int fragmentId, int amount) {
  if (getFragmentNum(fragmentId) > 0) change(bag().fragments, fragmentId, -amount);
}
void removeFragment(int fragmentId) { bag().fragments.erase(fragmentId); }

void saveStoneList(const Json& sts) {
  bag().gems.clear();
  insertStonesWithoutTranslate(sts);
}
void insertStones(const std::vector<GemCount>& gained) {
  for (const GemCount& gem : gained)
    if (getStoneById(gem.sid)) change(bag().gems, gem.sid, gem.nm);
}
void insertStonesWithoutTranslate(const Json& uss) { insertStones(readList<GemCount>(uss)); }
void updateStoneNum(GemId gem, Fusion result) {
  decreaseStoneFromList(gem, result == Fusion::failed ? 1 : 4);
  const auto* row = getStoneById(gem);
  if (row && result == Fusion::succeeded) insertStones({{row->upgradeId, 1}});
}
void updateStone(GemId gem, SocketChange change) {
  if (change == SocketChange::set) {
    decreaseStoneFromList(gem, 1);
  } else {
    insertStones({{gem, 1}});
  }
}
void decreaseStoneFromList(GemId gem, int sold) {
  if (getStoneNum(gem) > 0) change(bag().gems, gem, -sold);
}
int getStoneNum(GemId gem) { return countOf(bag().gems, gem); }

std::vector<StoneRecord> getStoneList(int stoneType) {
  auto list = stacks(bag().gems, StaticDataManager::tables().stones, [&](const auto& row) {
    return stoneType == -1 || row.stoneType == stoneType;
  });
  sortStacks(list, [](const StaticStoneRecord& row) {
    return std::tuple(row.stoneType, -row.level, -row.color);
  });
  return list;
}
std::vector<StoneRecord> getStoneListByLevel(int highest) {
  auto list = getStoneList();
  std::erase_if(list, [&](const StoneRecord& stack) { return stack.row->level > highest; });
  return list;
}
bool isHaveStone(GemId gem) {
  return getStoneNum(gem) > 0 ||
         std::ranges::any_of(getEquipmentList(), [&](const EquipmentRecord& piece) {
           return std::ranges::find(piece.stoneList, gem, &SetGem::sid) != piece.stoneList.end();
         });
}
std::array<int, 6> getAllLevelStoneSellPrice() {
  constexpr int lowest = 11001;  // the first kind, level by level
  std::array<int, 6> prices{};
  for (int level = 0; level < static_cast<int>(prices.size()); ++level)
    if (const auto* row = getStoneById(GemId(lowest + level)))
      prices[static_cast<std::size_t>(level)] = row->sellPrice;
  return prices;
}
const std::array<const char*, 9>& getStonePropertyList() {
  static constexpr std::array names = {"攻击力", "防御力", "生命值", "命中", "闪避",
                                       "破击",   "格挡",   "暴击",   "韧性"};
  return names;
}

void saveStoneShopAutoList(const std::array<bool, 4>& on) { bag().autoSell = on; }
const std::array<bool, 4>& getStoneShopAutoList() { return bag().autoSell; }
void changeStoneShopAutoList(int position) {
  if (position < 1 || position > static_cast<int>(bag().autoSell.size())) return;
  bool& on = bag().autoSell[static_cast<std::size_t>(position - 1)];
  on = !on;
}

}  // namespace DataManager

void fields(Fields& field, GemCount& gem) {
  field("sid", gem.sid);
  field("nm", gem.nm);
}

}  // namespace client
