#pragma once

#include <memory>

#include "engine/base/Mailbox.h"
#include "engine/net/Connection.h"

namespace engine {

// The connection over a real socket. It works on a thread of its own and reports through the
// mailbox; late news of an older connection is dropped.
class SocketConnection : public Connection {
 public:
  SocketConnection();
  ~SocketConnection() override;

  // Where reports wait for the next tick. Set before `open`; null while no game runs.
  void deliverThrough(Mailbox* mail);

  void open(const std::string& host, int port, Listener listener) override;
  void send(const std::string& text) override;
  void reconnect() override;

 private:
  struct Worker;
  std::shared_ptr<Worker> worker_;
};

}  // namespace engine
