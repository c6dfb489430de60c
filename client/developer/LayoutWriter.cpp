#include "client/developer/LayoutWriter.h"

#include <fmt/format.h>

#include <cmath>

namespace client {
namespace {

using engine::Literal;

std::string rowText(const Literal& value, const engine::Vec2* place = nullptr);

std::string valueText(const Literal& value) {
  switch (value.kind()) {
    case Literal::Kind::truth:
      return value.truthy() ? "true" : "false";
    case Literal::Kind::number:
      return fmt::format("{:.14g}", value.number());
    case Literal::Kind::text:
      return engine::quoteLiteral(value.text());
    case Literal::Kind::table:
      return rowText(value);
    case Literal::Kind::nothing:
      break;
  }
  return "nil";
}

std::string rowText(const Literal& value, const engine::Vec2* place) {
  std::string text = "{";
  const auto add = [&text](const std::string& key, const std::string& written) {
    text += (key.empty() ? "" : key + "=") + written + ",";
  };
  for (const auto& [key, field] : value.fields())
    if (!place || key != "offset") add(key, valueText(field));
  if (place)
    add("offset", fmt::format("{{x={:g},y={:g},}}", std::floor(place->x), std::floor(place->y)));
  return text + "}";
}

}  // namespace

std::string writeLayout(const engine::LiteralModule& layout,
                        const std::vector<engine::Vec2>& places) {
  std::string text = "function " + layout.name + "()\n", yields = "\treturn ";
  auto place = places.begin();
  const auto rows = [&](const char* name, std::size_t block) {
    text += fmt::format("\tlocal {}={{\n", name);
    if (block < layout.results.size())
      for (const auto& row : layout.results[block].fields())
        text += "\t\t" + rowText(row.value, &*place++) + ",\n";
    text += "\t}\n";
  };
  rows("spriteList", 0);
  rows("txtList", 1);
  yields += "spriteList,txtList";
  const auto block = [&](const char* name, std::size_t at) {
    const bool there = at < layout.results.size() && layout.results[at].present();
    if (there) text += fmt::format("\tlocal {}={}\n\t\n", name, rowText(layout.results[at]));
    return there;
  };
  const bool list = block("scroll_info", 2), batch = block("batch_info", 3);
  if (list || batch) yields += ",scroll_info";
  if (batch) yields += ",batch_info";
  return text + yields + "\nend";
}

}  // namespace client
