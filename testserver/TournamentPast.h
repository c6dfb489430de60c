#pragma once

#include <string>
#include <vector>

#include "client/store/Tournament.h"
#include "testserver/Player.h"

namespace testserver {

// What a tournament is worth, in the order in which the game shows it.
enum class Prize { champion = 1, lastRound1 = 6, threeDefences = 7, goodBet = 8, came = 9 };

// What stays of a player's tournaments.
struct TournamentPast {
  static constexpr const char* key = "tournamentPast";
  static constexpr std::size_t most = 30;

  int best = 0;                                      // a prize; 0: none yet
  std::vector<client::ContestHistoryRecord> fights;  // the latest first

  void add(client::ContestHistoryRecord fight);
  std::string bestPlace() const;
};
void fields(client::Fields& field, TournamentPast& past);

// The prize comes by mail.
void award(Player& player, Prize prize, std::int64_t now);
// For whoever was knocked out in that round; 0: he is the champion.
void awardPlace(Player& player, int lostIn, std::int64_t now);

}  // namespace testserver
