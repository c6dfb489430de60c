#pragma once

#include "client/components/GameButton.h"
#include "client/events/MallEvents.h"
#include "client/store/Shop.h"

// What the tavern offers at present.
namespace client {

// How that way to recruit stands, or null.
const TavernRecord* wayToRecruit(int kind);

// Whole seconds: when less than one is left, the time has come, and there is no text.
std::string timeUntil(std::int64_t serverMs);

// Not in every number, and some only so often a day.
bool isOffered(const RecruitHeroes& ask);

// Only a single draw ever is, from time to time.
bool isFree(const RecruitHeroes& ask);

// What it takes at present, ingots or orders, on the button itself: behind its words, it moves with
// it.
void showPrice(GameButton& button, const RecruitHeroes& ask);

}  // namespace client
