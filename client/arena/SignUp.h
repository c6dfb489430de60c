#pragma once

#include "client/arena/BracketBoard.h"

namespace client {

// The time before the matches: how many places are free, and what the player may do about it.
class SignUp : public TournamentPhase {
 public:
  SignUp();
  void update() override;
};

// For those who hold no place.
class FreePlaces : public TournamentPhase {
 public:
  FreePlaces();
  void update() override;

 private:
  void showTimeLeft();
};

// For those who hold a place, or have just fought for one: the player, and who came against him.
class HeldPlace : public TournamentPhase {
 public:
  HeldPlace();
  void update() override;

 private:
  void showHimself();
  void showOpponent();
  void showTimeLeft();
  void endCoolDown();

  bool asked_ = false;  // for something; what it changes comes with the next status
};

}  // namespace client
