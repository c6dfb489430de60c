#pragma once

#include <functional>
#include <string>

namespace engine {

// The lasting connection to a game server, which carries texts both ways. Everything is reported on
// the game's thread, in order. Each loss is reported once: `failed` for an opening that did not
// succeed, `closed` for a connection that was lost. A reconnect ends with `reconnected` or
// `reconnectFailed`; while one runs, or while the connection is open, another changes nothing.
class Connection {
 public:
  enum class Happening {
    opened = 1,
    message = 2,
    failed = 3,
    closed = 4,
    reconnected = 6,
    reconnectFailed = 7,
    heartBeat = 100,
  };
  using Listener = std::function<void(Happening, const std::string& text)>;

  virtual ~Connection() = default;
  virtual void open(const std::string& host, int port, Listener listener) = 0;
  virtual void send(const std::string& text) = 0;
  virtual void reconnect() = 0;
  virtual void close() = 0;  // ends it, whatever its state; nothing of that is reported
};

}  // namespace engine
