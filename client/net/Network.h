#pragma once

#include <functional>
#include <map>
#include <string>
#include <string_view>
#include <vector>

#include "client/core/Engine.h"
#include "client/events/Request.h"
#include "client/net/NetEventHandler.h"
#include "engine/base/Hold.h"

namespace client {

// The client's end of the game server's protocol: numbers the requests, matches answers to them,
// turns known refusals into tips, acknowledges when the server wants it, and hands pushes to their
// proxies.
class Network {
 public:
  explicit Network(engine::Connection& connection)
      : events(connection, *this), connection_(connection) {}

  // Opens the socket to the chosen server; the login follows by itself.
  void NetInit() { events.open(); }
  // Sends a request and returns its number.
  int NetReqAct(std::string_view act, Json data = nullptr);

  // Tells two requests about the formation apart: when it was sent, and how many fights had been
  // asked for.
  std::string formationStamp() const;
  int fightsAsked = 0;
  std::string latestFight;  // the stamp under which it was asked for

  // Who waits for the answer to a request.
  struct Pending {
    std::function<void(const ServerMessage&)> answer;
    std::function<void(Outcome)> onEnd;
    Hold overlay;
  };
  void await(int request, Pending pending);

  // Told when something that the player waits for was refused or got lost; the tutorial listens.
  void whenRefused(std::function<void()> told) { refused_.push_back(std::move(told)); }

  // One message as it came.
  void receive(const std::string& text);
  // Ends every wait: no answer will come any more.
  void loseAll();

  NetEventHandler events;

 private:
  struct Asked {
    int profilesSeen = 0;
    Pending pending;
  };

  static void acknowledge(const ServerMessage& message);
  void finish(Pending& pending, Outcome outcome, const ServerMessage* answer = nullptr);

  engine::Connection& connection_;
  int lastRequest_ = 0;
  std::vector<std::function<void()>> refused_;
  std::map<int, Asked> asked_;  // until the answer comes
};

Network& network();

}  // namespace client
