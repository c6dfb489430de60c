#include "client/core/NewLevel.h"

#include "client/core/Config.h"
#include "client/core/ConfigManager.h"
#include "client/events/GuideEvents.h"
#include "client/store/Ladder.h"
#include "client/store/Profile.h"

namespace client {

void checkGuide() {
  if (!Config::isOpenUserGuide) return;
  // Where two features open at one level, the earlier line counts.
  static constexpr std::pair<int, int> steps[] = {
      {Config::tavernMinLevel, 10},       {Config::pkMinLevel, 12},
      {Config::heroLevelUpMinLevel, 5},   {Config::taskMinLevel, 6},
      {Config::cornucopiaMinLevel, 13},   {Config::upgradeMinLevel, 15},
      {Config::equipUpgradeMinLevel, 22}, {Config::awardMinLevel, 30},
      {Config::resourcePassMinLevel, 25}, {Config::stoneMinLevel, 23},
      {Config::expeditionMinLevel, 26},   {Config::heroStarMinLevel, 27},
      {Config::pkRankMinLevel, 28},       {Config::meridianMinLevel, 29},
      {Config::thirdPlaceLevel, 31},      {Config::fourthPlaceLevel, 32},
      {Config::fifthPlaceLevel, 33},      {Config::sixthPlaceLevel, 34},
      {Config::thousandRankMinLevel, 37}};
  const int level = DataManager::getUserLevel();
  for (const auto& [opensAt, step] : steps)
    if (opensAt == level)
      return dispatchEvent(Events::Guide_Controller_ConditionGuide_Show, {.step = step});
}

void saveCurPerform(int level) { ConfigManager::saveLocal("cur_perform", level); }

int getCurPerform() {
  return static_cast<int>(
      engine::json::whole(ConfigManager::getLocalValueByKey("cur_perform")).value_or(0));
}

int checkCurPerform() {
  constexpr int ladder = 5;  // the only kind left that has a level of its own
  const int level = DataManager::getUserLevel();
  if (level != Config::pkMinLevel || level == getCurPerform()) return 0;
  saveCurPerform(level);
  return ladder;
}

}  // namespace client
