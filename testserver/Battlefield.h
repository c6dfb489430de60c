#pragma once

#include <functional>
#include <map>
#include <vector>

#include "testserver/Battle.h"
#include "testserver/Player.h"

namespace testserver {

// Who waits for a player, and where.
struct Encounter {
  std::vector<Warrior> attackers;
  std::vector<Warrior> defenders;
  std::string defender;  // the name above them
  client::WaveId wave;
  int ground = 15;
};

// Where the players of a server fight. Each kind of fight says who stands there and what the
// outcome brings; the act "Battle.fight" does the rest.
//
//   on.battlefield().kinds[FightKind::pkFight] = {.meet = meetRival, .settle = changePlaces};
class Battlefield {
 public:
  struct Kind {
    // Takes what the fight costs, and refuses when it can't be fought.
    std::function<Encounter(Player&, const Json& asked)> meet;
    // Books what the outcome brings, and adds it to the answer.
    std::function<void(Player&, const Json& asked, const Outcome&, client::FightResultRecord&)>
        settle;
  };
  std::map<client::FightKind, Kind> kinds;

  explicit Battlefield(engine::Random& random) : random_(random) {}

  Outcome decide(const Encounter& encounter);
  // What clients are told of it.
  static client::FightResultRecord told(client::FightKind kind, const Player& player,
                                        const Encounter& encounter, const Outcome& outcome);
  // A fight that nobody asked for, as contests push them.
  client::FightResultRecord pushed(client::FightKind kind, const Player& player);

  // Some people of that level.
  std::vector<Warrior> strangers(int level);

 private:
  engine::Random& random_;
};

// A hero with all that he wears.
Warrior warriorOf(const Player& player, const client::HeroRecord& hero, int place);
// All who fight for the player.
std::vector<Warrior> teamOf(const Player& player);
// The heroes whom the player sends, by their places. Refuses when they are not his, when one comes
// twice, and when they are more than his level allows.
std::vector<Warrior> heroesSent(Player& player, const Json& asked);

}  // namespace testserver
