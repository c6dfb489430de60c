#include "client/guide/GuideOverlay.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <utility>

#include "client/guide/GuideSpeech.h"
#include "client/layer/Controls.h"
#include "client/layer/ViewManager.h"
#include "client/motion/Enliven.h"
#include "client/net/WaitingUIPanel.h"
#include "engine/controls/ScrollArea.h"
#include "engine/graphics/Painter.h"

namespace client {
namespace {

constexpr double patience = 5;  // seconds, for a control that does not come
constexpr float reach = 43;  // how much larger the frame is than the hole; all of it can be tapped
constexpr int dimness = 120;
constexpr int hand = 3;  // an effect
constexpr Vec2 handPlace{40, -20};
constexpr int maskZ = 0, frameZ = 1, handZ = 2, speechZ = 3;

// Dims the screen around a hole.
class Shade : public Layer {
 public:
  void setHole(const Rect& hole) { hole_ = hole; }

 protected:
  void draw(Painter& painter) override {
    const Size screen = size();
    for (const Rect& side :
         {Rect{0, 0, screen.width, hole_.y},
          Rect{0, hole_.top(), screen.width, screen.height - hole_.top()},
          Rect{0, hole_.y, hole_.x, hole_.height},
          Rect{hole_.right(), hole_.y, screen.width - hole_.right(), hole_.height}})
      if (!side.empty()) painter.fill(side, white);
  }

 private:
  Rect hole_;
};

// The hand lies to the lower right of what it points at, or where the screen has room for it.
Vec2 sideOfHand(Vec2 middle) {
  constexpr Vec2 room{58, 60};
  return {middle.x + room.x > designSize.width ? -1.F : 1.F, middle.y < room.y ? -1.F : 1.F};
}

// Lists may stand where the control is out of their window.
void scrollTo(const Node& control) {
  for (Node* on = control.parent(); on; on = on->parent()) {
    auto* area = dynamic_cast<ScrollArea*>(on);
    if (!area) continue;
    const Rect frame = frameOf(control);
    const Rect window = area->toScreen().around({0, 0, area->size().width, area->size().height});
    const auto way = [](float from, float length, float start, float room) {
      return std::max(0.F, start - from) + std::min(0.F, start + room - from - length);
    };
    const Vec2 by{way(frame.x, frame.width, window.x, window.width),
                  way(frame.y, frame.height, window.y, window.height)};
    const Vec2 to = area->offset() + by, low = area->smallestOffset(), high = area->largestOffset();
    if (by.x != 0 || by.y != 0)
      area->setOffset({std::clamp(to.x, low.x, high.x), std::clamp(to.y, low.y, high.y)});
    return;
  }
}

const View* openView(const std::string& name) {
  for (const ViewType type : {ViewType::dialog, ViewType::panel})
    if (const View* view = views().getView(name, type)) return view;
  return nullptr;
}

// What lies above the guide has the player's attention first: a request under way, an alert.
bool isBusyAbove() {
  return overlay().showing() || views().top(ViewType::warn) || views().top(ViewType::loading);
}

}  // namespace

GuideOverlay::GuideOverlay()
    : View("CommonUseGuideView", "guide.CommonUseGuideUI", ViewType::guide) {}

void GuideOverlay::initUI() {
  panel().setTouch({.everywhere = true, .handle = [this](const Touch& touch) {
                      return touch.phase != TouchPhase::began || touched(touch.at);
                    }});
  panel().every(Timers::everyTick, [this] { look(); });
}

void GuideOverlay::update(const GuideLayerRecord& record) {
  clear();
  record_ = record;
  waited_ = 0;
  look();
}

void GuideOverlay::clear() {
  for (const char* part : {"shade", "frame", "hand", "speech"}) panel().setChild(part, nullptr);
  hole_.reset();
  shown_ = false;
  before_ = {-1000, -1000};
}

// --- Looking for the control

// All are measured, whether they can be tapped or not.
GuideOverlay::Sight GuideOverlay::search(Found& found) const {
  const View* view = openView(record_.view);
  const bool isArea = !record_.lines.empty();  // told of, not tapped
  Sight sight = Sight::clear;
  for (const std::string& name : record_.controls()) {
    const auto control = view ? controlOf(*view, name) : nullptr;
    if (!control) return Sight::gone;
    const Rect frame = frameOf(*control);
    found.frame = unite(found.frame, frame);
    if (!found.control) found.control = control;
    if (isArea) {
      if (!control->visibleOnScreen()) sight = Sight::gone;
      continue;
    }
    Reach reached = reachOf(*control, middleOf(*control), getPanel().get());
    // The town's header lies over the roofs of some houses: their doors are free.
    if (reached == Reach::covered)
      reached = reachOf(*control, {frame.center().x, frame.y + frame.height / 4}, getPanel().get());
    if (reached == Reach::covered) {
      sight = Sight::covered;
    } else if (reached != Reach::reaches) {
      sight = Sight::gone;
    }
  }
  return sight;
}

void GuideOverlay::look() {
  if (isBusyAbove()) {
    waited_ = 0;
    return;
  }
  if (!record_.controls && !record_.lines.empty()) {
    if (!shown_) show({});
    return;
  }
  if (record_.onlyWaits && shown_) return;
  Found found;
  const Sight sight = record_.controls ? search(found) : Sight::gone;
  if (sight == Sight::gone && hole_) return giveUp();
  if (sight == Sight::clear && hole_) return follow(found);
  if (hole_) clear();
  const Vec2 at{found.frame.x, found.frame.y}, way = at - before_;
  before_ = at;
  const bool rests = std::abs(way.x) < 1 && std::abs(way.y) < 1;  // or only floats
  if (sight == Sight::clear && rests) return show(record_.onlyWaits ? Found() : found);
  // Lists come sliding in at first.
  if (rests && found.control && waited_ > 1) scrollTo(*found.control);
  if ((waited_ += Timers::everyTick) >= patience) giveUp();
}

// --- Showing it

void GuideOverlay::show(const Found& found) {
  shown_ = true;
  UIPanel& p = panel();
  const auto shade = std::make_shared<Shade>();
  shade->setColor(Color{0, 0, 0});
  shade->setOpacity(0);
  if (!record_.isClear) shade->run(fadeTo(0.15, dimness));
  p.setChild("shade", shade, maskZ);
  if (found.control) {
    const auto frame = std::make_shared<NineSlice>("UIGuide/select_box.png");
    frame->setVisible(!record_.isClear);
    frame->setScale(1.4F);
    frame->run(ease(Easing::sineOut, scaleTo(0.2, 1)));
    p.setChild("frame", frame, frameZ);
    if (record_.lines.empty()) {
      const auto pointer = std::make_shared<Node>();
      const auto gesture = pointer->add<Node>();
      gesture->setName("gesture");
      enliven(*gesture, hand, handPlace, 0);
      p.setChild("hand", pointer, handZ);
    }
    follow(found);
  }
  if (!record_.lines.empty())
    p.setChild("speech", std::make_shared<GuideSpeech>(record_.lines, found.frame, p.bind([this] {
                 answer(nullptr);
               })),
               speechZ);
  if (const auto told = std::exchange(record_.shown, nullptr)) told();
}

// A list that is filled anew has other cells.
void GuideOverlay::follow(const Found& found) {
  const Rect& frame = found.frame;
  control_ = found.control;
  hole_ = frame;
  panel().part<Shade>("shade").setHole(frame);
  auto& border = panel().part<NineSlice>("frame");
  border.setSize({frame.width + reach, frame.height + reach});
  border.setPosition(frame.center());
  if (const auto pointer = panel().child("hand")) {
    pointer->setPosition(frame.center());
    pointer->setScale(sideOfHand(frame.center()));
  }
}

// --- What comes of it

bool GuideOverlay::touched(Vec2 at) {
  if (!record_.callBack) {
    Close();
    return true;
  }
  if (!hole_) return true;
  const Rect frame{hole_->x - reach / 2, hole_->y - reach / 2, hole_->width + reach,
                   hole_->height + reach};
  frame.contains(at) ? answer(control_.lock().get()) : pointOut(at);
  return true;
}

// The hand comes from where the player has tapped, and leads his eye to what it points at.
void GuideOverlay::pointOut(Vec2 from) {
  const auto pointer = panel().child("hand");
  if (!pointer) return;
  constexpr double seconds = 0.4;
  Node& gesture = *pointer->child("gesture");
  gesture.stopActions();
  gesture.setPosition(pointer->fromScreen(from));
  gesture.run(ease(Easing::sineOut, moveTo(seconds, {})));
}

// What follows brings the next record, or closes the overlay; if it does neither, patience ends.
void GuideOverlay::answer(Node* tapped) {
  if (!record_.callBack) return Close();
  const auto control = tapped ? tapped->shared_from_this() : nullptr;
  const auto then = record_.callBack;
  update({.callBack = [](Node*) {}, .givenUp = record_.givenUp});
  then(control.get());
}

void GuideOverlay::giveUp() {
  const auto told = record_.givenUp;
  Close();
  if (told) told();
}

}  // namespace client
