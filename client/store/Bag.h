#pragma once

#include <array>
#include <initializer_list>
#include <map>
#include <optional>
#include <vector>

#include "client/store/Record.h"
#include "client/tables/StaticData.h"

// What the player carries: items, fragments and gems, each kind of thing in one stack.
namespace client {

// The server writes an item as type, id and count, with one of two names for the type.
void readSent(const Json& sent, ItemRef& item);
void writeSent(Json& sent, const ItemRef& item);

struct GemCount {
  GemId sid;
  int nm = 0;
};
void fields(Fields& field, GemCount& gem);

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
  bool toolsLoaded = false;
};

enum class SocketChange { set = 1, takenOut = 2 };

// Items that the code asks for by number.
namespace KnownItem {
constexpr int protectCharm = 11068;
constexpr int taiChiStone = 11119;
constexpr int greenCrystal = 11125;
constexpr int blueCrystal = 11126;
constexpr int purpleCrystal = 11127;
constexpr int soulStone = 11128;
constexpr int loudspeaker = 100001;  // pays for a message to all
constexpr int shopToken = 100004;
constexpr int recruitOrder = 100006;
}  // namespace KnownItem

namespace DataManager {

using StaticDataManager::getStoneById;
using StaticDataManager::getStoneStepOpenPrice;
inline constexpr auto& getSystemFragmentInfoById = StaticDataManager::getFragmentById;
inline constexpr auto& getFragmentInfoByEquipId = StaticDataManager::getFragmentByMergeId;

// Things that the tables do not know never enter the bag, and a stack ends with its last piece.

void saveToolList(const Json& tls);
void saveToolsLoadSucc(bool loaded);
bool isToolsLoadSucc();
void insertTools(const std::vector<ItemRef>& gained);
void insertToolsWithoutTranslate(const Json& tls);
void insertToolsWithoutTranslateAndUpdateNum(const Json& tls);  // how many there are now
void insertToolById(int toolId, int amount);                    // which may be below 0
void removeToolListAfterMerge(int toolId, int amount);
int getToolNum(int toolId);
ToolRecord getToolById(int toolId);     // of what is not held the row alone
std::vector<ToolRecord> getToolList();  // by type, then by their order
std::vector<ToolRecord> getToolByType(std::initializer_list<ItemType> types);

// Counts of what some screens ask for all the time.
template <int Tool>
struct CountOf {
  int operator()() const { return getToolNum(Tool); }
};
template <int Tool>
struct Spend {
  void operator()(int amount) const { removeToolListAfterMerge(Tool, amount); }
};
inline constexpr CountOf<KnownItem::greenCrystal> getGreenRefineStoneNum;
inline constexpr CountOf<KnownItem::blueCrystal> getBlueRefineStoneNum;
inline constexpr CountOf<KnownItem::purpleCrystal> getPurpleRefineStoneNum;
inline constexpr Spend<KnownItem::greenCrystal> changeGreenRefineStoneNum;
inline constexpr Spend<KnownItem::blueCrystal> changeBlueRefineStoneNum;
inline constexpr Spend<KnownItem::purpleCrystal> changePurpleRefineStoneNum;
inline constexpr CountOf<KnownItem::protectCharm> getProtectNum;
void saveProtectNum(int left);

// What advancing a piece takes, and how much of it is held.
struct UpgradeMaterial {
  const StaticEquipUpgradeToolRecord* need = nullptr;
  ToolRecord tool;
};
std::vector<UpgradeMaterial> getEquipUpgradeToolById(EquipRowId piece);
std::optional<UpgradeMaterial> getToolByEquipId(EquipRowId piece);  // the last of them

std::vector<FragmentRecord> getFragmentList();
std::vector<FragmentRecord> getHeroFragmentList();
// Those that stand in for any fragment of their stars.
std::vector<FragmentRecord> getMergeHeroSpecialFragments();
std::vector<FragmentRecord> getMergeEquipSpecialFragments();
int getFragmentNum(int fragmentId);
FragmentRecord getFragmentInfoById(int fragmentId);  // of what is not held the row alone
int getFragmentMergeNum(int fragmentId);             // how many make one
void removeFragmentNum(int fragmentId);              // what one merge takes
void removeFragmentById(int fragmentId, int amount);
void removeFragment(int fragmentId);  // all of them

void saveStoneList(const Json& sts);
void insertStones(const std::vector<GemCount>& gained);
void insertStonesWithoutTranslate(const Json& uss);
// Four become one of the next level; a failure without a charm takes one.
enum class Fusion { succeeded = 1, failed = 2 };
void updateStoneNum(GemId gem, Fusion result);
void updateStone(GemId gem, SocketChange change);
void decreaseStoneFromList(GemId gem, int sold);
int getStoneNum(GemId gem);
std::vector<StoneRecord> getStoneList(int stoneType = -1);  // -1: all
std::vector<StoneRecord> getStoneListByLevel(int highest);
bool isHaveStone(GemId gem);  // in the bag or in a socket
std::array<int, 6> getAllLevelStoneSellPrice();
// The names of the attributes by number, from 1.
const std::array<const char*, 9>& getStonePropertyList();

// Which of the altar's gems are sold at once.
void saveStoneShopAutoList(const std::array<bool, 4>& on);
const std::array<bool, 4>& getStoneShopAutoList();
void changeStoneShopAutoList(int position);  // 1 to 4

}  // namespace DataManager
}  // namespace client
