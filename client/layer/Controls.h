#pragma once

#include <string>
#include <string_view>

#include "client/layer/View.h"

// How the tutorial and the tests find what a player could tap.
namespace client {

// A thing of the view by its name: one of the layout ("back_btn"), of a list's cells ("cell 3", and
// "cell 3/go_btn" for what lies on one), or one that code has given (`setName`). Null when it is
// not there, or the view is closed.
std::shared_ptr<Node> controlOf(const View& view, std::string_view path);

// Where a finger meets it, and how much room it takes, on the screen.
Vec2 middleOf(const Node& control);
Rect frameOf(const Node& control);

// What becomes of a finger at that place that means the control.
enum class Reach {
  reaches,
  hidden,
  switchedOff,
  besideScreen,
  covered,
  deaf,  // nothing there takes touches
};
// What belongs to `above` does not count: the tutorial lies over everything.
Reach reachOf(const Node& control, Vec2 at, const Node* above = nullptr);

}  // namespace client
