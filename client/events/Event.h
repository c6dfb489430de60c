#pragma once

#include <functional>
#include <string_view>

namespace client {

struct NoData {};

// The name of a notification together with the type of what travels with it, so that the two cannot
// come apart. Names of the form "<Module>_Controller_..." belong to that module's controller, which
// is made when the first one arrives; all others are plain events.
template <class Data = NoData>
struct Event {
  using Type = Data;
  std::string_view name;
};

// Delivers at once; listeners may send more. Nothing is queued.
template <class Data>
void dispatchEvent(const Event<Data>& event, const Data& data = {});

// A notification with its data, kept for later: a way back, what a dialog's button does.
class Notice {
 public:
  Notice() = default;
  template <class Data>
  Notice(const Event<Data>& event,
         Data data = {})  // NOLINT(google-explicit-constructor): reads like the event
      : name_(event.name), send_([event, data = std::move(data)] { dispatchEvent(event, data); }) {}

  std::string_view name() const { return name_; }
  explicit operator bool() const { return static_cast<bool>(send_); }
  void send() const {
    if (send_) send_();
  }

 private:
  std::string_view name_;
  std::function<void()> send_;
};

}  // namespace client

#include "client/events/Facade.h"
