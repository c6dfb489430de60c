#pragma once

#include <memory>

#include "client/components/TextColumn.h"
#include "client/events/HeroEvents.h"

// What is written about a hero; long texts have a window that scrolls.
namespace client {

// Whether he stands in the line: a pennant at the upper left corner of his card.
void addFormationMark(Node& card, const HeroRecord& hero);

// What he can do, and who he is.
std::shared_ptr<TextColumn> heroTexts(const HeroRecord& hero);
// With whom, and with what, he fights better.
std::shared_ptr<TextColumn> heroRelations(const HeroRecord& hero, const ShowHeroInfo& request);
bool hasActiveRelation(const HeroRecord& hero);
// Whether a tap on what a relation asks for tells where it can be had.
bool tellsSources(const ShowHeroInfo& request);

}  // namespace client
