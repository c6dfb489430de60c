#pragma once

#include <chrono>
#include <memory>

#include "engine/base/Mailbox.h"
#include "engine/net/Connection.h"

namespace engine {

// The connection over a real socket. It works on a thread of its own and reports through the
// mailbox; late news of an older connection is dropped. Phones lose their network without a word:
// so it sends heart beats, which the server returns, and silence counts as a loss.
class SocketConnection : public Connection {
 public:
  struct Patience {
    std::chrono::milliseconds connecting{8000};
    std::chrono::milliseconds heartBeatEvery{8000};
    int heartBeatsUnheard = 2;
  };
  explicit SocketConnection(const Patience& patience);
  SocketConnection() : SocketConnection(Patience{}) {}
  ~SocketConnection() override;

  // Where reports wait for the next tick. Set before `open`; null while no game runs.
  void deliverThrough(Mailbox* mail);

  void open(const std::string& host, int port, Listener listener) override;
  void send(const std::string& text) override;
  void reconnect() override;
  void close() override;

 private:
  struct Worker;
  std::unique_ptr<Worker> worker_;
};

}  // namespace engine
