#pragma once

#include <string>

#include "engine/base/Hold.h"
#include "engine/net/Connection.h"
#include "engine/scene/Timers.h"

namespace client {

class Network;

// What the client does when its connection opens, breaks and comes back: it logs the player in,
// tells him of a loss, and on his wish gets the connection back.
class NetEventHandler {
 public:
  NetEventHandler(engine::Connection& connection, Network& network)
      : connection_(connection), network_(network) {}
  ~NetEventHandler() { connection_.close(); }  // which may outlive the game, and reports to it

  void open();
  void close();  // quietly: the player begins anew
  bool online() const { return online_; }
  // The account is used elsewhere: the next loss is for good.
  void expectTakeOver() { relogin_ = true; }
  // Cuts a connection on which an answer was waited for too long.
  void giveUp();
  // Why nothing can be asked now, and the way back.
  void tellLoss();

  // An alert that ends the game where that is possible.
  static void onErrorMsg(const std::string& text);

 private:
  void happened(engine::Connection::Happening happening, const std::string& text);
  void onSocketOpen();
  static void onSocketError();
  void onSocketClose();
  void onSocketReconnectSucc();
  void onSocketReconnectFailed();
  void reconnect();
  void closeReconnectTimer();
  void stopReconnecting();

  engine::Connection& connection_;
  Network& network_;
  bool online_ = false;
  bool relogin_ = false;
  engine::Timer reconnectTimer_;
  engine::Hold overlay_;  // while a reconnection is under way
  bool retries_ = false;
};

}  // namespace client
