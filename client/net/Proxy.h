#pragma once

#include <any>
#include <functional>
#include <map>
#include <optional>
#include <string>
#include <string_view>
#include <type_traits>
#include <vector>

#include "client/events/Event.h"
#include "client/events/Request.h"
#include "client/store/Items.h"

namespace client {

// Whether the server has done it, its code, or the record that it sent: with the code, if it has
// room for one, else only when it did not refuse.
template <class Answer>
Answer answerOf(const ServerMessage& reply) {
  if constexpr (std::is_same_v<Answer, bool>) {
    return reply.succeeded();
  } else if constexpr (std::is_same_v<Answer, int>) {
    return reply.rc;
  } else if constexpr (requires(Answer answer) { answer.code; }) {
    auto answer = readRecord<Answer>(reply.dt);
    answer.code = reply.rc;
    return answer;
  } else {
    if (!reply.succeeded()) return std::nullopt;
    return readRecord<typename Answer::value_type>(reply.dt);
  }
}

// What an answer tells of the player's money. A profile that came since the request is the truth
// and holds it already; else it changes the present amounts: what was taken is below 0.
inline void book(const ServerMessage& answer, const std::vector<ItemRef>& changes) {
  if (!answer.profileCame) DataManager::changeAmounts(changes);
}

// A module's voice towards the server. For each request it knows how to ask and how to take the
// answer: it writes the answer into the store and returns what the caller needs. Whoever takes an
// answer may also want what was asked for, as a second argument: some answers do not repeat it.
class Proxy {
 public:
  virtual ~Proxy() = default;

  struct Served {
    std::function<int(const std::any& ask)> ask;  // the request's id, 0 when nothing was sent
    std::function<std::any(const ServerMessage&, const std::any& asked)> answer;
  };
  const Served* served(std::string_view request) const;
  // False when the proxy takes no such push.
  bool receive(const ServerMessage& push);

 protected:
  // What is sent: the record as it is asked for, or a single value under a key of its own.
  struct Act {
    Act(const char* name, const char* key = nullptr)  // NOLINT(google-explicit-constructor)
        : name(name), key(key) {}
    const char *name, *key;
  };
  // For acts that take just what is asked for.
  template <class Ask, class Answer, class Take>
  void serve(const Request<Ask, Answer>& request, Act act, Take take) {
    keep(
        request,
        [act](const Ask& ask) {
          if constexpr (std::is_same_v<Ask, NoData>) {
            return NetReqAct(act.name);
          } else {
            return NetReqAct(act.name,
                             act.key ? Json{{act.key, writeRecord(ask)}} : writeRecord(ask));
          }
        },
        std::move(take));
  }
  // The same when the answer changes nothing here; see `answerOf`.
  template <class Ask, class Answer>
  void serve(const Request<Ask, Answer>& request, Act act) {
    serve(request, act, answerOf<Answer>);
  }
  // For all others.
  template <class Self, class Ask, class Answer, class Take>
  void serve(const Request<Ask, Answer>& request, int (Self::*ask)(const Ask&), Take Self::*take) {
    auto* self = static_cast<Self*>(this);
    keep(request, std::bind_front(ask, self), std::bind_front(take, self));
  }
  template <class Self, class Ask, class Answer>
  void serve(const Request<Ask, Answer>& request, int (Self::*ask)(const Ask&)) {
    keep(request, std::bind_front(ask, static_cast<Self*>(this)), answerOf<Answer>);
  }
  template <class Self>
  void takePush(std::string_view act, void (Self::*method)(const ServerMessage&)) {
    pushes_[std::string(act)] = [self = static_cast<Self*>(this), method](const ServerMessage& m) {
      (self->*method)(m);
    };
  }
  // Sends an act to the game server and returns the request's id.
  static int NetReqAct(std::string_view act, Json data = nullptr);

 private:
  template <class Ask, class Answer, class Send, class Take>
  void keep(const Request<Ask, Answer>& request, Send send, Take take) {
    static_assert(!std::is_same_v<Answer, ServerMessage>, "Callers get records, not messages.");
    served_[std::string(request.name)] = {
        [send = std::move(send)](const std::any& ask) {
          return send(std::any_cast<const Ask&>(ask));
        },
        [take = std::move(take)](const ServerMessage& message, const std::any& asked) {
          if constexpr (std::is_invocable_v<const Take&, const ServerMessage&, const Ask&>) {
            return std::any(Answer(take(message, std::any_cast<const Ask&>(asked))));
          } else {
            return std::any(Answer(take(message)));
          }
        }};
  }

  std::map<std::string, Served, std::less<>> served_;
  std::map<std::string, std::function<void(const ServerMessage&)>, std::less<>> pushes_;
};

}  // namespace client
