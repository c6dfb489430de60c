#pragma once

#include <any>
#include <functional>
#include <map>
#include <string>
#include <string_view>
#include <vector>

#include "client/events/Event.h"
#include "client/events/Request.h"
#include "client/store/Items.h"

namespace client {

// A module's voice towards the server. For each request it has a method that asks and one that
// takes the answer: it writes the answer into the store and returns what the caller needs.
class Proxy {
 public:
  virtual ~Proxy() = default;

  struct Served {
    std::function<int(const std::any& ask)> ask;  // the request's id, 0 when nothing was sent
    std::function<std::any(const ServerMessage&)> answer;
  };
  const Served* served(std::string_view request) const;
  // False when the proxy takes no such push.
  bool receive(const ServerMessage& push);

 protected:
  template <class Self, class Ask, class Answer>
  void serve(const Request<Ask, Answer>& request, int (Self::*ask)(const Ask&),
             Answer (Self::*answer)(const ServerMessage&)) {
    static_assert(!std::is_same_v<Answer, ServerMessage>, "Callers get records, not messages.");
    auto* self = static_cast<Self*>(this);
    served_[std::string(request.name)] = {
        [self, ask](const std::any& data) { return (self->*ask)(std::any_cast<const Ask&>(data)); },
        [self, answer](const ServerMessage& message) {
          return std::any((self->*answer)(message));
        }};
  }
  // The same for an act that takes the record just as it is asked for.
  template <class Ask, class Answer>
  void serve(const Request<Ask, Answer>& request, const std::string& act,
             std::type_identity_t<std::function<Answer(const ServerMessage&)>> answer) {
    served_[std::string(request.name)] = {
        [act](const std::any& ask) {
          if constexpr (std::is_same_v<Ask, NoData>) {
            return NetReqAct(act);
          } else {
            return NetReqAct(act, writeRecord(std::any_cast<const Ask&>(ask)));
          }
        },
        [answer = std::move(answer)](const ServerMessage& message) {
          return std::any(answer(message));
        }};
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
  std::map<std::string, Served, std::less<>> served_;
  std::map<std::string, std::function<void(const ServerMessage&)>, std::less<>> pushes_;
};

}  // namespace client
