#pragma once

// The player's levels from which features are open, for the screens and for the server.
namespace client::Config {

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
