#pragma once

#include "client/components/UIPanel.h"

// The band on top of the home screen: who the player is and what he has. Its places are the
// layout's.
namespace client {

// Light on the gold, and the taps on stamina and gold.
void buildHeader(UIPanel& panel);
void fillHeader(UIPanel& panel);

}  // namespace client
