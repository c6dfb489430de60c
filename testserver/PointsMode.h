#pragma once

#include <string>
#include <vector>

#include "client/store/PointsMode.h"
#include "testserver/TestServer.h"

namespace testserver {

// What the server keeps of the points mode. People are named by their accounts.
struct PointsBook {
  static constexpr const char* key = "pointsMode";

  struct Row {
    std::string who;
    int points = 0;               // of this round, and what the last one has left
    int fights = 0;               // in this round
    int streak = 0, longest = 0;  // today
    int week = 0;                 // points of the week
  };
  int day = 0;    // as 20261223
  int round = 0;  // the one that runs; 0: none
  std::int64_t weekEnds = 0;
  std::int64_t nextFight = 0;  // of neighbours
  std::vector<Row> rows;

  Row& of(const std::string& who);
};
void fields(client::Fields& field, PointsBook::Row& row);
void fields(client::Fields& field, PointsBook& book);

// What it keeps of a player.
struct PointsPlayer {
  static constexpr const char* key = "pointsPlayer";
  static constexpr int mostVigour = 30;
  static constexpr std::int64_t vigourInterval = 300'000;

  struct Place {
    client::WireId hero;
    int place = 0;
  };

  std::int64_t restedAt = 0;  // when all his vigour is back
  std::vector<Place> team;
  bool hasTeam = false;  // before that he fights as everywhere
  std::vector<client::ThousandAwardRecord> packs;
  int packsMade = 0;

  int vigour(std::int64_t now) const;
  std::int64_t untilNext(std::int64_t now) const;  // in ms
  void tire(std::int64_t now);
};
void fields(client::Fields& field, PointsPlayer::Place& place);
void fields(client::Fields& field, PointsPlayer& player);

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
