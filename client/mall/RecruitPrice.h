#pragma once

#include "client/components/GameButton.h"
#include "client/events/MallEvents.h"

namespace client {

// On the button itself, behind its words: it moves with it.
void addPrice(GameButton& button, const RecruitHeroes& ask);

}  // namespace client
