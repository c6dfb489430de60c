#include "engine/base/Guard.h"

#include <fmt/format.h>

#include "engine/base/Log.h"

namespace engine::guard {
namespace {

std::function<void(std::string_view)>& reporter() {
  static std::function<void(std::string_view)> report;
  return report;
}

}  // namespace

void onError(std::function<void(std::string_view)> report) { reporter() = std::move(report); }

void fail(std::string_view where, std::string_view what) {
  const std::string text = fmt::format("{}: {}", where, what);
  log::error("{}", text);
  if (const auto report = reporter()) report(text);
}

}  // namespace engine::guard
