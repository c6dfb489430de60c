#pragma once

#include "client/store/Fights.h"
#include "client/store/OpenLevels.h"

// The tunables that the whole game reads.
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

}  // namespace client::Config
