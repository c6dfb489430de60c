#pragma once

#include <algorithm>
#include <type_traits>
#include <vector>

namespace testserver {

// The entry with that key, which is added when there is none yet: what has not been counted stands
// at its beginning. A new one moves the others, so nobody may hold two.
template <class Entry, class Key>
Entry& entryOf(std::vector<Entry>& all, Key Entry::*key, const std::type_identity_t<Key>& value) {
  const auto known = std::ranges::find(all, value, key);
  if (known != all.end()) return *known;
  Entry& added = all.emplace_back();
  added.*key = value;
  return added;
}

}  // namespace testserver
