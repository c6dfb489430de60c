#include "client/store/PlainText.h"

#include <algorithm>
#include <array>
#include <utility>

namespace client {
namespace {

constexpr std::array<std::pair<char, std::string_view>, 5> entities{
    {{'&', "&amp;"}, {'<', "&lt;"}, {'>', "&gt;"}, {'"', "&quot;"}, {'\'', "&#39;"}}};

}  // namespace

std::string toEntities(std::string_view typed) {
  std::string sent;
  for (const char sign : typed) {
    const auto* const found =
        std::ranges::find(entities, sign, [](const auto& one) { return one.first; });
    if (found == entities.end()) {
      sent += sign;
    } else {
      sent += found->second;
    }
  }
  return sent;
}

std::string fromEntities(std::string_view sent) {
  std::string text;
  while (!sent.empty()) {
    const auto* const found = std::ranges::find_if(
        entities, [&](const auto& one) { return sent.starts_with(one.second); });
    text += found == entities.end() ? sent.front() : found->first;
    sent.remove_prefix(found == entities.end() ? 1 : found->second.size());
  }
  return text;
}

}  // namespace client
