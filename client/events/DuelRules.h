#pragma once

#include <algorithm>
#include <array>
#include <cstdint>
#include <string_view>
#include <vector>

#include "client/tables/StaticData.h"

// What client and server both know of the duel arena.
namespace client {

namespace DuelCode {
inline constexpr int nobodyLeft = 2001;  // "Arena.enter": the player has beaten everybody
}

inline constexpr int soulPowerOfVictory = 150;
inline constexpr int otherOpponentPrice = 5;  // in ingots
// Of one more duel, after so many that were bought today.
constexpr std::int64_t duelPrice(int bought) { return 18LL << std::clamp(bought, 0, 4); }

// What victories lead to, each once a day.
struct DuelGoal {
  int wins = 0;
  GiftBagId gift;
  std::string_view name;
  std::string_view reached;  // "you have completed ..."
};
inline constexpr std::array duelGoals{
    DuelGoal{3, GiftBagId(6040), "三连胜礼包", "3连胜"},
    DuelGoal{5, GiftBagId(6041), "五连胜礼包", "5连胜"},
    DuelGoal{8, GiftBagId(6042), "八次胜利礼包", "累积8次胜"},
};

inline std::vector<ItemRef> giftOf(const DuelGoal& goal) {
  return StaticDataManager::getGiftbagItems(goal.gift);
}

}  // namespace client
