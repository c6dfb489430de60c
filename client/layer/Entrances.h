#pragma once

#include <functional>
#include <optional>
#include <string>

#include "client/core/Engine.h"

// How screens come and go.
namespace client {

class UIPanel;

// A dialog that grows out of the middle of the screen, in the motion of that name.
struct DialogAction {
  std::string actionName = "UI_PopBig_Action";
  std::optional<double> delay = {};
};
void dialogAction(Node& layer, std::function<void()> endCallBack, const DialogAction& how = {});
inline void bigDialogAction(Node& layer, std::function<void()> endCallBack = nullptr) {
  dialogAction(layer, std::move(endCallBack));
}
inline void smallDialogAction(Node& layer, std::function<void()> endCallBack = nullptr) {
  dialogAction(layer, std::move(endCallBack), {.actionName = "UI_PopSmall_Action"});
}
// The cells of a panel's list come in from the right, line after line, and end in their places.
void listEntrance(UIPanel& panel);

// They drop in from above, one after the other. Nobody taps before the last one hangs there. So
// many of the first lie outside the window already.
void listDropIn(UIPanel& panel, int outside = 0);

// Dialogs side by side: out past the place and back to it, and home again.
void slideAside(Node& panel, double delaySeconds, Vec2 past, Vec2 to);
void slideHome(Node& panel, Vec2 by, std::function<void()> done = nullptr);

}  // namespace client
