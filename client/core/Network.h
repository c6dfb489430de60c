#pragma once

#include <functional>
#include <map>
#include <string>
#include <string_view>
#include <vector>

#include "client/core/Request.h"
#include "engine/net/Connection.h"
#include "engine/scene/Timers.h"

namespace client {

// The client's end of the game server's protocol: numbers the requests, matches answers to them,
// turns known refusals into tips, acknowledges when the server wants it, hands pushes to their
// proxies, and gets a lost connection back.
class Network {
 public:
  explicit Network(engine::Connection& connection) : connection_(connection) {}

  // Opens the socket to the chosen server; the login follows by itself.
  void NetInit();
  int NetReqAct(std::string_view act, Json data = nullptr);

  // Who waits for the answer to a request.
  struct Pending {
    std::function<void(const ServerMessage&)> answer;
    std::function<void(Outcome)> onEnd;
    int overlay = 0;
  };
  void await(int request, Pending pending);

  // Ends every wait and offers to connect anew.
  void lost();

  // An alert that ends the game where that is possible.
  static void onErrorMsg(const std::string& text);

 private:
  void happened(engine::Connection::Happening happening, const std::string& text);
  void receive(const std::string& text);
  // Shows what the player must know of a refusal; true when the message ends here.
  static bool intercept(const ServerMessage& message);
  void acknowledge(const ServerMessage& message);
  void deliver(const ServerMessage& message);
  void end(int request, Outcome outcome, const ServerMessage* answer = nullptr);

  void logIn(std::string_view act);
  void tellLoss();
  void reconnect();
  void stopReconnecting();

  engine::Connection& connection_;
  int lastRequest_ = 0;
  std::map<int, Json> asked_;  // parameters, until the answer comes
  std::map<int, Pending> pending_;
  bool online_ = false;
  bool takenOver_ = false;  // the account was used elsewhere: the next loss is for good
  engine::Timer retry_;
  int overlay_ = 0;
};

}  // namespace client
