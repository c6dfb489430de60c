#pragma once

#include <any>
#include <functional>
#include <string>
#include <vector>

#include "client/events/Event.h"
#include "client/events/Request.h"
#include "client/events/UserEvents.h"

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
    listen(event,
           [self = static_cast<Self*>(this), method](const Data& data) { (self->*method)(data); });
  }
  template <class Self, class Data>
  void addEventListener(const Event<Data>& event, void (Self::*method)()) {
    listen(event, [self = static_cast<Self*>(this), method](const Data&) { (self->*method)(); });
  }

  // The notification opens the screen, or fills anew the one that is open: by its `update`, which
  // may take what came.
  template <class Data, class Screen>
  void opens(const Event<Data>& event, Screen& screen) {
    listen(event, [&screen](const Data& data) {
      screen.Show();
      fill(screen, data);
    });
  }
  // Fills it anew when it is open; whoever opens it later finds the newest anyway.
  template <class Data, class Screen>
  void refreshes(const Event<Data>& event, Screen& screen) {
    listen(event, [&screen](const Data& data) {
      if (screen.isShow()) fill(screen, data);
    });
  }
  template <class Data, class Screen>
  void refreshes(const Event<Data>& event, Screen& screen, void (Screen::*part)()) {
    listen(event, [&screen, part](const Data&) {
      if (screen.isShow()) (screen.*part)();
    });
  }
  template <class Data, class Screen>
  void refreshes(const Event<Data>& event, Screen& screen, void (Screen::*part)(const Data&)) {
    listen(event, [&screen, part](const Data& data) {
      if (screen.isShow()) (screen.*part)(data);
    });
  }
  template <class Data, class Screen>
  void closes(const Event<Data>& event, Screen& screen) {
    listen(event, [&screen](const Data&) { screen.Close(); });
  }
  // Midnight gives new attempts, and while the line is cut anything may happen: `ask` is called
  // when the screen is open then, and asks the server how things stand.
  template <class Screen, class Self>
  void keepsCurrent(Screen& screen, void (Self::*ask)()) {
    for (const Event<>& event : {Events::Data_NewDay, Events::Data_Ready})
      listen(event, [&screen, self = static_cast<Self*>(this), ask](const NoData&) {
        if (screen.isShow()) (self->*ask)();
      });
  }

 private:
  template <class Data>
  void listen(const Event<Data>& event,
              std::type_identity_t<std::function<void(const Data&)>> told) {
    listening_.push_back(facade().listen(event, std::move(told)));
  }
  template <class Screen, class Data>
  static void fill(Screen& screen, const Data& data) {
    if constexpr (requires { screen.update(data); }) {
      screen.update(data);
    } else if constexpr (requires { screen.update(); }) {
      screen.update();
    }
  }

  std::vector<Listening> listening_;
};

}  // namespace client
