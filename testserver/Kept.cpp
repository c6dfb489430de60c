#include "testserver/Kept.h"

#include "engine/base/Log.h"

namespace testserver {

engine::Json readKept(const engine::Files& kept, const std::string& name) {
  const auto text = kept.readOwn(name);
  if (!text) return engine::Json::object();
  auto record = engine::json::parse(*text);
  if (record && record->is_object()) return std::move(*record);
  engine::log::error("{} cannot be read; it is kept aside", name);
  kept.setAsideOwn(name);
  return engine::Json::object();
}

}  // namespace testserver
