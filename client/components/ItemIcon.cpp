#include "client/components/ItemIcon.h"

#include <fmt/format.h>

#include "client/components/Stars.h"
#include "client/core/ItemInfo.h"
#include "client/core/UIUtils.h"
#include "client/core/Utils.h"
#include "client/tables/ResourcesManager.h"
#include "engine/input/Touch.h"

namespace client {
namespace {

constexpr const char* numberFont = "fnt/fzyh_16.fnt";
enum Depth { ground, picture, mask, badge = 3, frame = 5, texts = 6 };

ItemView resolved(const ItemRef& item) {
  auto view = getToolsInfoByToolTypeAndId(item);
  return view ? std::move(*view) : ItemView{.ref = item};
}

bool isHead(const ItemView& item) {
  return item.ref.type == ItemType::hero || item.makes == ItemType::hero;
}

std::string groundOf(int quality) {
  return ResourcesManager::getColor(fmt::format("bg_{}", qualityFrameIndex(quality)));
}

}  // namespace

ToolIcon::ToolIcon(const ItemView& item) : item_(item) {
  ground_ = std::make_shared<Sprite>(groundOf(item.color));
  picture_ = CreateCCSprite(item.icon);
  if (isHead(item)) picture_->setScale(0.8F);
  frame_ = std::make_shared<Sprite>(ResourcesManager::getColor(item.color));
  addChild(ground_, Depth::ground);
  addChild(picture_, Depth::picture);
  addChild(frame_, Depth::frame);
  if (item.ref.type == ItemType::fragment) setFragmentMask();
}
ToolIcon::ToolIcon(const ItemRef& item) : ToolIcon(resolved(item)) {}

Rect ToolIcon::ownBounds() const {
  const Size size = frame_->size();
  return {-size.width / 2, -size.height / 2, size.width, size.height};
}

void ToolIcon::setStar(int stars) {
  if (stars <= 0) return;
  const auto row = std::make_shared<StarListUI>(
      stars, false, StarListUI::Look{.kind = StarKind::icon, .scale = 0.7F, .interval = -2});
  row->setPosition({0, size().height * 0.4F});
  addChild(row, Depth::texts);
}

void ToolIcon::setNumText(std::string_view text) {
  if (num_) num_->remove();
  num_ = std::make_shared<BitmapLabel>(text, numberFont, Align::right);
  num_->setPosition({size().width * 0.42F, -size().height * 0.32F});
  addChild(num_, Depth::texts);
}
void ToolIcon::setToolNumText(std::int64_t num, std::int64_t total) {
  setNumText(fmt::format("{}/{}", num, total));
}

void ToolIcon::setLevel(int level) {
  if (level <= 0) return;
  const auto label =
      std::make_shared<BitmapLabel>(fmt::format("lv.{}", level), numberFont, Align::left);
  label->setPosition({-size().width * 0.42F, -size().height * 0.32F});
  addChild(label, Depth::texts);
}

void ToolIcon::setName(std::string_view name) {
  if (name_) name_->remove();
  name_ = CreateStrokeLabel(
      name.empty() ? item_.name : name,
      {.size = 15, .color = Game_getCcc3ByColorNum(item_.color), .align = Align::center});
  name_->setPosition({0, -size().height / 2 - 11});
  addChild(name_);
}

void ToolIcon::setCareerIcon(int career) {
  if (career < 0 || career >= anyCareer) return;
  const auto badge =
      std::make_shared<Sprite>(ResourcesManager::getColor(fmt::format("small_call_{}", career)));
  badge->setPosition({-size().width * 0.36F, size().height * 0.3F});
  addChild(badge, Depth::texts);
}

void ToolIcon::setFragmentMask() {
  addChild(std::make_shared<Sprite>("UIBag/mask.png"), Depth::mask);
}
void ToolIcon::setIconColor(int quality) {
  frame_->setPicture(ResourcesManager::getColor(quality));
  ground_->setPicture(groundOf(quality));
}
void ToolIcon::setGrey(bool grey) {
  for (const auto& part : {ground_, picture_, frame_}) part->setGrey(grey);
}

void ToolIcon::showInfoByClick() {
  auto receiver = std::make_unique<TouchReceiver>();
  receiver->swallows = false;
  receiver->handle = [this](const Touch& touch) {
    const Vec2 way = touch.at - touch.start;
    if (touch.phase == TouchPhase::ended && std::abs(way.x) < 10 && std::abs(way.y) < 10)
      showIconInfo(item_.ref);
    return true;
  };
  setTouch(std::move(receiver));
}

GameIcon::GameIcon(const ItemView& item) : ToolIcon(item) {
  fit();
  showCount();
}
GameIcon::GameIcon(const ItemRef& item) : GameIcon(resolved(item)) {}

// How much of the frame a picture fills depends on what it is.
void GameIcon::fit() {
  const float width = picture().size().width;
  if (width <= 0) return;
  const float whole = size().width / width;
  switch (item_.ref.type) {
    case ItemType::equipment:
    case ItemType::heroBag:
    case ItemType::equipmentBag:
    case ItemType::martialSoul:
      return picture().setScale(1);
    case ItemType::hero:
    case ItemType::copper:
      return picture().setScale(whole * 0.95F);
    case ItemType::chest:
    case ItemType::material:
      return picture().setScale(whole * 0.85F);
    case ItemType::gem:
      return picture().setScale(whole * 0.75F);
    case ItemType::fragment:
      return picture().setScale(whole * (item_.makes == ItemType::hero ? 0.95F : 0.9F));
    default:
      picture().setScale(whole * 0.9F);
  }
}

void GameIcon::showCount() {
  setCareerIcon(item_.ref.type == ItemType::hero || item_.ref.type == ItemType::fragment
                    ? item_.career
                    : ItemView::noCareer);
  if (item_.ref.count > 1) return setNumText(numberToW("x" + std::to_string(item_.ref.count)));
  if (item_.level > 0) return setLevel(item_.level);
  if (item_.ref.type == ItemType::fragment && item_.need > 0)
    setToolNumText(item_.owned, item_.need);
}

DropListUI::DropListUI(const std::vector<ItemRef>& items, Size window, float gap)
    : ScrollArea(window, Axis::horizontal) {
  float at = 0;
  for (const ItemRef& item : items) {
    const auto icon = content().add<GameIcon>(item);
    const float width = icon->size().width;
    icon->setPosition({at + width / 2, window.height / 2 + 10});
    icon->setName();
    icon->showInfoByClick();
    at += width + gap;
  }
  setContentSize({items.empty() ? 0 : at - gap, window.height});
}

}  // namespace client
