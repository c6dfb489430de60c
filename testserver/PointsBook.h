#pragma once

#include <string>
#include <vector>

#include "client/store/PointsMode.h"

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

}  // namespace testserver
