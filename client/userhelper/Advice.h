#pragma once

#include <functional>
#include <string>
#include <vector>

#include "client/events/Event.h"

namespace client {

// A sentence of the assistant, and the feature that it speaks of.
struct Advice {
  const char* words;
  int level = 0;  // from which the feature is open
  // Worked out when the player goes there. None: he cannot, and has been told why.
  std::function<Notice()> leads;
};

// What players want, topic by topic. The pictures of both are called by its key.
struct Wish {
  const char* key;
  std::vector<std::vector<Advice>> topics;
};
const std::vector<Wish>& wishes();

}  // namespace client
