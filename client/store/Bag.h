#pragma once

#include <array>
#include <initializer_list>
#include <map>
#include <vector>

#include "client/store/Record.h"
#include "client/tables/ItemRows.h"

// What the player carries: items, fragments and gems, each kind of thing in one stack.
namespace client {

// The server writes an item as type, id and count, with one of two names for the type.
void readSent(const Json& sent, ItemRef& item);
void writeSent(Json& sent, const ItemRef& item);

struct GemCount {
  GemId sid;
  int nm = 0;
};
template <class Visitor>
void fields(Visitor& field, GemCount& gem) {
  field("sid", gem.sid);
  field("nm", gem.nm);
}

template <class Row>
struct Stack {
  const Row* row = nullptr;
  int num = 0;
};
using ToolRecord = Stack<StaticToolRecord>;
using FragmentRecord = Stack<StaticFragmentRecord>;
using StoneRecord = Stack<StaticStoneRecord>;

struct BagState {
  std::map<int, int> tools;  // counts by id, all above 0
  std::map<int, int> fragments;
  std::map<GemId, int> gems;
  std::array<bool, 4> autoSell{};  // of the gem altar
};

// Items that the code asks for by number.
namespace KnownItem {
constexpr int protectCharm = 11068;
constexpr int taiChiStone = 11119;
constexpr int greenCrystal = 11125;
constexpr int blueCrystal = 11126;
constexpr int purpleCrystal = 11127;
constexpr int soulStone = 11128;
constexpr int shopToken = 100004;
constexpr int recruitOrder = 100006;
}  // namespace KnownItem

namespace DataManager {

void saveToolList(const Json& tls);
void insertTools(const std::vector<ItemRef>& gained);
void insertToolById(int toolId, int amount);  // which may be below 0
void saveToolNum(int toolId, int count);
int getToolNum(int toolId);
std::vector<ToolRecord> getToolList();  // by type, then by their order
std::vector<ToolRecord> getToolByType(std::initializer_list<ItemType> types);

std::vector<FragmentRecord> getFragmentList();
std::vector<FragmentRecord> getHeroFragmentList();
// Those that stand in for any fragment of their stars.
std::vector<FragmentRecord> getMergeSpecialFragments(ItemType target);
int getFragmentNum(int fragmentId);
void removeFragmentById(int fragmentId, int amount);

void saveStoneList(const Json& sts);
void insertStones(const std::vector<GemCount>& gained);
void updateStone(GemId gem, int amount);  // set into a socket, taken out, sold or found
// Four become one of the next level; a failure without a charm takes one.
void fuseStone(GemId gem, bool succeeded);
int getStoneNum(GemId gem);
std::vector<StoneRecord> getStoneList(int stoneType = -1);  // -1: all
std::vector<StoneRecord> getStoneListByLevel(int highest);
bool isHaveStone(GemId gem);  // in the bag or in a socket
// The names of the attributes by number, from 1.
const std::array<const char*, 9>& getStonePropertyList();

void saveStoneShopAutoList(const std::array<bool, 4>& on);
const std::array<bool, 4>& getStoneShopAutoList();
void changeStoneShopAutoList(std::size_t place);  // from 0

}  // namespace DataManager
}  // namespace client
