#include "client/developer/LayoutEditor.h"

#include <fmt/format.h>

#include <cmath>
#include <ranges>
#include <stdexcept>

#include "client/components/Toast.h"
#include "client/components/UIPanel.h"
#include "client/developer/LayoutWriter.h"
#include "engine/base/Log.h"
#include "engine/input/Touch.h"
#include "engine/scene/Layers.h"

namespace client {
namespace {
constexpr Color chosenColor{255, 0, 0};
}

LayoutEditor::LayoutEditor(const std::string& uiName, std::filesystem::path folder)
    : file_(std::move(folder) / layoutFile(uiName)) {
  const auto text = engine::readWholeFile(file_);
  if (!text) throw std::runtime_error(fmt::format("there is no layout {}", file_.string()));
  add<Sprite>("UILogin/cc.jpg")->setPosition(screenCenter);
  stage_ = add<Layer>();
  build(*text);
  addControls();
  stage_->setTouch(
      {.everywhere = true, .handle = [this](const Touch& event) { return touch(event); }});
}

void LayoutEditor::build(const std::string& text) {
  text_ = text;
  layout_ = engine::LiteralModule::parse(text, file_.string());
  const PanelData panel = PanelData::parse(text, file_.string());
  const auto show = [this](const auto& node, int z) {
    stage_->addChild(node, z);
    return node;
  };
  for (const SpriteRow& row : panel.sprites) {
    Element element;
    const int z = row.zorder.value_or(0);
    SpriteRow look = row;
    if (row.btn) {
      const auto ground = std::make_shared<Sprite>(row.btn->normal);
      ground->setPosition(screenCenter + row.offset);
      if (!row.pic.empty()) element.companions.push_back(show(ground, z));
      if (row.pic.empty()) look.pic = row.btn->normal;
    }
    if (row.progress && row.pic.empty()) look.pic = row.progress->fg;
    look.picOffset = {};
    element.node = show(UIPanel::makePicture(look), z);
    if (row.progress) {
      const auto bar = std::make_shared<ProgressBar>(row.progress->fg, ProgressBar::Kind::fromLeft);
      bar->setPosition(element.node->position());
      bar->setPercent(row.progress->percent);
      element.companions.push_back(show(bar, z));
    }
    elements_.push_back(std::move(element));
  }
  for (const TextRow& row : panel.texts) {
    Element element{.isText = true, .outlined = row.atlas.empty() && row.stroke};
    if (row.btn) {
      const auto ground = std::make_shared<Sprite>(row.btn->normal);
      ground->setPosition(screenCenter + row.offset);
      element.companions.push_back(show(ground, 0));
    }
    element.node = show(UIPanel::makeText(row), row.zorder.value_or(0));
    elements_.push_back(std::move(element));
  }
}

void LayoutEditor::addControls() {
  const auto button = [this](const char* label, Vec2 at, std::function<void()> onTap) {
    addChild(createUIButton({.pictures = {"UIButton/btn_2.png", "UIButton/btn_1.png", ""},
                             .position = at,
                             .onTap = std::move(onTap),
                             .label = label}),
             1);
  };
  button("保存", {740, 450}, [this] { save(); });
  button("←", {50, 420}, [this] { move({-1, 0}); });
  button("→", {170, 420}, [this] { move({1, 0}); });
  button("↑", {110, 452}, [this] { move({0, 1}); });
  button("↓", {110, 388}, [this] { move({0, -1}); });
  readout_ = put<StrokeLabel>({10, 350}, 1, "坐标:", TextOptions{.align = Align::left});
}

// An outlined text is found even when it is hidden.
bool LayoutEditor::Element::isHit(Vec2 point) const {
  if (outlined) return node->screenBounds(Node::Hidden::counted).contains(point);
  const Size size = node->size();
  const Vec2 away = point - node->position();
  return node->visible() && std::abs(away.x) < size.width / 2 && std::abs(away.y) < size.height / 2;
}

// The last picture that is hit, but the first text before any picture.
LayoutEditor::Element* LayoutEditor::elementAt(Vec2 point) {
  Element* found = nullptr;
  for (Element& element : elements_) {
    if (!element.isHit(point)) continue;
    if (element.isText) return &element;
    found = &element;
  }
  return found;
}

bool LayoutEditor::touch(const Touch& touch) {
  if (touch.phase == TouchPhase::began) {
    Element* hit = elementAt(touch.at);
    finger_ = hit ? std::optional(touch.at) : std::nullopt;
    if (hit) choose(*hit);
    return true;
  }
  if (finger_ && touch.phase == TouchPhase::moved) {
    move(touch.at - *finger_);
    finger_ = touch.at;
  }
  return true;
}

void LayoutEditor::choose(Element& element) {
  if (chosen_ && chosen_ != &element && !chosen_->isText) chosen_->node->setColor(white);
  chosen_ = &element;
  if (!element.isText) element.node->setColor(chosenColor);
  tell();
}

void LayoutEditor::move(Vec2 by) {
  if (!chosen_) return;
  chosen_->node->setPosition(chosen_->node->position() + by);
  for (const auto& companion : chosen_->companions)
    companion->setPosition(companion->position() + by);
  tell();
}

void LayoutEditor::tell() {
  const Vec2 at = chosen_->node->position();
  readout_->setText(fmt::format("坐标x:{},y:{}", static_cast<int>(at.x), static_cast<int>(at.y)));
}

void LayoutEditor::save() {
  std::vector<Vec2> places;
  for (const Element& element : elements_)
    places.push_back(element.node->position() - screenCenter);
  const engine::Files folder(file_.parent_path());
  text_ = writeLayout(std::move(text_), layout_, places);
  layout_ = engine::LiteralModule::parse(text_, file_.string());
  const bool saved = folder.writeOwn(file_.filename().string(), text_);
  engine::log::info("save:{}", file_.string());
  Tips(saved ? "保存成功" : "保存失败");
}

}  // namespace client
