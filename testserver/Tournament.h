#pragma once

#include <optional>
#include <set>
#include <string>
#include <vector>

#include "client/store/Tournament.h"
#include "testserver/TestServer.h"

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

// 32 places that people take from each other until the sign-up ends, and a bracket of those who
// hold one then. Neighbours play too. It goes by the server's clock and catches up when that is
// moved.
class Tournament {
 public:
  explicit Tournament(TestServer& on) : on_(on) {}

  // He is told how it stands, and of every change for as long as he plays.
  void enter(const Player& player);
  void passTime();

  void signUp(Player& player);
  void endCoolDown(Player& player);
  void bet(Player& player, int place);
  // His latest fight, or the latest between two names.
  const client::FightResultRecord& report(const Player& player);
  const client::FightResultRecord& report(const std::string& attacker, const std::string& defender);

 private:
  TournamentDay& day() { return on_.common<TournamentDay>(); }
  const Player& player(const std::string& who) const { return on_.players().at(who); }
  void goOn();
  void receiveVisits(std::int64_t until);
  void sendNeighbour(std::int64_t at);
  void claimPlace(const std::string& who, std::int64_t at);
  void challenge(const std::string& who, int place, std::int64_t at);
  const client::FightResultRecord& latest(
      const std::function<bool(const TournamentMatches::Match&)>& is);
  void remember();
  void keep();
  void playRound(int round, std::int64_t at);
  bool winsAgainst(const std::string& attacker, const std::string& defender, int round,
                   std::int64_t at);
  void payOut();
  void tellAll();
  bool mayBet(const std::string& who);
  client::ContestStatusRecord statusFor(const std::string& who);

  TestServer& on_;
  std::set<std::string> watching_;
  std::optional<TournamentMatches> matches_;  // none: not read yet
  std::size_t kept_ = 0;                      // so many of them are written
  bool changed_ = false;                      // since all were told
};

}  // namespace testserver
