#pragma once

#include <string>
#include <vector>

#include "client/store/Fights.h"
#include "client/store/Tournament.h"

namespace testserver {

// What the server keeps of the day's tournament. People are named by their accounts.
struct TournamentDay {
  static constexpr const char* key = "tournament";

  struct Place {
    std::string holder;  // empty: free
    int lostIn = 0;      // the round that knocked him out; 0: none yet
  };
  // How somebody fares outside the bracket.
  struct Contender {
    std::string who;
    client::ContestStatusRecord::Fight fight = client::ContestStatusRecord::Fight::none;
    std::string opponent;  // in that fight for a place
    std::string message;   // about it
    std::int64_t coolDownEnds = 0;
    int defended = 0;
    int backed = -1;
  };

  std::int64_t midnight = 0;  // with which the day began; 0: there has been none yet
  int moment = 0;             // the line of the timetable that holds
  std::int64_t nextVisit = 0;
  std::vector<Place> places;
  std::vector<Contender> contenders;

  int placeOf(const std::string& who) const;  // from 1; 0: he holds none
  int taken() const;
  Contender& of(const std::string& who);
};
void fields(client::Fields& field, TournamentDay::Place& place);
void fields(client::Fields& field, TournamentDay::Contender& one);
void fields(client::Fields& field, TournamentDay& day);

// What was fought on a day, with the reports: they stand in a file of their own.
struct TournamentMatches {
  struct Match {
    int round = 0;  // 0: for a place
    std::string attacker, defender;
    client::FightResultRecord told;
  };
  std::int64_t midnight = 0;
  std::vector<Match> all;
};
void fields(client::Fields& field, TournamentMatches::Match& match);
void fields(client::Fields& field, TournamentMatches& matches);

}  // namespace testserver
