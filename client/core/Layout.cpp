#include "client/core/Layout.h"

#include <algorithm>

#include "engine/base/Files.h"
#include "engine/base/Log.h"

namespace client {
namespace {

using engine::Literal;

engine::Vec2 vec(const Literal& value) {
  return {static_cast<float>(value["x"].number()), static_cast<float>(value["y"].number())};
}

engine::Color colorOf(const Literal& value) {
  const auto part = [&](const char* key) {
    return static_cast<std::uint8_t>(std::clamp(value[key].whole(255), 0, 255));
  };
  return {part("r"), part("g"), part("b")};
}

template <class Number>
std::optional<Number> maybe(const Literal& value) {
  return value.present() ? std::optional(static_cast<Number>(value.number())) : std::nullopt;
}

std::optional<SpriteRow::Button> buttonOf(const Literal& btn) {
  if (!btn.truthy()) return std::nullopt;
  return SpriteRow::Button{btn["n"].text(), btn["p"].text(), btn["d"].text(), btn["label"].text(),
                           maybe<float>(btn["scale"])};
}

// What both kinds of rows have.
template <class Row>
void readCommon(const Literal& value, std::string_view file, Row& row) {
  row.name = value["name"].text();
  if (row.name.empty()) throw engine::LiteralError(file, value.line(), "a row without a name");
  row.offset = vec(value["offset"]);
  row.hidden = value["hide"].kind() == Literal::Kind::number && value["hide"].whole() == 1;
  row.item = value["item"].truthy();
  row.zorder = maybe<int>(value["zorder"]);
  row.tab = value["tab"].text();
  row.btn = buttonOf(value["btn"]);
}

SpriteRow spriteOf(const Literal& value, std::string_view file) {
  SpriteRow row;
  readCommon(value, file, row);
  row.pic = value["pic"].text();
  row.picOffset = vec(value["pic_offset"]);
  const Literal& scale = value["scale"];  // one number for both axes, or each its own
  const bool both = scale.kind() == Literal::Kind::number;
  row.scaleX = maybe<float>(both ? scale : scale["x"]);
  row.scaleY = maybe<float>(both ? scale : scale["y"]);
  row.rotation = static_cast<float>(value["rota"].number());
  if (value["color"].present()) row.color = colorOf(value["color"]);
  row.flipX = value["flip"]["x"].truthy();
  row.flipY = value["flip"]["y"].truthy();
  row.plainButton = value["normalbtn"].truthy();
  if (const Literal& bar = value["progress"]; bar.truthy()) {
    row.progress = {bar["fg"].text(), bar["ptype"].whole(1) == 0,
                    static_cast<float>(bar["percent"].number())};
  }
  if (const Literal& input = value["input"]; input.truthy()) {
    row.input = SpriteRow::Input{};
    SpriteRow::Input& box = *row.input;
    if (const Literal& size = input["inputSize"]; size.present()) {
      box.size = engine::Size{static_cast<float>(size["width"].number()),
                              static_cast<float>(size["height"].number())};
    }
    box.placeholder = input["place_holder"].text();
    box.pic = input["pic"].text("UICommon/editbox_bg.png");
    if (input["color"].present()) box.color = colorOf(input["color"]);
    box.maxLength = input["max_length"].whole(120);
    box.lines = input["lines"].whole(1);
    box.masked = input["masked"].truthy();
  }
  return row;
}

TextRow textOf(const Literal& value, std::string_view file) {
  TextRow row;
  readCommon(value, file, row);
  row.txt = value["txt"].text();
  row.font = value["font"].text();
  row.atlas = value["atlas"]["fnt"].text();
  row.size = static_cast<float>(value["size"].number(20));
  if (value["color"].present()) row.color = colorOf(value["color"]);
  row.align = maybe<int>(value["align"]);
  row.valign = maybe<int>(value["valign"]);
  row.dimension = {static_cast<float>(value["dimension"]["w"].number()),
                   static_cast<float>(value["dimension"]["h"].number())};
  row.stroke = value["stroke"].truthy();
  return row;
}

ListBlock listOf(const Literal& value) {
  ListBlock list;
  const auto number = [&](const char* key) { return static_cast<float>(value[key].number()); };
  list.x = number("x");
  list.y = number("y");
  list.view_w = number("view_w");
  list.view_h = number("view_h");
  list.item_w = number("item_w");
  list.item_h = number("item_h");
  list.vertical = value["direction"].whole() == 1;
  list.lineCount = std::max(1, value["grid"]["line_count"].whole(1));
  list.item_bg = value["item_bg"].text();
  list.item_focus_pic = value["item_focus_pic"].text();
  if (const Literal& bar = value["bar"]; bar.truthy())
    list.bar = ListBlock::Bar{static_cast<float>(bar["x_offset"].number()),
                              static_cast<float>(bar["y_offset"].number())};
  list.noFocus = value["no_focus"].truthy();
  list.zorder = value["zorder"].whole(10);
  list.outViewAddNum = value["outViewAddNum"].whole(list.outViewAddNum);
  list.outViewMinNum = value["outViewMinNum"].whole(list.outViewMinNum);
  return list;
}

}  // namespace

std::string layoutFile(const std::string& uiName) {
  std::string file = uiName;
  std::replace(file.begin(), file.end(), '.', '/');
  return file + ".layout";
}

PanelData PanelData::parse(std::string_view text, std::string_view file) {
  const auto module = engine::LiteralModule::parse(text, file);
  PanelData panel;
  panel.name = module.name;
  const auto block = [&](std::size_t at) -> const Literal& {
    static const Literal absent;
    return at < module.results.size() ? module.results[at] : absent;
  };
  for (const auto& row : block(0).fields()) panel.sprites.push_back(spriteOf(row.value, file));
  for (const auto& row : block(1).fields()) panel.texts.push_back(textOf(row.value, file));
  if (block(2).present()) panel.list = listOf(block(2));
  for (const SpriteRow& row : panel.sprites)
    if (row.item && panel.list && !panel.list->cell().contains(row.offset))
      engine::log::error("{}: {} lies beside its cell", file, row.name);
  if (block(3).present()) {
    panel.batch = BatchBlock{block(3)["plist"].text(), {}};
    for (const auto& name : block(3)["batchs"].fields())
      panel.batch->batchs.push_back(name.value.text());
  }
  return panel;
}

PanelData PanelData::load(const engine::Files& files, const std::string& uiName) {
  const std::string file = layoutFile(uiName);
  const auto text = files.read(file);
  if (!text) throw engine::LiteralError(file, 0, "there is no such layout");
  return parse(*text, file);
}

}  // namespace client
