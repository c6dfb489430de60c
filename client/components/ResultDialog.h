#pragma once

#include <functional>
#include <initializer_list>
#include <memory>

#include "client/components/UIPanel.h"

// What screens share that begin with a scene to look at, above all the ends of fights.
namespace client {

// Puts elements of a layout onto a layer of their own, so that they move as one.
std::shared_ptr<Layer> gather(UIPanel& panel, std::initializer_list<const char*> names);

// No touch reaches the dialog for so long. What invites to touch ("return") shows only afterwards.
void coverFor(UIPanel& panel, double seconds);

// The player leaves by touching the screen anywhere but on buttons, on the things in the panel's
// list, which tell about themselves, and within `except`.
void leaveByTouch(UIPanel& panel, std::function<void()> leave, const Rect& except = {});

}  // namespace client
