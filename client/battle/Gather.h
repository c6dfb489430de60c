#pragma once

#include <initializer_list>
#include <memory>

#include "client/components/UIPanel.h"

namespace client {

// Puts elements of a layout onto a layer of their own, so that they move as one.
inline std::shared_ptr<Layer> gather(UIPanel& panel, std::initializer_list<const char*> names) {
  const auto layer = panel.add<Layer>();
  for (const char* name : names) panel.node(name).moveTo(*layer);
  return layer;
}

}  // namespace client
