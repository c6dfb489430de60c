#include "client/store/Bag.h"

#include <algorithm>
#include <tuple>

#include "client/store/PlayerState.h"

namespace client {

void readSent(const Json& sent, ItemRef& item) {
  const char* const type = engine::json::has(sent, "tt") ? "tt" : "tlt";
  item = {static_cast<ItemType>(engine::json::small(sent, type)), engine::json::small(sent, "tid"),
          engine::json::whole(sent, "cnt")};
}
void writeSent(Json& sent, const ItemRef& item) {
  const int type = static_cast<int>(item.type);
  sent = {{"tt", type}, {"tlt", type}, {"tid", item.id}, {"cnt", item.count}};
}

namespace DataManager {
namespace {

BagState& bag() {
  return current().bag;
}

template <class Key>
void change(std::map<Key, int>& counts, Key key, std::int64_t by) {
  int& count = counts[key];
  count += static_cast<int>(by);
  if (count <= 0) counts.erase(key);
}
template <class Key>
int countOf(const std::map<Key, int>& counts, Key key) {
  const auto found = counts.find(key);
  return found == counts.end() ? 0 : found->second;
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

template <class Row, class Key>
void sortStacks(std::vector<Stack<Row>>& list, const Key& keyOf) {
  std::ranges::stable_sort(list, {}, [&](const Stack<Row>& stack) { return keyOf(*stack.row); });
}

}  // namespace

void saveToolList(const Json& tls) {
  bag().tools.clear();
  bag().fragments.clear();
  insertTools(readList<ItemRef>(tls));
}

void insertTools(const std::vector<ItemRef>& gained) {
  for (const ItemRef& item : gained)
    change(item.type == ItemType::fragment ? bag().fragments : bag().tools, item.id, item.count);
}
void insertToolById(int toolId, int amount) {
  change(bag().tools, toolId, amount);
}
void saveToolNum(int toolId, int count) {
  change(bag().tools, toolId, count - getToolNum(toolId));
}
int getToolNum(int toolId) {
  return countOf(bag().tools, toolId);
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

std::vector<FragmentRecord> getFragmentList() {
  auto list = stacks(bag().fragments, StaticDataManager::tables().fragments,
                     [](const auto&) { return true; });
  sortStacks(list,
             [](const StaticFragmentRecord& row) { return -static_cast<int>(row.mergeToolType); });
  return list;
}
std::vector<FragmentRecord> getHeroFragmentList() {
  return stacks(bag().fragments, StaticDataManager::tables().fragments,
                [](const auto& row) { return row.isOfHero() && !row.isUniversal(); });
}
std::vector<FragmentRecord> getMergeSpecialFragments(ItemType target) {
  return stacks(bag().fragments, StaticDataManager::tables().fragments,
                [&](const auto& row) { return row.mergeToolType == target && row.isUniversal(); });
}
int getFragmentNum(int fragmentId) {
  return countOf(bag().fragments, fragmentId);
}
void removeFragmentById(int fragmentId, int amount) {
  if (getFragmentNum(fragmentId) > 0) change(bag().fragments, fragmentId, -amount);
}

void saveStoneList(const Json& sts) {
  bag().gems.clear();
  insertStones(readList<GemCount>(sts));
}
void insertStones(const std::vector<GemCount>& gained) {
  for (const GemCount& gem : gained) change(bag().gems, gem.sid, gem.nm);
}
void updateStone(GemId gem, int amount) {
  if (gem) change(bag().gems, gem, amount);
}
void fuseStone(GemId gem, bool succeeded) {
  updateStone(gem, succeeded ? -4 : -1);
  const auto* row = StaticDataManager::getStoneById(gem);
  if (succeeded && row) updateStone(row->upgradeId, 1);
}
int getStoneNum(GemId gem) {
  return countOf(bag().gems, gem);
}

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
const std::array<const char*, 9>& getStonePropertyList() {
  static constexpr std::array names = {"攻击力", "防御力", "生命值", "命中", "闪避",
                                       "破击",   "格挡",   "暴击",   "韧性"};
  return names;
}

void saveStoneShopAutoList(const std::array<bool, 4>& on) {
  bag().autoSell = on;
}
const std::array<bool, 4>& getStoneShopAutoList() {
  return bag().autoSell;
}
void changeStoneShopAutoList(std::size_t place) {
  if (place < bag().autoSell.size()) bag().autoSell[place] = !bag().autoSell[place];
}

}  // namespace DataManager
}  // namespace client
