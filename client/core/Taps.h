#pragma once

#include <functional>

#include "client/core/Engine.h"
#include "engine/input/Touch.h"

namespace client {

// What a tap on the node does. A list beneath it scrolls all the same. (A template, because icons
// have a `setTouch` of their own.)
template <class Kind>
void onTap(Kind& node, std::function<void()> tapped) {
  node.setTouch({.swallows = false, .handle = [tapped = std::move(tapped)](const Touch& touch) {
                   if (!touch.isTap()) return true;
                   const auto go = tapped;  // it may take the node away, and with it this
                   go();
                   return true;
                 }});
}

}  // namespace client
