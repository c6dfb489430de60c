#include "client/core/GuideSteps.h"

#include "client/core/Config.h"
#include "client/core/ConfigManager.h"
#include "client/events/GuideEvents.h"
#include "client/store/PlayerState.h"

namespace client {

void checkGuide() {
  if (!Config::isOpenUserGuide) return;
  // Where two features open at one level, the earlier line counts.
  static constexpr std::pair<int, int> steps[] = {
      {Config::tavern_min_level, 10},        {Config::pk_min_level, 12},
      {Config::hero_levelUp_min_level, 5},   {Config::task_min_level, 6},
      {Config::cornucopia_min_level, 13},    {Config::upgrade_min_level, 15},
      {Config::equip_upgrade_min_level, 22}, {Config::award_min_level, 30},
      {Config::ResourcePass_min_level, 25},  {Config::stone_min_level, 23},
      {Config::expedition_min_level, 26},    {Config::hero_upStar_min_level, 27},
      {Config::pKRank_min_level, 28},        {Config::hero_meridian_min_level, 29},
      {Config::embattle_three_pos, 31},      {Config::embattle_four_pos, 32},
      {Config::embattle_five_pos, 33},       {Config::embattle_six_pos, 34},
      {Config::thousandrank_min_level, 37}};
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
  if (level != Config::pk_min_level || level == getCurPerform()) return 0;
  saveCurPerform(level);
  return ladder;
}

}  // namespace client
