#pragma once

#include "client/store/Fights.h"

// The tunables that the whole game reads. Levels are player levels from which a feature is open.
namespace client::Config {

inline constexpr const char* FontName = "fonts/fzyhjt.ttf";
inline constexpr const char* UserSettingFile = "UserSettingFile";
inline constexpr const char* loginInfoTempFile = "loginInfoTempFile";

inline constexpr double APK_VERSION = 3.0;
inline constexpr int partnerId = 1001;
inline constexpr int partnerChannel = 1;

// Hours, for all its name, after which the player is asked again to bind the account.
inline constexpr int bindReminderHours = 3;
inline constexpr int PraiseTime = 30;
inline constexpr int FightMapBg = 15;
inline constexpr int heroMaxColor = 9;

inline constexpr bool isOpenConditionGuide = true;
inline constexpr bool isOpenUserGuide = true;
inline constexpr bool isOpenFightGuide = true;
inline constexpr bool isOpenFight = true;

// Fight speeds: the player's choice and the rate that divides every time of a fight.
inline constexpr int SPEED0 = 0, SPEED1 = 1, SPEED2 = 2, SPEED3 = 3;
constexpr double fightRate(int speed) { return speed == SPEED2 ? 2 : speed == SPEED3 ? 3 : 1.2; }
inline constexpr int doubleSpeedMinLevel = 20;
inline constexpr bool openJump = false;  // any wave may be skipped, and no stories are told

using enum FightKind;

inline constexpr int mallMinLevel = 1, settingMinLevel = 1, mailMinLevel = 1, formationMinLevel = 1,
                     achievementMinLevel = 1, friendMinLevel = 1, handbookMinLevel = 1;
inline constexpr int heroLevelUpMinLevel = 2;
inline constexpr int awardMinLevel = 4, vipMinLevel = 4;
inline constexpr int tavernMinLevel = 5, eliteMinLevel = 5, equipLevelUpMinLevel = 5,
                     heroStarMinLevel = 5;
inline constexpr int taskMinLevel = 7;
inline constexpr int pkMinLevel = 12;
inline constexpr int cornucopiaMinLevel = 13;
inline constexpr int upgradeMinLevel = 14;
inline constexpr int equipUpgradeMinLevel = 16;
inline constexpr int rankListMinLevel = 20, resourcePassMinLevel = 20;
inline constexpr int stoneMinLevel = 25;
inline constexpr int thousandRankMinLevel = 26, equipRefineMinLevel = 26;
inline constexpr int expeditionMinLevel = 30;
inline constexpr int sweepMinLevel = 40, meridianMinLevel = 40, pkRankMinLevel = 40;

// Levels that open the third to sixth place of the formation.
inline constexpr int thirdPlaceLevel = 10, fourthPlaceLevel = 15, fifthPlaceLevel = 20,
                     sixthPlaceLevel = 25;

}  // namespace client::Config
