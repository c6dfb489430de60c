#pragma once

#include "client/events/Event.h"

namespace client {

class GameButton;

// For the buttons that lead to a feature: tells the player when it is not built yet.
void openFeature(const Notice& feature);
// What most buttons do.
void leadsTo(GameButton& button, const Notice& feature);

}  // namespace client
