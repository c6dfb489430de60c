#pragma once

#include "client/tables/Ids.h"
#include "testserver/Player.h"

namespace testserver {

// What is counted of each player: tasks and achievements ask for it. The numbers are the kinds of
// the day's tasks.
enum class Deed {
  level = 0,  // his own; nobody needs to tell
  stage = 1,
  eliteStage = 2,
  ladderFight = 3,
  heroLevel = 7,
  pieceLevel = 8,
  heroQuality = 10,
  expedition = 14,
  monthCard = 15,  // it runs today
  treasure = 20,
  gemAltar = 21,
  duel = 22,
  resourceStage = 23,
};
Deed deedIn(client::StageId stage);  // a victory there

// Stands in every act that counts as one.
void did(Player& player, Deed deed, int times = 1);

// What a player has been told he can claim.
struct Told {
  std::vector<int> ids;

  // Those among all of now that he does not know yet. From here on he does.
  std::vector<int> news(std::vector<int> now);
};
void fields(client::Fields& field, Told& told);

int timesToday(Player& player, Deed deed);
int timesEver(Player& player, Deed deed);

}  // namespace testserver
