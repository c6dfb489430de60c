#pragma once

#include <string>
#include <string_view>

#include "client/core/Engine.h"

// The three kinds of text that layouts know, outlined, drawn and plain, are written and coloured
// alike. Throws for a node that is no text.
namespace client {

void setText(Node& label, std::string_view text);
void setTextColor(Node& label, Color color);
const std::string& textOf(const Node& label);

}  // namespace client
