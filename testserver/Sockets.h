#pragma once

#include <filesystem>
#include <memory>
#include <string>

#include "engine/base/Clock.h"

namespace testserver {

// The test server on real ports of this machine: the game server with its frames, and beside it the
// web API and the partner's service over HTTP. Runs on a thread of its own until it is destroyed.
class Sockets {
 public:
  struct Settings {
    int gamePort = 0;  // 0: any that is free
    int webPort = 0;
    std::filesystem::path playersIn;  // empty: they are forgotten
    std::filesystem::path shipped;    // the client's root, for its tables
    // Part of each web address and token. Without one, whoever is on this machine may play, a page
    // in the player's browser included.
    std::string word;
  };
  explicit Sockets(const engine::Clock& clock, const Settings& settings);
  explicit Sockets(const engine::Clock& clock) : Sockets(clock, Settings{}) {}
  ~Sockets();
  Sockets(const Sockets&) = delete;
  Sockets& operator=(const Sockets&) = delete;

  int gamePort() const;
  int webPort() const;
  std::string webAddress() const;
  static std::string randomWord();
  // Makes trouble on purpose; false when it does not know the words. See `commands`.
  bool command(const std::string& words);
  // Obeys what is typed in the terminal, where there is one.
  void obeyTerminal();
  static constexpr const char* commands =
      "drop               closes all connections\n"
      "takeover           tells them that the account is used elsewhere, and closes\n"
      "push ACT [DT]      sends a push with that JSON to all\n"
      "match [14]         sends all a fight of the tournament, or of the points mode\n"
      "silent, twice, text  no answers, two for each, ids as text\n"
      "late N             answers and pushes come N seconds later\n"
      "between            a push comes before each answer\n"
      "refuse             lets nobody connect\n"
      "deaf               does not return heart beats\n"
      "code N [ACT]       refuses that act, or all, with that code\n"
      "lose [ACT]         the next answer, or the next to that act, gets lost\n"
      "clock N            it is N hours later\n"
      "veteran            whoever plays has come some way: level 60, something of everything\n"
      "normal             all is well again\n";

 private:
  struct State;
  std::unique_ptr<State> state_;
};

}  // namespace testserver
