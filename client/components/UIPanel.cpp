#include "client/components/UIPanel.h"

#include <fmt/format.h>

#include <algorithm>
#include <stdexcept>

#include "client/components/ScrollGridView.h"
#include "client/components/Texts.h"
#include "engine/base/Guard.h"
#include "engine/base/Text.h"

namespace client {
namespace {

Vec2 onScreen(Vec2 offset) { return screenCenter + offset; }

std::optional<Align> alignOf(std::optional<int> code) {
  if (!code) return std::nullopt;
  return *code == 0 ? Align::left : *code == 2 ? Align::right : Align::center;
}

// Half-way to the tone of wood and paper, so that it can be read on dark fields and light ones.
Color paler(Color color) {
  const auto mixed = [](int own, int tone) { return static_cast<std::uint8_t>((own + tone) / 2); };
  return {mixed(color.r, 150), mixed(color.g, 130), mixed(color.b, 100)};
}

// As large as the picture when the layout gives no size.
std::shared_ptr<EditBox> makeInput(const SpriteRow::Input& input, const std::string& picture) {
  EditBox::Settings settings{.background = input.pic, .placeholder = input.placeholder};
  settings.style.color = input.color;
  settings.placeholderColor = paler(input.color);
  settings.maxLength = input.maxLength;
  settings.lines = input.lines;
  if (input.masked) settings.input = EditBox::Input::password;
  const Size size = input.size ? *input.size : Engine::current().pictures.find(picture).size;
  return std::make_shared<EditBox>(size, settings);
}

}  // namespace

UIPanel::UIPanel(const std::string& uiName)
    : UIPanel(PanelData::load(Engine::current().files, uiName)) {}

UIPanel::UIPanel(PanelData data) : data_(std::move(data)) {
  if (data_.batch) {
    Engine::current().pictures.addAtlas(data_.batch->plist);
    batchNode_ = add<Node>();
  }
  for (const SpriteRow& row : data_.sprites) {
    if (!row.item) build(row);
  }
  for (const TextRow& row : data_.texts) {
    if (!row.item) build(row);
  }
}

UIPanel::~UIPanel() {
  if (data_.batch) Engine::current().pictures.removeAtlas(data_.batch->plist);
}

std::shared_ptr<MenuItemSprite> UIPanel::makeButton(const SpriteRow& row) {
  const SpriteRow::Button& btn = *row.btn;
  auto holder = createUIButton({.pictures = {btn.normal, btn.pressed, btn.disabled},
                                .position = onScreen(row.offset),
                                .label = btn.label});
  if (btn.scale) holder->setScale(*btn.scale);
  holder->setVisible(!row.hidden);
  return holder;
}

std::shared_ptr<Sprite> UIPanel::makePicture(const SpriteRow& row) {
  auto sprite = row.pic.empty() ? createEmptySprite() : createSprite(row.pic);
  sprite->setPosition(onScreen(row.offset) + row.picOffset);
  sprite->setScale({row.scaleX.value_or(1), row.scaleY.value_or(1)});
  sprite->setVisible(!row.hidden);
  sprite->setRotation(row.rotation);
  if (row.color) sprite->setColor(*row.color);
  sprite->setFlippedX(row.flipX);
  sprite->setFlippedY(row.flipY);
  return sprite;
}

std::shared_ptr<Node> UIPanel::makeText(const TextRow& row) {
  std::shared_ptr<Node> label;
  if (!row.atlas.empty()) {
    label = std::make_shared<BitmapLabel>(row.txt, row.atlas,
                                          alignOf(row.align).value_or(Align::center));
  } else {
    TextOptions options{row.font,           row.size,      row.color,
                        alignOf(row.align), row.dimension, std::nullopt};
    if (row.valign) options.valign = static_cast<VerticalAlign>(*row.valign);
    label = row.stroke ? std::static_pointer_cast<Node>(createStrokeLabel(row.txt, options))
                       : std::static_pointer_cast<Node>(createLabel(row.txt, options));
  }
  label->setPosition(onScreen(row.offset));
  label->setVisible(!row.hidden);
  return label;
}

void UIPanel::build(const SpriteRow& row) {
  if (row.input) {
    const auto box = makeInput(*row.input, row.pic);
    box->setPosition(onScreen(row.offset));
    addChild(box);
    keepForTabs(row.tab, box);
    return keep(row.name, box);
  }
  std::shared_ptr<MenuItemSprite> button;
  if (row.btn) {
    button = makeButton(row);
    addChild(button, row.zorder.value_or(0));
    keep(row.name + "_btn", button);
    keepForTabs(row.tab, button);
  }
  std::shared_ptr<Sprite> picture;
  if (!row.pic.empty() || row.progress) {
    picture = makePicture(row);
    groundOf(row).addChild(picture, row.zorder.value_or(0));
    keep(row.name, picture);
    keepForTabs(row.tab, picture);
  }
  if (row.progress) {
    const auto bar = std::make_shared<ProgressBar>(
        row.progress->fg,
        row.progress->radial ? ProgressBar::Kind::radial : ProgressBar::Kind::fromLeft);
    bar->setPosition(picture->position());
    bar->setPercent(row.progress->percent);
    addChild(bar, row.zorder.value_or(0));
    keep(row.name + "_frontground", bar);
    keepForTabs(row.tab, bar);
  }
  if (button && !row.plainButton) addPressEffect(*button->item, {.text = picture});
}

Node& UIPanel::groundOf(const SpriteRow& row) {
  const bool batched = data_.batch && std::ranges::count(data_.batch->batchs, row.name) > 0;
  return batched ? *batchNode_ : *this;
}

void UIPanel::build(const TextRow& row) {
  const auto label = makeText(row);
  addChild(label, row.zorder.value_or(0));
  keep(row.name, label);
  keepForTabs(row.tab, label);
  if (!row.btn) return;
  const auto button = createUIButton(
      {.pictures = {row.btn->normal, row.btn->pressed, ""}, .position = onScreen(row.offset)});
  addChild(button);
  label->setZ(2);
  keep(row.name + "_btn", button);
  keepForTabs(row.tab, button);
}

void UIPanel::keepForTabs(const std::string& tabs, const std::shared_ptr<Node>& element) {
  if (tabs.empty()) return;
  for (const std::string& tab : engine::text::split(tabs, ",")) ofTabs_.emplace(tab, element);
}

void UIPanel::onTab(std::function<void(const std::string&)> chosen) {
  tabChosen_ = std::move(chosen);
  for (const auto& [tab, element] : ofTabs_)
    if (has(tab + "_btn")) button(tab + "_btn").onTap([this, tab] { chooseTab(tab); });
}

void UIPanel::chooseTab(const std::string& tab) {
  constexpr Color inShade{176, 150, 124};
  for (const auto& [its, element] : ofTabs_) {
    element->setVisible(false);
    if (has(its + "_btn")) button(its + "_btn").setColor(its == tab ? white : inShade);
  }
  for (auto [it, end] = ofTabs_.equal_range(tab); it != end; ++it) it->second->setVisible(true);
  engine::tell("tab", tabChosen_, tab);
}

std::shared_ptr<Node> UIPanel::has(const std::string& name) const {
  const auto found = elements_.find(name);
  return found == elements_.end() ? nullptr : found->second;
}

void UIPanel::fail(const std::string& name) const {
  throw std::runtime_error(fmt::format("{} has no such element: {}", data_.name, name));
}

void UIPanel::text(const std::string& name, std::string_view text) { setText(node(name), text); }
void UIPanel::textColor(const std::string& name, Color color) { setTextColor(node(name), color); }
const std::string& UIPanel::textOf(const std::string& name) const {
  return client::textOf(node(name));
}

void UIPanel::every(double seconds, std::function<void()> work) {
  timers_.push_back(
      Engine::current().timers.every(seconds, [work = std::move(work)](double) { work(); }));
}

void UIPanel::end() {
  timers_.clear();
  endBound();
}

ListBlock& UIPanel::listBlock() { return list().listBlock(); }

ScrollGridView& UIPanel::list() {
  if (!data_.list) throw std::runtime_error(data_.name + " has no list");
  if (!list_) {
    list_ = std::make_shared<ScrollGridView>(data_);
    addChild(list_, data_.list->zorder);
  }
  return *list_;
}

}  // namespace client
