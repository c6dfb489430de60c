#pragma once

#include <any>
#include <functional>
#include <map>
#include <string>
#include <string_view>
#include <type_traits>
#include <vector>

#include "client/events/Event.h"
#include "client/events/Request.h"
#include "client/store/Items.h"

namespace client {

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
  // For an act that takes the record just as it is asked for.
  template <class Ask, class Answer, class Take>
  void serve(const Request<Ask, Answer>& request, const std::string& act, Take take) {
    keep(
        request,
        [act](const Ask& ask) {
          if constexpr (std::is_same_v<Ask, NoData>) {
            return NetReqAct(act);
          } else {
            return NetReqAct(act, writeRecord(ask));
          }
        },
        std::move(take));
  }
  // For all others.
  template <class Self, class Ask, class Answer, class Take>
  void serve(const Request<Ask, Answer>& request, int (Self::*ask)(const Ask&), Take Self::*take) {
    auto* self = static_cast<Self*>(this);
    keep(request, std::bind_front(ask, self), std::bind_front(take, self));
  }
  template <class Self>
  void takePush(std::string_view act, void (Self::*method)(const ServerMessage&)) {
    pushes_[std::string(act)] = [self = static_cast<Self*>(this), method](const ServerMessage& m) {
      (self->*method)(m);
    };
  }
  // What an answer tells of the player's money. A profile that came since the request is the truth
  // and holds it already; else it changes the present amounts: what was taken is below 0.
  static void book(const ServerMessage& answer, const std::vector<ItemRef>& changes) {
    if (!answer.profileCame) DataManager::changeAmounts(changes);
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
