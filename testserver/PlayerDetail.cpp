#include "testserver/PlayerDetail.h"

#include <algorithm>

#include "testserver/TestServer.h"

namespace testserver {

client::PlayerDetailRecord detailOf(const Player& player) {
  client::PlayerDetailRecord detail{.totalPower = player.power(),
                                    .userId = player.user.playerId,
                                    .userName = player.user.username,
                                    .vipLevel = player.user.vipLevel,
                                    .level = player.user.level};
  for (const client::HeroRecord& hero : player.heroes)
    if (hero.isFighting()) detail.heroList.push_back(hero);
  for (const client::EquipmentRecord& piece : player.equipment)
    if (piece.userHeroId) detail.equipmentList.push_back(piece);
  return detail;
}

const client::HeroRecord* leaderOf(const Player& player) {
  const auto strongest = std::ranges::max_element(
      player.heroes, {},
      [](const client::HeroRecord& hero) { return hero.isFighting() ? hero.sword() : -1; });
  const bool fights = strongest != player.heroes.end() && strongest->isFighting();
  return fights ? &*strongest : nullptr;
}

int faceOf(const Player& player) {
  const client::HeroRecord* leader = leaderOf(player);
  return leader ? leader->row().cardId : player.user.imgId;
}

std::int64_t worthInFights(const std::string& id, const Player& player) {
  return TestServer::isNeighbour(id) ? player.power() * 5 / 4 : player.power();
}

}  // namespace testserver
