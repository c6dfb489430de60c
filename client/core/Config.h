#pragma once

#include "client/store/Fights.h"

// The tunables that the whole game reads. Levels are player levels from which a feature is open.
namespace client::Config {

inline constexpr const char* FontName = "fonts/fzyhjt.ttf";
inline constexpr const char* UserSettingFile = "UserSettingFile";
inline constexpr const char* loginInfoTempFile = "loginInfoTempFile";

inline constexpr double APK_VERSION = 3.0;
inline constexpr int vuxa_parternId = 1001;
inline constexpr int vuxa_channel = 1;

// Hours, for all its name, after which the player is asked again to bind the account.
inline constexpr int tipBindDays = 3;
inline constexpr int PraiseTime = 30;
inline constexpr int FightMapBg = 15;
inline constexpr int hero_max_color = 9;

inline constexpr bool isOpenConditionGuide = true;
inline constexpr bool isOpenUserGuide = true;
inline constexpr bool isOpenFightGuide = true;
inline constexpr bool isOpenFight = true;

// Fight speeds: the player's choice and the rate that divides every time of a fight.
inline constexpr int SPEED0 = 0, SPEED1 = 1, SPEED2 = 2, SPEED3 = 3;
constexpr double fightRate(int speed) { return speed == SPEED2 ? 2 : speed == SPEED3 ? 3 : 1.2; }
inline constexpr int fight_doublespeed_open_level = 20;
inline constexpr bool openJump = false;  // any wave may be skipped, and no stories are told

using enum FightKind;

inline constexpr int mall_min_level = 1, setting_min_level = 1, mail_min_level = 1,
                     embattle_min_level = 1, achievement_min_level = 1, friend_min_level = 1,
                     handbook_min_level = 1;
inline constexpr int hero_levelUp_min_level = 2;
inline constexpr int award_min_level = 4, vip_min_level = 4;
inline constexpr int tavern_min_level = 5, hard_carbon_min_level = 5, equip_levelUp_min_level = 5,
                     hero_upStar_min_level = 5;
inline constexpr int task_min_level = 7;
inline constexpr int pk_min_level = 12;
inline constexpr int cornucopia_min_level = 13;
inline constexpr int upgrade_min_level = 14;
inline constexpr int equip_upgrade_min_level = 16;
inline constexpr int rankList_min_level = 20, ResourcePass_min_level = 20;
inline constexpr int stone_min_level = 25;
inline constexpr int thousandrank_min_level = 26, equip_refine_min_level = 26;
inline constexpr int expedition_min_level = 30;
inline constexpr int scene_sweep_open_level = 40, hero_meridian_min_level = 40,
                     pKRank_min_level = 40;

// Levels that open the third to sixth place of the formation.
inline constexpr int embattle_three_pos = 10, embattle_four_pos = 15, embattle_five_pos = 20,
                     embattle_six_pos = 25;

}  // namespace client::Config
