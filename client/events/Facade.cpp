#include "client/events/Facade.h"

#include <algorithm>

#include "client/events/Controller.h"
#include "engine/base/Guard.h"
#include "engine/base/Log.h"

namespace client {
namespace {

// "Hero_Controller_HeroInfoView_Show" belongs to the module "Hero"; plain events to none.
std::string moduleOf(std::string_view name) {
  const auto end = name.find("_Controller_");
  return end == std::string_view::npos ? "" : std::string(name.substr(0, end));
}

}  // namespace

Facade::Facade() = default;
Facade::~Facade() = default;

Listening Facade::addNoticeListener(std::string_view name, std::type_index data,
                                    Listener listener) {
  auto& entries = listeners_[std::string(name)];
  entries.push_back({++lastHandle_, data, std::move(listener)});
  return Listening(lifetime_.bind([&entries, handle = lastHandle_] {
    std::erase_if(entries, [handle](const Entry& entry) { return entry.handle == handle; });
  }));
}

void Facade::sendNotice(std::string_view name, std::type_index type, const void* data) {
  if (const std::string module = moduleOf(name); !module.empty()) {
    const Controller* answers = nullptr;
    if (!engine::guarded(name, [&] { answers = controller(module); })) return;
    if (!answers) {
      engine::log::info("{}: the module {} is not built yet", name, module);
      return;
    }
  }
  const auto found = listeners_.find(name);
  if (found == listeners_.end()) return;
  // Listeners may come and go meanwhile: each that is there when its turn comes is called once.
  const std::vector<Entry>& entries = found->second;
  for (int last = 0;;) {
    const auto next = std::find_if(entries.begin(), entries.end(),
                                   [last](const Entry& entry) { return entry.handle > last; });
    if (next == entries.end()) return;
    const Entry entry = *next;  // it may remove itself
    last = entry.handle;
    if (entry.type == type) {
      engine::guarded(name, entry.listener, data);
    } else {
      engine::guard::fail(name, "sent with other data than is listened for");
    }
  }
}

bool Facade::isBuilt(std::string_view event) {
  controller(moduleOf(event));  // its listeners come with it
  const auto found = listeners_.find(event);
  return found != listeners_.end() && !found->second.empty();
}

Controller* Facade::controller(const std::string& module) {
  if (const auto known = controllers_.find(module); known != controllers_.end())
    return known->second.get();
  const auto found = modules_.find(module);
  if (found == modules_.end() || !found->second.controller) return nullptr;
  auto& made = controllers_[module] = found->second.controller();
  made->initListeners();
  return made.get();
}

Proxy* Facade::proxy(const std::string& module) {
  if (const auto known = proxies_.find(module); known != proxies_.end()) return known->second.get();
  const auto found = modules_.find(module);
  if (found == modules_.end() || !found->second.proxy) return nullptr;
  return (proxies_[module] = found->second.proxy()).get();
}

std::vector<Proxy*> Facade::proxies() {
  std::vector<Proxy*> all;
  for (const auto& [name, module] : modules_)
    if (Proxy* one = proxy(name)) all.push_back(one);
  return all;
}

std::size_t Facade::listenerCount() const {
  std::size_t count = 0;
  for (const auto& [name, entries] : listeners_) count += entries.size();
  return count;
}

}  // namespace client
