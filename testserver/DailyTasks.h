#pragma once

#include "client/tables/Ids.h"
#include "testserver/Player.h"

namespace testserver {

// What tasks count; the numbers are the tasks' kinds.
enum class Deed {
  stage = 1,
  eliteStage = 2,
  ladderFight = 3,
  heroLevel = 7,
  pieceLevel = 8,
  heroQuality = 10,
};
Deed deedIn(client::StageId stage);  // a victory there

// Stands in every act that counts as one.
void did(Player& player, Deed deed, int times = 1);

}  // namespace testserver
