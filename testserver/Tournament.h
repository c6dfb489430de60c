#pragma once

#include <optional>
#include <set>
#include <string>
#include <vector>

#include "testserver/TestServer.h"
#include "testserver/TournamentDay.h"

namespace testserver {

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
  TournamentDay& day();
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
