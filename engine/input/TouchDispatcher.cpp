/*
 * Queues what one finger does and hands it to the nodes of a scene in the next step. A touch that
 * begins lists the receivers under it from front to back, and they are asked in turn until a
 * shield or a swallowing claim ends the round. Those that claimed it hold the touch and hear the
 * later events. Handlers may change the scene meanwhile, so candidates are weak pointers, looked
 * up again before use.
 */
#include "engine/input/TouchDispatcher.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include "engine/base/Guard.h"
#include "engine/scene/Node.h"

namespace engine {
namespace {

using Receivers = std::vector<std::shared_ptr<Node>>;

// Lower numbers are asked first, and a node without a receiver counts as 0. It orders siblings
// only, never nodes of different parents.
int priority(const Node& node) { return node.touch() ? node.touch()->priority : 0; }

// The receivers under a point of the screen, front to back.
void list(const std::shared_ptr<Node>& node, const Affine& parentToScreen, Vec2 onScreen,
          Receivers& found) {
  if (!node->visible()) return;
  const Affine toScreen = parentToScreen * node->toParent();
  const Vec2 point = toScreen.inverse()(onScreen);
  // Clipping cuts off the whole branch, so even a receiver that listens everywhere is left out
  // here.
  if (node->clipsAway(point)) return;

  const auto& children = node->children();
  // Later children come first, and the stable sort keeps that order among equal priorities.
  // Children with z below 0 are listed after the node itself, the others before it.
  const auto listChildren = [&](bool behind) {
    Receivers ordered;
    for (auto child = children.rbegin(); child != children.rend(); ++child) {
      if (((*child)->z() < 0) == behind) ordered.push_back(*child);
    }
    std::stable_sort(ordered.begin(), ordered.end(),
                     [](const auto& a, const auto& b) { return priority(*a) < priority(*b); });
    for (const auto& child : ordered) list(child, toScreen, onScreen, found);
  };
  listChildren(false);
  const TouchReceiver* touch = node->touch();
  if (touch && touch->enabled && (touch->everywhere || touch->inside(point))) found.push_back(node);
  listChildren(true);
}

Receivers receiversAt(Node& root, Vec2 onScreen) {
  Receivers found;
  list(root.shared_from_this(), {}, onScreen, found);
  return found;
}

// From the root down to the node.
std::vector<const Node*> lineage(const Node& node) {
  std::vector<const Node*> line;
  for (const Node* at = &node; at; at = at->parent()) line.push_back(at);
  std::reverse(line.begin(), line.end());
  return line;
}

// Whether a node of the same scene would be asked before another one, wherever both lie: what is
// dragged leaves the place where the finger came down.
bool liesInFront(const Node& node, const Node& other) {
  const auto line = lineage(node), otherLine = lineage(other);
  const auto [mine, its] =
      std::mismatch(line.begin(), line.end(), otherLine.begin(), otherLine.end());
  const auto behind = [](const Node& child) { return child.z() < 0; };
  // The node is an ancestor of the other, or the same one. An ancestor is in front only of a
  // branch with z below 0, and a node is not in front of itself.
  if (mine == line.end()) return its != otherLine.end() && behind(**its);
  if (its == otherLine.end()) return !behind(**mine);
  if (behind(**mine) != behind(**its)) return behind(**its);
  if (priority(**mine) != priority(**its)) return priority(**mine) < priority(**its);
  const auto& family = (*mine)->parent()->children();
  const auto first = std::find_if(family.rbegin(), family.rend(), [&](const auto& child) {
    return child.get() == *mine || child.get() == *its;
  });
  return first->get() == *mine;
}

bool canHear(const Node& node) {
  return node.touch() && node.touch()->enabled && node.visibleOnScreen();
}

}  // namespace

std::vector<std::shared_ptr<Node>> TouchDispatcher::under(Node& root, Vec2 at) {
  return receiversAt(root, at);
}

void TouchDispatcher::down(int finger, Vec2 at) {
  // Only the first finger counts, until all are up. With 1 and 2 down, 1 lifts and 3 arrives: 2 is
  // still in the list, so 3 is ignored.
  if (fingersDown_.empty()) {
    finger_ = finger;
    waiting_.push_back({TouchPhase::began, at});
  }
  fingersDown_.push_back(finger);
}

void TouchDispatcher::move(int finger, Vec2 at) {
  if (finger != finger_) return;
  // Moves in a row shrink to the last one, but a move never replaces a beginning or an end.
  if (!waiting_.empty() && waiting_.back().phase == TouchPhase::moved) {
    waiting_.back().at = at;
  } else {
    waiting_.push_back({TouchPhase::moved, at});
  }
}

void TouchDispatcher::up(int finger, Vec2 at) {
  std::erase(fingersDown_, finger);
  if (finger != finger_) return;
  finger_ = -1;
  waiting_.push_back({TouchPhase::ended, at});
}

void TouchDispatcher::cancel() {
  fingersDown_.clear();
  if (std::exchange(finger_, -1) != -1) waiting_.push_back({TouchPhase::cancelled, at_});
}

void TouchDispatcher::lose() {
  for (Candidate& candidate : listed_) {
    // The hold is cleared before the handler runs, so a handler that calls lose again is not told
    // twice.
    if (std::exchange(candidate.holds, false)) send(candidate, TouchPhase::lost, false);
  }
}

void TouchDispatcher::step(Node& root) {
  // The queue is emptied first: what a handler causes to arrive waits for the next step.
  for (const Event& event : std::exchange(waiting_, {})) {
    at_ = event.at;
    if (event.phase == TouchPhase::began) {
      start_ = event.at;
      dragged_ = false;
      begin(root);
    } else {
      const Vec2 way = at_ - start_;
      // Once dragged, a touch stays so, even when the finger returns to its start.
      dragged_ = dragged_ || std::abs(way.x) > tapSlack || std::abs(way.y) > tapSlack;
      goOn(root, event.phase);
    }
  }
}

bool TouchDispatcher::send(Candidate& candidate, TouchPhase phase, bool heldByButton) {
  const auto node = candidate.node.lock();
  if (!node || !node->touch() || !node->touch()->handle) return false;
  const auto handle = node->touch()->handle;  // a handler may replace itself
  bool claimed = false;
  guarded("touch", [&] { claimed = handle({phase, at_, start_, heldByButton, dragged_}); });
  return claimed;
}

void TouchDispatcher::begin(Node& root) {
  if (beforeTouch) beforeTouch(at_);
  // The list must be complete before anyone is asked, since isCovered takes whatever is not in it
  // for new.
  listed_.clear();
  for (const auto& node : receiversAt(root, start_)) {
    listed_.push_back({node, node->touch()->role == TouchRole::shields, false});
  }
  bool heldByButton = false;
  for (Candidate& candidate : listed_) {
    if (candidate.shields) return;  // even when a handler took it away meanwhile
    const auto node = candidate.node.lock();
    // An earlier handler may have removed, hidden or covered this node since it was listed.
    if (!node || !node->isOnScene() || !canHear(*node) || isCovered(root, *node)) continue;
    const bool claimed = send(candidate, TouchPhase::began, heldByButton);
    // The receiver is read again because the handler may have taken it away. Only the role that
    // takes can hold; other roles just hear the beginning.
    if (!claimed || !node->touch() || node->touch()->role != TouchRole::takes) continue;
    candidate.holds = true;
    heldByButton = heldByButton || node->touch()->isButton;
    if (node->touch()->swallows) return;
  }
}

void TouchDispatcher::goOn(Node& root, TouchPhase phase) {
  const bool over = phase == TouchPhase::ended || phase == TouchPhase::cancelled;
  bool heldByButton = false;
  for (Candidate& candidate : listed_) {
    // A holder that got covered hears that it lost the touch, not that the touch ended.
    if (over) dropIfCovered(root, candidate);
    if (!candidate.holds) continue;
    const auto node = candidate.node.lock();
    if (!node || !node->isOnScene()) continue;
    // Read before sending, as the handler may change its receiver. Holders further back then learn
    // that a button in front holds the touch too.
    const bool isButton = node->touch() && node->touch()->isButton;
    candidate.holds = !over;
    send(candidate, phase, heldByButton);
    heldByButton = heldByButton || isButton;
  }
  if (over) listed_.clear();
}

void TouchDispatcher::checkCovers(Node& root) {
  for (Candidate& candidate : listed_) dropIfCovered(root, candidate);
}

bool TouchDispatcher::isCovered(Node& root, const Node& node) const {
  const auto wasListed = [this](const Node& other) {
    return std::any_of(listed_.begin(), listed_.end(),
                       [&](const auto& c) { return c.node.lock().get() == &other; });
  };
  // Looks at the place where the finger came down, not where it is now, so dragging over other
  // nodes covers nothing.
  const Receivers now = receiversAt(root, start_);
  return std::any_of(now.begin(), now.end(), [&](const auto& other) {
    const TouchReceiver& touch = *other->touch();
    // What the node carries may take touches of its own, but a shield covers its parent too.
    const bool covers = touch.role == TouchRole::shields ||
                        (touch.role == TouchRole::takes && touch.swallows && !other->isBelow(node));
    return covers && !wasListed(*other) && liesInFront(*other, node);
  });
}

void TouchDispatcher::dropIfCovered(Node& root, Candidate& candidate) {
  if (!candidate.holds) return;
  const auto holder = candidate.node.lock();
  // A holder that left the scene loses its hold without a message; one that is hidden, disabled or
  // covered is told.
  candidate.holds = holder && holder->isOnScene();
  if (!candidate.holds || (canHear(*holder) && !isCovered(root, *holder))) return;
  candidate.holds = false;
  send(candidate, TouchPhase::lost, false);
}

}  // namespace engine
