/*
 * Describes rows for player levels, VIP levels, gift bags, their contents and news. For each of
 * them columns ties a column's name to a field, so that a visitor can go through the row without
 * knowing its type, and keyOf gives the number the row is found by. A bag and its contents are
 * separate rows: a type leads to bags, and the giftBagId of a bag leads to the things in it.
 */
#pragma once

#include <cstdint>
#include <string>

#include "client/tables/Ids.h"

// What the player's level and VIP level allow, and what gift bags hold.
namespace client {

struct StaticUserLevelRecord {
  int userLevel = 0;
  // What a level itself takes is the difference to the next one: if two levels start at 100 and
  // 250, the lower one takes 150.
  std::int64_t exp = 0;  // in all, where the level starts
  int battleNum = 0;     // heroes that may fight
  int powerMax = 0;      // stamina
  int heroLevelMax = 0;
};
template <class Visitor>
void columns(Visitor& cell, StaticUserLevelRecord& row) {
  cell("userLevel", row.userLevel);
  cell("exp", row.exp);
  cell("battleNum", row.battleNum);
  cell("powerMax", row.powerMax);
  cell("heroLevelMax", row.heroLevelMax);
}
inline int keyOf(const StaticUserLevelRecord& row) { return row.userLevel; }

struct StaticVipLevelRecord {
  int vipLevel = 0;
  int needMoney = 0;
  std::string vipDesc;
  int buyPowerLimit = 0;
  int pkLimit = 0;
  int pkBuyTimes = 0;
  int resetForcesTimesLimit = 0;
  int expeditionResetTimes = 0;
  int buyTreasureTimesLimit = 0;
  bool openSweep = false;
  bool openBattleSpeed = false;
  bool manualSweepTimes = false;
  bool openGoldUpgrade = false;
  bool openGemBox = false;
  bool pvpBattleSkip = false;
  int reward = 0;
};
template <class Visitor>
void columns(Visitor& cell, StaticVipLevelRecord& row) {
  cell("vipLevel", row.vipLevel);
  cell("needMoney", row.needMoney);
  // Stands earlier here than in the struct. The name ties a cell to its field, not the position.
  cell("reward", row.reward);
  cell("vipDesc", row.vipDesc);
  cell("buyPowerLimit", row.buyPowerLimit);
  cell("pkLimit", row.pkLimit);
  cell("pkBuyTimes", row.pkBuyTimes);
  cell("resetForcesTimesLimit", row.resetForcesTimesLimit);
  cell("expeditionResetTimes", row.expeditionResetTimes);
  cell("buyTreasureTimesLimit", row.buyTreasureTimesLimit);
  cell("openSweep", row.openSweep);
  cell("openBattleSpeed", row.openBattleSpeed);
  cell("manualSweepTimes", row.manualSweepTimes);
  cell("openGoldUpgrade", row.openGoldUpgrade);
  cell("openGemBox", row.openGemBox);
  cell("pvpBattleSkip", row.pvpBattleSkip);
}
inline int keyOf(const StaticVipLevelRecord& row) { return row.vipLevel; }

struct StaticGiftbagRecord {
  static constexpr int vipDaily = 1;
  static constexpr int firstRecharge = 2;
  static constexpr int online = 4;

  GiftBagId giftBagId;
  int type = 0;
  int subType = 0;
  int vipLevel = 0;
  std::string name;
};
template <class Visitor>
void columns(Visitor& cell, StaticGiftbagRecord& row) {
  cell("giftBagId", row.giftBagId);
  cell("type", row.type);
  cell("subType", row.subType);
  cell("vipLevel", row.vipLevel);
  cell("name", row.name);
}
// Bags of one type share this key, so the other columns have to tell them apart.
inline int keyOf(const StaticGiftbagRecord& row) { return row.type; }

// One thing in a gift bag.
struct StaticGiftbagDropToolRecord {
  GiftBagId giftBagId;
  ItemType toolType = ItemType::none;
  int toolId = 0;
  int toolNum = 0;
  std::string name;

  // The order is that of ItemRef: type, id, number. The bag and the name are left behind.
  ItemRef item() const { return {toolType, toolId, toolNum}; }
};
template <class Visitor>
void columns(Visitor& cell, StaticGiftbagDropToolRecord& row) {
  cell("giftBagId", row.giftBagId);
  cell("toolType", row.toolType);
  cell("toolId", row.toolId);
  cell("toolNum", row.toolNum);
  cell("name", row.name);
}
// The plain number inside GiftBagId. A bag with three things has three rows under the same key.
inline int keyOf(const StaticGiftbagDropToolRecord& row) { return row.giftBagId.value; }

struct StaticNewsRecord {
  int newsid = 0;
  std::string title;
  // Kept as it comes, with the "&" still in it, so whoever shows the text has to break it: "a&b"
  // makes two lines.
  std::string detail;  // "&" breaks a line
};
template <class Visitor>
void columns(Visitor& cell, StaticNewsRecord& row) {
  cell("newsid", row.newsid);
  cell("title", row.title);
  cell("detail", row.detail);
}
inline int keyOf(const StaticNewsRecord& row) { return row.newsid; }

}  // namespace client
