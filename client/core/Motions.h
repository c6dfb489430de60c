#pragma once

#include <functional>
#include <string_view>

#include "client/core/Engine.h"
#include "engine/actions/Action.h"

// How screens come and go.
namespace client {

class UIPanel;

// A dialog that grows out of the middle of the screen.
void popIn(Node& panel, std::function<void()> done = nullptr);
// The cells of a panel's list come in from the right, one after the other, and end in their places.
void listEntrance(UIPanel& panel, std::string_view kind);

// Two dialogs side by side: out past the place and back to it, and home again.
Action sideSlide(double delaySeconds, Vec2 past, Vec2 to);
Action sideReturn(Vec2 by);

}  // namespace client
