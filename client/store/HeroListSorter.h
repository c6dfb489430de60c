#pragma once

#include "client/store/Heroes.h"

namespace client {

// Two small groups of held heroes that some orders put last.
bool isTheRich(const WireId& userHeroId);
bool isBattleFieldSoldier(const WireId& userHeroId);

// The orders in which heroes are listed. Those that no rule tells apart keep their places. Where a
// name and its comment differ, the comment is right.
namespace HeroListSorter {

void StarColorLevelDesc(HeroList& heroes);          // those who fight first
void PositionLevelStarColorDesc(HeroList& heroes);  // those who fight first
void LevelStarColorDesc(HeroList& heroes);          // quality before stars
void LevelStarColorAsc(HeroList& heroes);
void StarColorLevelIdAsc(HeroList& heroes);  // ids play no part
void ColorLevelStarIdAsc(HeroList& heroes);
void ColorAsc(HeroList& heroes);
void CanUpgradePositionLevelStarColorDesc(HeroList& heroes);
void PositionLevelStarColorDescRichSoldier(HeroList& heroes);
void LevelStarColorDescRichSoldier(HeroList& heroes);
void RichLevelStarColorAscSoldier(HeroList& heroes);  // rich ones last, then the highest level
void SoldierLevelStarColorAscRich(HeroList& heroes);  // soldiers last, then the highest level
void PriceAsc(HeroList& heroes);

}  // namespace HeroListSorter

// Another player's heroes as screens show them: the highest level first.
HeroList shownHeroes(const std::vector<HeroRecord>& heroes);

}  // namespace client
