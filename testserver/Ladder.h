#pragma once

#include <string>
#include <vector>

#include "testserver/TestServer.h"

namespace testserver {

// What the server keeps of the ladder.
struct LadderBook {
  static constexpr const char* key = "ladder";
  std::vector<std::string> order;  // accounts, the first of all first
  int paid = 0;                    // the day that began with the last payment
};
void fields(client::Fields& field, LadderBook& book);

// What it keeps of a player.
struct LadderStanding {
  static constexpr const char* key = "ladderStanding";
  int best = 0;  // place; 0: he has never been on it
};
void fields(client::Fields& field, LadderStanding& standing);

// The order of all who fight for places. Neighbours stand on it from the start, players join at its
// end. At midnight a place is paid.
class Ladder {
 public:
  explicit Ladder(TestServer& on) : on_(on) {}

  int placeOf(const Player& player);  // 1: the first of all; 0: he is not on it
  int join(Player& player);           // the same, but whoever is not on it comes to its end
  const Player& at(int place);
  int size() { return static_cast<int>(order().size()); }
  // The winner takes the other's place when it is the better one.
  void exchange(Player& winner, const Player& beaten);

  void passTime();

 private:
  std::vector<std::string>& order();
  void swap(int from, int to);
  void pay();
  void letNeighbourFight();

  TestServer& on_;
  std::int64_t nextFight_ = 0;
};

}  // namespace testserver
