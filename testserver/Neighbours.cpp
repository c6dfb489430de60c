#include <set>

#include "client/tables/StaticData.h"
#include "testserver/CampaignRoad.h"
#include "testserver/Makers.h"
#include "testserver/TestServer.h"

namespace testserver {
namespace {

constexpr int count = 120;
constexpr int firstPlayerId = 900'001;

Player neighbour(int number, engine::Random& random) {
  Player player{.created = true};
  client::UserInfoRecord& user = player.user;
  user.imgId = number % 2 ? 999901 : 999902;
  user.level = 60 - number * 55 / count;
  user.exp = client::StaticDataManager::getExpByUserLevel(user.level);
  user.vipLevel = number % 4 == 0 ? random.whole(1, 9) : 0;
  user.heroBagLimit = user.equipBagLimit = 50;
  user.playerId = client::WireId(firstPlayerId + number);
  makers::gatherTeam(player, 3 * number);
  auto& road = player.part<CampaignRoad>();
  road.winChapters(client::SceneType::normal, static_cast<std::size_t>(user.level / 7));
  road.winChapters(client::SceneType::elite, static_cast<std::size_t>(user.level / 12));
  return player;
}

}  // namespace

const std::vector<std::string>& TestServer::neighbours() {
  if (!neighbours_.empty()) return neighbours_;
  engine::Random same(7);  // the same people at every start: they are not kept
  std::set<std::string> names;
  for (int i = 0; i < count; ++i) {
    const std::string id = "neighbour" + std::to_string(i);
    std::string name;
    while (!names.insert(name = client::DataManager::getRandomName(same)).second) continue;
    players_[id] = neighbour(i, same);
    players_[id].user.username = name;
    neighbours_.push_back(id);
  }
  return neighbours_;
}

Player* TestServer::find(const client::WireId& playerId) {
  return findBy([&](const Player& one) { return one.user.playerId == playerId; });
}
Player* TestServer::findByName(const std::string& name) {
  return findBy([&](const Player& one) { return one.user.username == name; });
}
Player* TestServer::findBy(const std::function<bool(const Player&)>& is) {
  neighbours();
  for (const auto& [id, player] : players_)
    if (player.created && is(player)) return &this->player(id);
  return nullptr;
}

}  // namespace testserver
