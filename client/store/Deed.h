#pragma once

namespace client {

// What is counted of each player: tasks and achievements ask for it. The numbers are the server's
// kinds of daily tasks.
enum class Deed {
  level = 0,  // the player's own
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

}  // namespace client
