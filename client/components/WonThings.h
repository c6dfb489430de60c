#pragma once

#include <algorithm>
#include <optional>
#include <vector>

#include "client/store/Items.h"

// Things that the player has won, as icons in a row.
namespace client {

class UIPanel;

struct WonThing {
  ItemView view;
  WireId hero;  // a hero who is held already
};

std::optional<WonThing> wonThing(const HeroRecord& hero);
std::optional<WonThing> wonThing(const EquipmentRecord& piece);
std::optional<WonThing> wonThing(const ItemRef& item);
std::optional<WonThing> wonThing(const GemCount& gem);

// What the tables know of these lists, one after the other.
template <class... Lists>
std::vector<WonThing> wonThings(const Lists&... lists) {
  std::vector<WonThing> things;
  const auto take = [&](const auto& list) {
    for (const auto& one : list)
      if (auto thing = wonThing(one)) things.push_back(std::move(*thing));
  };
  (take(lists), ...);
  return things;
}

// Opens what there is to know about it.
void openThing(const WonThing& thing);
// The same where rewards of all kinds are shown: currencies tell nothing there.
void openReward(const WonThing& thing);

// Into the panel's list: up to four stand in its middle, more of them scroll.
enum class ThingNames { hidden, shown };
void showThings(UIPanel& panel, std::vector<WonThing> things, ThingNames names);

}  // namespace client
