#include "client/resourcepass/DungeonWords.h"

#include <fmt/format.h>

namespace client {

std::string dungeonTitle(int dungeon) {
  return fmt::format("UIResourcePass/title_{}.png", dungeon);
}
const char* dungeonReward(int dungeon) {
  return dungeon == 1 ? "铜币" : dungeon == 2 ? "武魂" : "金丹";
}
std::string dungeonStageTitle(int stage) {
  return fmt::format("UIResourcePass/pass_word_{}.png", stage);
}

}  // namespace client
