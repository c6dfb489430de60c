#pragma once

#include <functional>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/Lifetime.h"
#include "engine/graphics/Geometry.h"
#include "engine/input/Touch.h"

namespace engine {

class Action;
class Painter;
class RunningActions;

// A thing on the screen with things on it. A node has a place in its parent, a look that may pass
// on to its children, and may run actions. Nodes are shared-owned; a parent holds its children.
//
//   auto back = panel->add<Sprite>("UIButton/back.png");
//   back->setPosition({88, 433});
//   back->run(fadeIn(0.2));
//
// A position names the node's anchor point, measured in its parent from the lower-left corner of
// the parent's box.
class Node : public std::enable_shared_from_this<Node> {
 public:
  Node();
  virtual ~Node();
  Node(const Node&) = delete;
  Node& operator=(const Node&) = delete;

  // --- Family. Children are drawn by z, then by arrival; those with a negative z lie behind their
  // parent's picture.
  template <class Kind, class... Args>
  std::shared_ptr<Kind> add(Args&&... args) {
    auto child = std::make_shared<Kind>(std::forward<Args>(args)...);
    addChild(child);
    return child;
  }
  void addChild(std::shared_ptr<Node> child, int z = 0);
  // At a place of this node: plate->put<Sprite>(plate->middle(), 6, "UICommon/tick.png");
  template <class Kind, class... Args>
  std::shared_ptr<Kind> put(Vec2 at, int z, Args&&... args) {
    auto child = std::make_shared<Kind>(std::forward<Args>(args)...);
    child->setPosition(at);
    addChild(child, z);
    return child;
  }
  // Puts `made` in place of the child of that name; without it, only takes that one away.
  void setChild(std::string_view name, std::shared_ptr<Node> made, int z = 0);
  // Takes the node off its parent and ends its actions, and those of all below it, without their
  // calls.
  void remove();
  void removeChildren();
  // Takes the node off its parent; who keeps the pointer keeps its actions, paused until it is on a
  // scene again.
  std::shared_ptr<Node> detach();
  // Changes the parent and nothing else: actions, local position and z go on, no hook runs.
  void moveTo(Node& parent);

  Node* parent() const { return parent_; }
  const std::vector<std::shared_ptr<Node>>& children() const {
    return children_;
  }  // in drawing order
  bool isOnScene() const { return onScene_; }
  bool isBelow(const Node& ancestor) const;

  int z() const { return z_; }
  void setZ(int z);  // makes the node the latest arrival of its z, also when the value stays

  const std::string& name() const { return name_; }
  void setName(std::string name) { name_ = std::move(name); }
  int tag() const { return tag_; }
  void setTag(int tag) { tag_ = tag; }
  std::shared_ptr<Node> child(std::string_view name) const;  // among the children only
  std::shared_ptr<Node> child(int tag) const;

  // --- Place
  Vec2 position() const { return position_; }
  void setPosition(Vec2 position);
  // What the node reports as its size. Composites whose parts are centred on (0,0) report more than
  // their box.
  virtual Size size() const { return box_; }
  void setSize(Size box);
  Vec2 middle() const { return {size().width / 2, size().height / 2}; }
  Vec2 anchor() const { return anchor_; }
  void setAnchor(Vec2 anchor);
  // Moves the anchor point and the position, so that the picture stays where it is.
  void moveAnchor(Vec2 anchor);
  Vec2 scale() const { return scale_; }
  void setScale(float both) { setScale({both, both}); }
  void setScale(Vec2 scale);
  float rotation() const { return rotation_; }
  void setRotation(float degrees);
  // Mirrored about the middle of its box, apart from scale.
  bool flippedX() const { return flipX_; }
  bool flippedY() const { return flipY_; }
  void setFlippedX(bool flipped);
  void setFlippedY(bool flipped);

  const Affine& toParent() const;
  Affine toScreen() const;
  Vec2 fromScreen(Vec2 point) const { return toScreen().inverse()(point); }
  // The box of its own picture, in its own coordinates; empty where it only holds others together.
  virtual Rect ownBounds() const { return {0, 0, box_.width, box_.height}; }
  enum class Hidden { skipped, counted };
  // The box around the node and everything on it, in its own coordinates.
  Rect bounds(Hidden hidden = Hidden::skipped) const;
  Rect screenBounds(Hidden hidden = Hidden::skipped) const {
    return toScreen().around(bounds(hidden));
  }

  // --- Look
  bool visible() const { return visible_; }
  void setVisible(bool visible) { visible_ = visible; }
  bool visibleOnScreen() const;  // it and all above it
  int opacity() const { return tint_.a; }
  void setOpacity(int opacity);  // 0 to 255, clamped
  Color color() const { return tint_; }
  void setColor(Color color);  // keeps the opacity
  // With this on, opacity and colour reach everything below, however deep.
  bool passesLookOn() const { return passesLookOn_; }
  void setPassesLookOn(bool on) { passesLookOn_ = on; }

  // --- Motion. An action begun off the scene waits until the node is on it.
  int run(Action action);  // a number to stop it by
  void stop(int action);
  void stopActions();
  bool isRunning(int action) const;
  std::size_t actionCount() const;

  // --- Touch. See input/Touch.h.
  void setTouch(TouchReceiver receiver);
  TouchReceiver* touch() const { return touch_.get(); }
  // Whether what lies at a point of the node is cut away by it.
  virtual bool clipsAway(Vec2 /*point*/) const { return false; }
  // Whether a point of the node is cut away by it or by anything above it.
  bool isClippedAway(Vec2 point) const;

  // --- Life
  // Run when the node, or one above it, comes onto a running scene and leaves it.
  virtual void onEnter() {}
  virtual void onExit() {}
  void whenEntered(std::function<void()> hook) { entered_.push_back(std::move(hook)); }
  void whenExited(std::function<void()> hook) { exited_.push_back(std::move(hook)); }
  // A callback that does nothing once the node is gone.
  template <class Callback>
  auto bind(Callback callback) const {
    return lifetime_.bind(std::move(callback));
  }
  // Ends all that was bound so far.
  void endBound() { lifetime_.renew(); }
  // Actions, timers and callbacks bound to the node are let go when it is removed with clean-up.
  virtual void cleanUp();

  // Draws the node and what is on it. Only clipping and batching nodes change this.
  virtual void visit(Painter& painter);

  // How many nodes exist.
  static std::size_t count();

 protected:
  // Draws the node's own picture, in its own coordinates.
  virtual void draw(Painter& /*painter*/) {}
  // Layers are placed by their lower-left corner, though they scale and turn about their anchor.
  void placeByCorner() { placedByCorner_ = true; }
  void visitChildren(Painter& painter, bool behind);
  void setOnScene(bool on);

 private:
  friend class Scene;

  void arrange(Node& child);
  std::shared_ptr<Node> release(Node& child);
  void placeChanged() { placeKnown_ = false; }

  Node* parent_ = nullptr;
  std::vector<std::shared_ptr<Node>> children_;
  Vec2 position_;
  Vec2 scale_{1, 1};
  Vec2 anchor_;
  Size box_;
  float rotation_ = 0;
  int z_ = 0;
  mutable Affine toParent_;
  mutable bool placeKnown_ = true;
  bool flipX_ = false;
  bool flipY_ = false;
  bool visible_ = true;
  bool passesLookOn_ = false;
  bool placedByCorner_ = false;
  bool onScene_ = false;
  Color tint_;
  int tag_ = -1;
  std::string name_;
  std::unique_ptr<RunningActions> actions_;
  std::unique_ptr<TouchReceiver> touch_;
  std::vector<std::function<void()>> entered_, exited_;
  Lifetime lifetime_;
};

}  // namespace engine
