#pragma once

#include <functional>
#include <string>
#include <string_view>

#include "client/events/Codes.h"
#include "client/events/Event.h"
#include "engine/base/Json.h"

namespace client {

using engine::Json;

// One message from the game server.
struct ServerMessage {
  std::string act;
  int rc = 0;
  Json dt;
  int reqId = 0;  // 0: a push
  // The player's profile has come since it was asked: it holds what the answer tells of money.
  bool profileCame = false;

  bool succeeded() const { return rc == DATA_SUCC; }
};

// How a request ended. Each ends exactly once.
enum class Outcome {
  answered,
  refused,  // the server's code only shows a tip
  lost,     // the connection closed, or a web address did not answer
};

struct RequestOptions {
  bool waits = true;     // the waiting overlay shows until the request ends
  std::string waitText;  // missing: the usual one
  std::function<void(Outcome)> onEnd;
};

// A request that a proxy serves: "<Module>Proxy.<method>", what is asked, and what the caller gets.
template <class Ask, class Answer>
struct Request {
  std::string_view name;
};

}  // namespace client
