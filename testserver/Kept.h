#pragma once

#include <string>

#include "engine/base/Files.h"
#include "engine/base/Json.h"

namespace testserver {

// The record that an earlier run has kept under that name; an empty one when there is none. A file
// that cannot be read is put aside: the next act would write over it.
engine::Json readKept(const engine::Files& kept, const std::string& name);

}  // namespace testserver
