/*
 * Keeps a tree of nodes in which a parent shares ownership of its children and a child points back
 * with a plain pointer. Family changes go through release, which takes a child out of the list and
 * hands back its owner, and arrange, which inserts it by z. Placement setters only mark the cached
 * transform as stale; toParent rebuilds it when asked, and toScreen, bounds and visit build on it.
 * Entering and leaving a scene spreads down the tree through setOnScene, while cleanUp is a
 * separate walk that ends actions and bound callbacks.
 */
#include "engine/scene/Node.h"

#include <algorithm>
#include <atomic>
#include <utility>

#include "engine/actions/RunningActions.h"
#include "engine/base/Guard.h"
#include "engine/graphics/Painter.h"
#include "engine/input/Touch.h"
#include "engine/scene/Clip.h"

namespace engine {
namespace {

std::size_t nodeCount = 0;

constexpr auto byZ = [](int z, const std::shared_ptr<Node>& node) { return z < node->z(); };

}  // namespace

Node::Node() { ++nodeCount; }

Node::~Node() {
  // Children that someone else holds outlive this node, so their plain pointer back must be
  // cleared.
  for (const auto& child : children_) child->parent_ = nullptr;
  --nodeCount;
}

std::size_t Node::count() { return nodeCount; }

// --- Family

void Node::arrange(Node& child) {
  // The child's z_ must be set before. Among children with z 0, 0 and 5 a new 0 lands at index 2,
  // behind its equals.
  auto self = child.shared_from_this();
  children_.insert(std::upper_bound(children_.begin(), children_.end(), child.z_, byZ),
                   std::move(self));
}

void Node::addChild(std::shared_ptr<Node> child, int z) {
  if (!child || child.get() == this || isBelow(*child)) {
    throw std::logic_error("a node cannot be put on nothing, on itself or on what is below it");
  }
  // A child that is on a scene leaves it first, so its exit and enter hooks run even between two
  // parents on the same scene, unlike in moveTo.
  if (child->parent_) child->detach();
  child->z_ = z;
  child->parent_ = this;
  arrange(*child);
  if (onScene_) child->setOnScene(true);
}

void Node::setChild(std::string_view name, std::shared_ptr<Node> made, int z) {
  if (const auto before = child(name)) before->remove();
  if (!made) return;
  made->setName(std::string(name));
  addChild(std::move(made), z);
}

std::shared_ptr<Node> Node::release(Node& child) {
  // The child must be in the list. The pointer handed back may be its last owner, so a caller
  // holds it for as long as it uses the child.
  const auto at = std::find_if(children_.begin(), children_.end(),
                               [&](const auto& c) { return c.get() == &child; });
  auto held = std::move(*at);
  children_.erase(at);
  child.parent_ = nullptr;
  return held;
}

std::shared_ptr<Node> Node::detach() {
  if (!parent_) return shared_from_this();
  auto self = parent_->release(*this);
  // The link is already cut, so exit hooks see a node without a parent.
  if (onScene_) setOnScene(false);
  return self;
}

void Node::remove() {
  // Keeps the node alive through cleanUp when its parent was the last owner.
  const auto self = detach();
  cleanUp();
}

void Node::removeChildren() {
  while (!children_.empty()) children_.back()->remove();
}

void Node::moveTo(Node& parent) {
  if (&parent == parent_) {
    setZ(z_);
    return;
  }
  if (&parent == this || parent.isBelow(*this))
    throw std::logic_error("a node cannot move to what is below it");
  const auto self = parent_ ? parent_->release(*this) : shared_from_this();
  parent_ = &parent;
  parent.arrange(*this);
  // Hooks run only if one parent is on the scene and the other is not.
  if (onScene_ != parent.onScene_) setOnScene(parent.onScene_);
}

bool Node::isBelow(const Node& ancestor) const {
  for (const Node* node = parent_; node; node = node->parent_) {
    if (node == &ancestor) return true;
  }
  return false;
}

void Node::setZ(int z) {
  z_ = z;
  if (!parent_) return;
  // release finds the child by address, so the changed z_ does not disturb it, but it clears
  // parent_, which is therefore set again before arrange.
  Node& parent = *parent_;
  const auto self = parent.release(*this);
  parent_ = &parent;
  parent.arrange(*this);
}

std::shared_ptr<Node> Node::child(std::string_view name) const {
  const auto at = std::find_if(children_.begin(), children_.end(),
                               [&](const auto& c) { return c->name_ == name; });
  return at == children_.end() ? nullptr : *at;
}

std::shared_ptr<Node> Node::child(int tag) const {
  // Tags start at -1, so asking for -1 finds the first child that was given none.
  const auto at = std::find_if(children_.begin(), children_.end(),
                               [&](const auto& c) { return c->tag_ == tag; });
  return at == children_.end() ? nullptr : *at;
}

// --- Place

void Node::setPosition(Vec2 position) {
  position_ = position;
  placeChanged();
}

void Node::setSize(Size box) {
  box_ = box;
  placeChanged();
}

void Node::setAnchor(Vec2 anchor) {
  anchor_ = anchor;
  placeChanged();
}

void Node::moveAnchor(Vec2 anchor) {
  // The shift of the box's origin is measured and taken back. An unscaled 100 x 50 box at (10, 10)
  // with anchor (0, 0) has its origin at (10, 10); anchor (0.5, 0.5) moves that to (-40, -15), so
  // the position becomes (60, 35).
  const Vec2 corner = toParent()({0, 0});
  anchor_ = anchor;
  placeChanged();
  setPosition(position_ + corner - toParent()({0, 0}));
}

void Node::setScale(Vec2 scale) {
  scale_ = scale;
  placeChanged();
}

void Node::setRotation(float degrees) {
  rotation_ = degrees;
  placeChanged();
}

void Node::setFlippedX(bool flipped) {
  flipX_ = flipped;
  placeChanged();
}

void Node::setFlippedY(bool flipped) {
  flipY_ = flipped;
  placeChanged();
}

const Affine& Node::toParent() const {
  if (placeKnown_) return toParent_;
  placeKnown_ = true;
  const Vec2 pivot{anchor_.x * box_.width, anchor_.y * box_.height};
  // For a node placed by its corner the pivot is added: at x 20, with width 100 and anchor 0.5, it
  // turns about x 70.
  const Vec2 at = placedByCorner_ ? position_ + pivot : position_;
  Affine place = Affine::at({}, rotation_, scale_);
  if (flipX_ || flipY_) {
    // About the middle of the box, wherever the anchor lies.
    const Affine mirror{flipX_ ? -1.F : 1.F,     0, 0, flipY_ ? -1.F : 1.F, flipX_ ? box_.width : 0,
                        flipY_ ? box_.height : 0};
    // Read from right to left: mirror inside the box, move the pivot to the origin, then scale and
    // turn. In a box 100 wide the mirror takes x 30 to 70.
    place = place * Affine{1, 0, 0, 1, -pivot.x, -pivot.y} * mirror;
  } else {
    // Without a mirror only the shift differs, so mapping one point replaces two full products.
    const Vec2 corner = place({-pivot.x, -pivot.y});
    place.x = corner.x;
    place.y = corner.y;
  }
  place.x += at.x;
  place.y += at.y;
  return toParent_ = place;
}

Affine Node::toScreen() const {
  Affine place = toParent();
  // Outer transforms go on the left, so a point passes through the node's own place first and the
  // root's last.
  for (const Node* node = parent_; node; node = node->parent_) place = node->toParent() * place;
  return place;
}

Rect Node::bounds(Hidden hidden) const {
  Rect box = ownBounds();
  if (dynamic_cast<const ClipRect*>(this)) return box;  // nothing shows beside its window
  for (const auto& child : children_) {
    if (child->visible_ || hidden == Hidden::counted)
      box = unite(box, child->toParent().around(child->bounds(hidden)));
  }
  return box;
}

// --- Look

bool Node::visibleOnScreen() const {
  for (const Node* node = this; node; node = node->parent_) {
    if (!node->visible_) return false;
  }
  return true;
}

void Node::setOpacity(int opacity) {
  tint_.a = static_cast<std::uint8_t>(std::clamp(opacity, 0, 255));
}

void Node::setColor(Color color) {
  color.a = tint_.a;
  tint_ = color;
}

// --- Motion

int Node::run(Action action) {
  if (!actions_) actions_ = std::make_unique<RunningActions>(*this);
  return actions_->run(action);
}

void Node::stop(int action) {
  if (actions_) actions_->stop(action);
}

void Node::stopActions() {
  if (actions_) actions_->stopAll();
}

bool Node::isRunning(int action) const { return actions_ && actions_->isRunning(action); }

std::size_t Node::actionCount() const { return actions_ ? actions_->count() : 0; }

// --- Touch

// What is drawn around a node's place has bounds, but no box.
void Node::setTouch(TouchReceiver receiver) {
  if (!receiver.inside)
    receiver.inside = [this](Vec2 point) {
      // Worked out at each test, so later changes of size or bounds count.
      const Rect own = ownBounds();
      return (own.empty() ? Rect{0, 0, size().width, size().height} : own).contains(point);
    };
  touch_ = std::make_unique<TouchReceiver>(std::move(receiver));
}

bool Node::isClippedAway(Vec2 point) const {
  for (const Node* node = this; node; node = node->parent_) {
    // Each node tests the point in its own coordinates; only then is it carried up to the
    // parent's.
    if (node->clipsAway(point)) return true;
    point = node->toParent()(point);
  }
  return false;
}

// --- Life

void Node::setOnScene(bool on) {
  // Flag and actions change before any hook runs. A parent enters before its children and exits
  // after them.
  onScene_ = on;
  if (actions_) actions_->setActive(on);
  // A hook may change the family: each child is asked whether it is still here.
  const auto family = children_;
  if (on) {
    guarded("enter", [this] { onEnter(); });
    tell("enter", entered_);
  }
  for (const auto& child : family) {
    // Compares with the present onScene_, not with the argument, since a hook may have changed it
    // again in the meantime.
    if (child->parent_ == this && child->onScene_ != onScene_) child->setOnScene(onScene_);
  }
  if (!on) {
    guarded("exit", [this] { onExit(); });
    tell("exit", exited_);
  }
}

void Node::cleanUp() {
  stopActions();
  lifetime_.renew();
  // cleanUp can be overridden and may change the family, so the walk goes over a copy that also
  // keeps the children alive.
  const auto family = children_;
  for (const auto& child : family) child->cleanUp();
}

// --- Drawing

void Node::visit(Painter& painter) {
  if (!visible_) return;
  // The scope spans both passes over the children, so they are drawn relative to this node, below
  // and above its own picture.
  const Painter::Scope scope(painter, toParent(), tint_, passesLookOn_);
  visitChildren(painter, true);
  draw(painter);
  visitChildren(painter, false);
}

// With children of z -2, -1, 0 and 3, the pass behind draws two and stops at the 0; the pass in
// front starts at index 2, just past the last -1.
void Node::visitChildren(Painter& painter, bool behind) {
  // Children are kept in order of z.
  const auto front = behind || children_.empty() || children_.front()->z_ >= 0
                         ? children_.begin()
                         : std::upper_bound(children_.begin(), children_.end(), -1, byZ);
  for (auto at = front; at != children_.end(); ++at) {
    if (behind && (*at)->z_ >= 0) return;
    (*at)->visit(painter);
  }
}

}  // namespace engine
