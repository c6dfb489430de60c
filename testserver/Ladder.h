#pragma once

#include <string>
#include <vector>

#include "testserver/TestServer.h"

namespace testserver {

// The order of all who fight for places. Neighbours stand on it from the start; a player joins at
// its end and keeps his place from one start of the server to the next.
class Ladder {
 public:
  explicit Ladder(TestServer& on) : on_(on) {}

  int placeOf(const Player& player);  // 1: the first of all
  const std::string& at(int place);   // an account
  int size() { return static_cast<int>(all().size()); }
  // The winner takes the other's place when it is the better one.
  void exchange(Player& winner, Player& beaten);

 private:
  std::vector<std::string>& all();
  void keepPlace(const std::string& account);

  TestServer& on_;
  std::vector<std::string> order_;
};

// What the ladder keeps of a player.
struct LadderStanding {
  static constexpr const char* key = "ladderStanding";
  int place = 0;  // 0: never been on it
  int best = 0;
};
void fields(client::Fields& field, LadderStanding& standing);

}  // namespace testserver
