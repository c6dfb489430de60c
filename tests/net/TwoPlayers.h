/*
 * Gives a test two logged-in players and the means to act for them. An act goes through ask into
 * the server, whose answers and pushes come back through each client's send and are kept in code
 * and heard. Strength and mails are reached directly in the server's player data, without any act.
 */
#pragma once

#include <array>
#include <map>

#include "tests/net/ServerTest.h"
#include "testserver/Mailbox.h"

namespace testserver {

// A server on which two players meet; its clock is moved by hand.
class TwoPlayers : public ServerTest {
 protected:
  static constexpr std::int64_t second = 1000, minute = 60 * second;

  struct One {
    std::string name;
    std::string id() const { return name + "@d1"; }
    int code = 0;                                    // of the last answer
    std::map<std::string, std::vector<Json>> heard;  // what came with each act
    // The function holds the address of its One, so a One must stay where it was built; a copy
    // would still write into the first.
    Client client{.send =
                      [this](const Json& sent) {
                        const std::string act = sent["act"];
                        // Pushes leave the code alone, so an act without an Rq answer makes ask
                        // return the previous code.
                        if (act.ends_with("Rq")) code = sent["rc"];
                        heard[act].push_back(sent.value("dt", Json()));
                      },
                  .close = [] {}};
  };

  TwoPlayers() {
    for (One& each : players) {
      logIn(each);
      client::UserInfoRecord& user = server.letIn(each.id()).user;
      user.username = each.name;
      user.playerId = client::WireId(&each == &one ? 11 : 12);
    }
  }

  void logIn(One& who) {
    ask(who, "User.login",
        {{"uid", who.name}, {"sid", "d1"}, {"tk", TestServer::tokenOf(who.name)}});
  }
  // Goes forward to that time of day, tomorrow if it has passed: from 13:01 to 0:00 is -781
  // minutes, plus 1440 makes 659. The seconds already run are taken off, to land on the full
  // minute.
  void moveTo(int hours, int minutes) {
    const engine::LocalTime now = server.clock().local(server.now());
    const int left = (hours - now.hour) * 60 + minutes - now.minute;
    server.moveClock((left < 0 ? left + 24 * 60 : left) * minute - now.second * second);
  }
  // The code is read as soon as receive returns, so the answer has to be sent within that call.
  int ask(One& who, const std::string& act, const Json& dt = nullptr) {
    server.receive(who.client, {{"act", act}, {"dt", dt}});
    return who.code;
  }
  static constexpr int strong = 10'000'000, weak = 1;
  void setStrength(const One& who, int strength) {
    for (client::HeroRecord& hero : server.player(who.id()).heroes)
      hero.physicalAttack = hero.physicalDefense = hero.life = strength;
  }
  std::vector<std::string> mailsOf(const One& who, const std::string& title) {
    std::vector<std::string> found;
    for (const auto& mail : server.player(who.id()).part<Mailbox>().mails)
      if (mail.title == title) found.push_back(mail.content);
    return found;
  }

  std::array<One, 2> players{One{"甲"}, One{"乙"}};
  // Declared after players, because members are initialised in the order of their declaration.
  One &one = players[0], &other = players[1];
};

}  // namespace testserver
