#pragma once

#include <string>
#include <vector>

#include "client/tables/Ids.h"
#include "client/tables/Table.h"

// The rows of the static tables and what is looked up in them.
namespace client {

struct StaticUserLevelRecord {
  int userLevel = 0;
  std::int64_t exp = 0;  // in all, where the level starts
  int battleNum = 0;     // heroes that may fight
  int powerMax = 0;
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
inline int keyOf(const StaticUserLevelRecord& row) {
  return row.userLevel;
}

struct StaticVipLevelRecord {
  int vipLevel = 0;
  int needMoney = 0;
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
};
template <class Visitor>
void columns(Visitor& cell, StaticVipLevelRecord& row) {
  cell("vipLevel", row.vipLevel);
  cell("needMoney", row.needMoney);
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
inline int keyOf(const StaticVipLevelRecord& row) {
  return row.vipLevel;
}

struct StaticNewsRecord {
  int newsid = 0;
  std::string title;
  std::string detail;  // "&" breaks a line
};
template <class Visitor>
void columns(Visitor& cell, StaticNewsRecord& row) {
  cell("newsid", row.newsid);
  cell("title", row.title);
  cell("detail", row.detail);
}
inline int keyOf(const StaticNewsRecord& row) {
  return row.newsid;
}

// One look at an animated effect: how many frames, where, how fast.
struct StaticEffectResRecord {
  int effect_id = 0;
  int frame_count = 0;
  bool particle = false;
  double offset_x = 0;
  double offset_y = 0;
  bool flip_x = false;
  bool flip_y = false;
  std::string sound;
  double duration = 0;
  double duration_consume = 0;
  double scale = 1;
  double speed = 1;
  double delay = 0;
};
template <class Visitor>
void columns(Visitor& cell, StaticEffectResRecord& row) {
  cell("effect_id", row.effect_id);
  cell("frame_count", row.frame_count);
  cell("particle", row.particle);
  cell("offset_x", row.offset_x);
  cell("offset_y", row.offset_y);
  cell("flip_x", row.flip_x);
  cell("flip_y", row.flip_y);
  cell("sound", row.sound);
  cell("duration", row.duration);
  cell("duration_consume", row.duration_consume);
  cell("scale", row.scale, 1);
  cell("speed", row.speed, 1);
  cell("delay", row.delay);
}
inline int keyOf(const StaticEffectResRecord& row) {
  return row.effect_id;
}

// All tables of a run. Look-ups work on the one that is current.
class StaticTables {
 public:
  explicit StaticTables(const engine::Files& all);
  ~StaticTables();
  StaticTables(const StaticTables&) = delete;
  StaticTables& operator=(const StaticTables&) = delete;

  const engine::Files& files;
  Table<StaticUserLevelRecord> userLevels{"static_data/userLevelExp.json", "userLevel"};
  Table<StaticVipLevelRecord> vipLevels{"static_data/systemVipLevel.json", "vipLevel"};
  Table<StaticNewsRecord> news{"static_data_client/latestnews.json", "newsid"};
  Table<StaticEffectResRecord> fightEffects{"static_data_client/fight_effect.json", "effect_id"};
  Table<StaticEffectResRecord> uiEffects{"static_data_client/ui_effect.json", "effect_id"};

 private:
  StaticTables* before_;
};

namespace StaticDataManager {

StaticTables& tables();

std::int64_t getExpByUserLevel(int level);  // -1 when there is no such level
int getExpByPowerMax(int userLevel);        // the stamina cap, 0 when there is no such level
int getHeroLevelLimit(int userLevel);
// Levels beyond the highest have the highest one's rights.
const StaticVipLevelRecord& vip(int vipLevel);

// The announcements: a newer file in the writable folder takes the place of the shipped ones.
std::vector<StaticNewsRecord> latestNews();
// Family names and single signs.
std::vector<std::vector<std::string>> nameParts();

}  // namespace StaticDataManager
}  // namespace client
