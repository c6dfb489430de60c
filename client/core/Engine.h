#pragma once

#include "engine/Engine.h"

// The game's code speaks of engine things by their bare names.
namespace client {
using namespace engine;  // NOLINT(google-build-using-namespace): the one place
}
