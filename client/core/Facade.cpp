#include "client/core/Facade.h"

#include <algorithm>

#include "client/core/Controller.h"
#include "client/core/Proxy.h"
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

int Facade::addNoticeListener(std::string_view name, std::type_index data, Listener listener) {
  listeners_[std::string(name)].push_back({++lastHandle_, data, std::move(listener)});
  return lastHandle_;
}

void Facade::removeNoticeListener(int handle) {
  for (auto& [name, entries] : listeners_) {
    std::erase_if(entries, [handle](const Entry& entry) { return entry.handle == handle; });
  }
}

void Facade::removeNoticeListener(std::string_view name) {
  if (const auto entries = listeners_.find(name); entries != listeners_.end())
    entries->second.clear();
}

void Facade::sendNotifer(std::string_view name, std::type_index type, const void* data) {
  if (const std::string module = moduleOf(name); !module.empty() && !controller(module)) {
    engine::log::info("{}: the module {} is not built yet", name, module);
    return;
  }
  // Each listener that was there at the start and still is gets its call, whatever the others do to
  // the list.
  const auto entries = listeners_.find(name);
  if (entries == listeners_.end()) return;
  const auto present = entries->second;
  for (const Entry& entry : present) {
    const auto& now = entries->second;
    if (std::none_of(now.begin(), now.end(),
                     [&](const Entry& e) { return e.handle == entry.handle; }))
      continue;
    if (entry.type != type) {
      engine::guard::fail(name, "sent with other data than is listened for");
      continue;
    }
    engine::guarded(name, entry.listener, data);
  }
}

bool Facade::isBuilt(std::string_view event) const {
  return modules_.contains(moduleOf(event));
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

std::size_t Facade::listenerCount() const {
  std::size_t count = 0;
  for (const auto& [name, entries] : listeners_) count += entries.size();
  return count;
}

}  // namespace client
