#pragma once

#include <functional>
#include <map>
#include <memory>
#include <string>
#include <string_view>
#include <typeindex>
#include <vector>

#include "client/events/Event.h"
#include "engine/base/Hold.h"
#include "engine/base/Lifetime.h"

namespace client {

class Controller;
class Proxy;
using Listening = engine::Hold;

// The router of all notifications: the only way in which features reach each other. It knows the
// modules, makes their controllers and proxies when they are first needed and keeps them for the
// run.
class Facade {
 public:
  Facade();
  ~Facade();

  using Listener = std::function<void(const void*)>;
  [[nodiscard]] Listening addNoticeListener(std::string_view name, std::type_index data,
                                            Listener listener);
  void sendNotice(std::string_view name, std::type_index type, const void* data);

  // For as long as what it returns lives.
  template <class Data>
  [[nodiscard]] Listening listen(const Event<Data>& event,
                                 std::type_identity_t<std::function<void(const Data&)>> listener) {
    return addNoticeListener(event.name, typeid(Data),
                             [listener = std::move(listener)](const void* data) {
                               listener(*static_cast<const Data*>(data));
                             });
  }

  // A module's two halves; the second may be missing. Its file <Name>Module.cpp says so.
  template <class Answers, class Asks = void>
  void provide(std::string name) {
    Module module{.controller = [] { return std::make_unique<Answers>(); }};
    if constexpr (!std::is_void_v<Asks>) module.proxy = [] { return std::make_shared<Asks>(); };
    provide(std::move(name), std::move(module));
  }
  struct Module {
    std::function<std::unique_ptr<Controller>()> controller;
    std::function<std::shared_ptr<Proxy>()> proxy;
  };
  void provide(std::string name, Module module) { modules_[std::move(name)] = std::move(module); }
  // Whether somebody listens to a notification of that name.
  bool isBuilt(std::string_view event);
  // Null when the module has none, or is not built yet.
  Proxy* proxy(const std::string& module);
  std::vector<Proxy*> proxies();  // of all modules
  Controller* controller(const std::string& module);

  std::size_t listenerCount() const;

 private:
  struct Entry {
    int handle;
    std::type_index type;
    Listener listener;
  };

  std::map<std::string, Module> modules_;
  std::map<std::string, std::unique_ptr<Controller>> controllers_;
  std::map<std::string, std::shared_ptr<Proxy>> proxies_;
  std::map<std::string, std::vector<Entry>, std::less<>> listeners_;
  int lastHandle_ = 0;
  engine::Lifetime lifetime_;  // at its end nobody needs to sign off any more
};

Facade& facade();

template <class Data>
void dispatchEvent(const Event<Data>& event, const Data& data) {
  facade().sendNotice(event.name, typeid(Data), &data);
}

}  // namespace client
