#pragma once

#include <string>
#include <vector>

#include "testserver/PointsBook.h"
#include "testserver/TestServer.h"

namespace testserver {

// What a fight in the points mode brings; a victory, the first in a row.
int pointsFor(client::FightOutcome outcome);

// From 10:00 to 21:30 players are matched in rounds of half an hour. Victories bring points, the
// more of them in a row the more, and each round pays the best and the busy. It goes by the
// server's clock and catches up when that is moved.
class PointsMode {
 public:
  explicit PointsMode(TestServer& on) : on_(on) {}

  void passTime();
  Json enter(Player& player);  // refuses outside the hours, but tells all the same
  void search(Player& player);
  void leave(const Player& player);

  // Who fights for him here, by their places.
  static std::vector<PointsPlayer::Place> teamOf(const Player& player);
  static void move(Player& player, const client::WireId& hero, int to, const client::WireId& other,
                   int from);

 private:
  struct Waiting {
    std::string who;
    std::int64_t since = 0, patientUntil = 0;  // then a neighbour comes
  };

  PointsBook& book() { return on_.common<PointsBook>(); }
  void goOn();
  void endRound();
  void endWeek();
  void match();
  void fight(const std::string& attacker, const std::string& defender);
  int score(const std::string& who, client::FightOutcome outcome);
  void letNeighboursFight(std::int64_t until);
  std::vector<PointsBook::Row> ranked(int PointsBook::Row::*by);
  std::string neighbourFor(const Player& player);
  client::ThousandInfoRecord infoFor(const Player& player);

  TestServer& on_;
  std::vector<Waiting> queue_;
};

}  // namespace testserver
