#pragma once

#include <any>
#include <functional>
#include <string>

#include "client/events/Event.h"
#include "client/events/Request.h"

namespace client {

// Asks for something that a proxy serves. The callback gets what the proxy made of the answer;
// `onEnd` runs in any case.
void sendAny(std::string_view request, std::any ask, std::function<void(const std::any&)> callback,
             RequestOptions options);

template <class Ask, class Answer>
void sendReq(const Request<Ask, Answer>& request, std::type_identity_t<Ask> ask = {},
             std::type_identity_t<std::function<void(const Answer&)>> callback = nullptr,
             RequestOptions options = {}) {
  std::function<void(const std::any&)> taker;
  if (callback)
    taker = [callback = std::move(callback)](const std::any& got) {
      callback(std::any_cast<const Answer&>(got));
    };
  sendAny(request.name, std::any(std::move(ask)), std::move(taker), std::move(options));
}

// A module's face towards the others: owns its screens and answers its notifications. Made when the
// first one arrives and kept for the run.
class Controller {
 public:
  virtual ~Controller() = default;
  virtual void initListeners() = 0;

 protected:
  template <class Self, class Data>
  void addEventListener(const Event<Data>& event, void (Self::*method)(const Data&)) {
    facade().listen<Data>(event, [self = static_cast<Self*>(this), method](const Data& data) {
      (self->*method)(data);
    });
  }
  template <class Self, class Data>
  void addEventListener(const Event<Data>& event, void (Self::*method)()) {
    facade().listen<Data>(
        event, [self = static_cast<Self*>(this), method](const Data&) { (self->*method)(); });
  }
};

}  // namespace client
