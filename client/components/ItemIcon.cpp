#include "client/components/ItemIcon.h"

#include <fmt/format.h>

#include <algorithm>

#include "client/components/Stars.h"
#include "client/core/ItemInfo.h"
#include "client/core/PicturesAndTexts.h"
#include "client/core/Readable.h"
#include "client/tables/ResourcesManager.h"
#include "engine/input/Touch.h"

namespace client {
namespace {

constexpr const char* numberFont = "fnt/fzyh_16.fnt";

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
std::string frameOf(int quality) {
  return ResourcesManager::getColor(qualityWord(quality).empty() ? 0 : quality);
}
std::string smallBadge(int career) {
  return ResourcesManager::getColor(fmt::format("small_call_{}", career));
}

}  // namespace

// --- FramedIcon

void FramedIcon::build(const ItemView& item, const Depths& depths) {
  clear();
  data_ = item;
  ground_ = add<Sprite>(groundOf(item.color));
  picture_ = createSprite(item.icon.empty() ? "UICommon/default_icon.png" : item.icon);
  addChild(picture_, depths.picture);
  frame_ = std::make_shared<Sprite>(frameOf(item.color));
  addChild(frame_, depths.frame);
  if (item.ref.type == ItemType::fragment) addMask(depths.mask);
}

void FramedIcon::clear() {
  removeChildren();
  ground_ = picture_ = frame_ = nullptr;
}

Rect FramedIcon::ownBounds() const {
  return {-size().width / 2, -size().height / 2, size().width, size().height};
}

std::shared_ptr<Sprite> FramedIcon::addMask(int depth) {
  auto mask = std::make_shared<Sprite>("UIBag/mask.png");
  addChild(mask, depth);
  return mask;
}

std::shared_ptr<BitmapLabel> FramedIcon::addText(std::string_view text, Vec2 at, Align align,
                                                 int depth) {
  auto label = std::make_shared<BitmapLabel>(text, numberFont, align);
  label->setPosition(at);
  addChild(label, depth);
  return label;
}

void FramedIcon::setStar(int stars) {
  addStars(*this, stars, {.kind = StarKind::icon, .pitch = 0.6F}, {0, size().height * 0.4F}, 6);
}

// --- ToolIcon

namespace {
namespace toolDepth {
enum { picture = 1, mask, largeBadge, frame = 5, smallBadge = 5, texts };
}
}  // namespace

ToolIcon::ToolIcon(const ItemRef& item) : ToolIcon(resolved(item)) {}

void ToolIcon::initUI(const ItemView& item) {
  build(item, {toolDepth::picture, toolDepth::frame, toolDepth::mask});
  if (isHead(item)) picture_->setScale(0.8F);
  num_ = addText("", {0, -size().height * 0.25F}, Align::right, toolDepth::texts);
  career_ = nullptr;
}

void ToolIcon::setToolNumText(std::string_view num) {
  if (!num_) return;
  num_->setText(fmt::format("x{}", shortCount(num)));
  num_->setPosition({32, num_->position().y});
}
void ToolIcon::setToolNumText(std::int64_t num, std::int64_t total) {
  if (num_) num_->setText(fmt::format("{}/{}", num, total));
}

void ToolIcon::setLevel(int level) {
  if (level <= 0) return;
  const Vec2 at{-size().width * 0.45F, -size().height * 0.36F};
  addText(fmt::format("lv.{}", level), at, Align::left, toolDepth::texts);
}

void ToolIcon::setName(std::string_view name) {
  put<StrokeLabel>({0, -50}, 0, name.empty() ? data().name : name,
                   TextOptions{.size = 16, .align = Align::center});
}

void ToolIcon::setIconColor(int quality) {
  if (frame_) frame_->setPicture(frameOf(quality));
}
void ToolIcon::setIconColorBG(int quality) {
  if (ground_) ground_->setPicture(groundOf(quality));
}
void ToolIcon::setFragmentMask() { addMask(toolDepth::mask); }
void ToolIcon::setImgScale(float scale) {
  if (picture_) picture_->setScale(scale);
}
void ToolIcon::setGrey(bool grey) {
  for (const auto& part : {ground_, picture_, frame_})
    if (part) part->setGrey(grey);
}

void ToolIcon::setCareerIcon(int career, Badge badge) {
  const bool large = badge == Badge::large;
  career_ = std::make_shared<Sprite>(large ? ResourcesManager::getCareerColor(career)
                                           : smallBadge(career));
  const Vec2 share = large ? Vec2{-0.3F, -0.3F} : Vec2{0.36F, -0.36F};
  career_->setPosition({size().width * share.x, size().height * share.y});
  addChild(career_, large ? toolDepth::largeBadge : toolDepth::smallBadge);
}
void ToolIcon::setCareerPos(Vec2 at) {
  if (career_) career_->setPosition(at);
}
void ToolIcon::setCareerImgScale(float scale) {
  if (career_) career_->setScale(scale);
}

void ToolIcon::showInfoByClick(const ItemRef& info) {
  setTouch({.swallows = false, .handle = [info](const Touch&) {
              showIconInfo(info);
              return false;  // what lies beneath has the touch
            }});
}

// --- GameIcon

void GameIcon::initUI(const ItemRef& item) {
  ItemView view = resolved(item);
  // Only of a piece of something does the player want to know how many he has.
  if (item.type != ItemType::fragment) {
    view.owned = 0;
    view.career = ItemView::noCareer;
  }
  initUI(view);
}

void GameIcon::initUI(const ItemView& item) {
  build(item, {});
  numTex_ = numOnly_ = nullptr;
  name_ = nullptr;
  fit();
  if (item.ref.type == ItemType::fragment) {
    showFragment();
  } else {
    showCounts();
  }
}

// How much of the frame a picture fills depends on what it is.
void GameIcon::fit() {
  const float width = picture_->size().width;
  if (width <= 0) return;
  const float whole = size().width / width;
  switch (data().ref.type) {
    case ItemType::equipment:
    case ItemType::heroBag:
    case ItemType::equipmentBag:
    case ItemType::martialSoul:
      return;
    case ItemType::hero:
    case ItemType::copper:
      return picture_->setScale(whole * 0.95F);
    case ItemType::chest:
    case ItemType::material:
      return picture_->setScale(whole * 0.85F);
    case ItemType::gem:
      return picture_->setScale(whole * 0.75F);
    case ItemType::fragment:
      return picture_->setScale(whole * (isHead(data()) ? 0.95F : 0.9F));
    default:
      picture_->setScale(whole);
  }
}

void GameIcon::addCareer(const std::string& picture, Vec2 at, float scale, int depth) {
  const auto badge = std::make_shared<Sprite>(picture);
  badge->setPosition(at);
  badge->setScale(scale);
  addChild(badge, depth);
}

// A number that was given goes before what the thing itself tells.
void GameIcon::showCounts() {
  const ItemView& item = data();
  constexpr Vec2 countPlace{12, -28};
  if (item.ref.count != 0) {
    numOnly_ = addText("x" + shortCount(item.ref.count), {33, -28}, Align::right, 0);
    return;
  }
  if (item.level > 0) addText(fmt::format("lv.{}", item.level), {-38, -28}, Align::left, 0);
  if (item.ref.type == ItemType::hero && item.career != ItemView::noCareer) {
    addCareer(ResourcesManager::getCareerColor(item.career), {20, -30}, 0.7F, 0);
  } else if (item.ref.type != ItemType::equipment && item.owned > 0) {
    numTex_ = addText("x" + shortCount(item.owned), countPlace, Align::center, 0);
  }
}

void GameIcon::showFragment() {
  const ItemView& item = data();
  const std::string count = item.ref.count != 0 ? "x" + shortCount(item.ref.count)
                            : item.need > 0     ? fmt::format("{}/{}", item.owned, item.need)
                                                : "";
  numTex_ = addText(count, {12, -28}, Align::center, 0);
  if (item.career != ItemView::noCareer && item.career < anyCareer)
    addCareer(smallBadge(item.career), {-25, -25}, 1, 1);
}

void GameIcon::showName(float lowered) {
  name_ = createStrokeLabel(data().name.empty() ? "0" : data().name,
                            {.size = 15, .color = white, .align = Align::center});
  name_->setTextColor(qualityColor(data().color));
  const Vec2 place{0, -50 - lowered};
  name_->setPosition(place);
  // White and yellow are read on wood, not on the paper that most icons lie on.
  put<NineSlice>(place, 0, "UICommon/cell_312_26.png",
                 Size{std::max(size().width, name_->size().width + 10), 18});
  addChild(name_);
}

void GameIcon::showUpStar() {
  const int stars = data().star;
  const char* picture = data().isSuper ? "UICommon/star_2.png" : "UICommon/star_20_20.png";
  const auto row = add<Node>();
  row->setPosition({-4, 36});
  for (int i = 1; i <= stars; ++i) {
    const auto star = row->add<Sprite>(picture);
    star->setPosition(
        {(static_cast<float>(i) - static_cast<float>(stars) / 2) * (star->size().width - 10), 2});
  }
}

void GameIcon::showLv() {
  if (data().level <= 0) return;
  const Vec2 at{size().width - 26, 27};
  const auto badge = add<Sprite>(fmt::format("UICommon/level_bg_{}.png", data().color));
  badge->setScale(0.65F);
  badge->setPosition(at);
  add<BitmapLabel>(std::to_string(data().level), "fnt/num_12.fnt")->setPosition(at);
}

void GameIcon::setNumText(std::string_view text) {
  if (numTex_) numTex_->setText(text.empty() ? std::to_string(data().ref.count) : text);
}
void GameIcon::hideNumTex() {
  if (numTex_) numTex_->setVisible(false);
}
void GameIcon::hideOnlyNum() {
  if (numOnly_) numOnly_->setVisible(false);
}
void GameIcon::hideColor() {
  if (frame_) frame_->setVisible(false);
}

// --- DropListUI

DropListUI::DropListUI(std::vector<ItemRef> items, float scale)
    : items_(std::move(items)), scale_(scale) {
  build();
}

void DropListUI::setViewSize(Size size) {
  window_ = size;
  build();
}
void DropListUI::setIntervalWidth(float width) {
  interval_ = width;
  build();
}

std::shared_ptr<GameIcon> DropListUI::createIcon(const ItemRef& item) const {
  auto icon = std::make_shared<GameIcon>(item);
  icon->setScale(scale_);
  icon->showName();
  return icon;
}

// The icons stand on the window's middle line, their names below them; few stand in its middle.
void DropListUI::build() {
  removeChildren();
  view_ = add<ScrollArea>(window_, ScrollArea::Axis::horizontal);
  float end = 0;
  for (const ItemRef& item : items_) {
    const auto icon = createIcon(item);
    const float width = icon->size().width;
    const float start = end > 0 ? end + interval_ : 0;
    icon->setPosition({start + width / 2, window_.height / 2});
    view_->content().addChild(icon);
    end = start + width;
  }
  const float spare = std::max(0.F, window_.width - end);
  for (const auto& icon : view_->content().children())
    icon->setPosition(icon->position() + Vec2{spare / 2, 0});
  view_->setContentSize({end + spare, window_.height});
}

}  // namespace client
