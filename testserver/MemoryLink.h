#pragma once

#include <deque>

#include "engine/base/Mailbox.h"
#include "engine/net/Connection.h"
#include "testserver/TestServer.h"

namespace testserver {

// A connection to a test server in the same process. What is sent arrives with the next tick;
// nothing depends on real time. The switches make trouble on purpose.
class MemoryLink : public engine::Connection {
 public:
  explicit MemoryLink(TestServer& server);

  // Where deliveries wait for the next tick; set before the game starts.
  void deliverThrough(engine::Mailbox& mail) { mail_ = &mail; }

  void open(const std::string& host, int port, Listener listener) override;
  void send(const std::string& text) override;
  void reconnect() override;
  void close() override;

  // --- For tests
  void drop();        // the connection is lost
  int cutAfter = -1;  // so many more messages, whoever sends them; below 0: never
  bool refuseReconnects = false;
  bool holdAnswers = false;  // until `release`
  void release();
  void push(const std::string& act, Json dt) { server_.push(client_, act, std::move(dt)); }
  void say(const std::string& text) { report(Happening::message, text); }  // as it stands
  std::vector<Json> sent;  // what the client has sent

 private:
  void report(Happening happening, const std::string& text = "");
  bool cutNow();

  TestServer& server_;
  Client client_;
  engine::Mailbox* mail_ = nullptr;
  Listener listener_;
  bool connected_ = false;
  std::deque<Json> held_;
};

}  // namespace testserver
