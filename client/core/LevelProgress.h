#pragma once

#include <cstdint>

namespace client {

// How far so much experience leads from the player's level to the next, in per cent. At the highest
// level it is always 100.
double levelProgress(std::int64_t exp, int level);

}  // namespace client
