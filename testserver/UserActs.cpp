#include <algorithm>

#include "client/tables/StaticData.h"
#include "engine/base/Text.h"
#include "testserver/TestServer.h"

namespace testserver {
namespace {

constexpr int powerPerPurchase = 120;
constexpr std::int64_t powerInterval = 360'000;

int powerPrice(const Player& player) { return 20 * (player.powerBought + 1); }

client::HeroRecord firstHero() {
  client::HeroRecord hero;
  hero.userHeroId = client::WireId(1000001);
  hero.systemHeroId = client::HeroRowId(1020);
  hero.life = 420;
  hero.physicalAttack = 90;
  hero.physicalDefense = 40;
  hero.pos = 2;
  return hero;
}

}  // namespace

Json TestServer::userInfo(const Player& player) const { return client::writeRecord(player.user); }

Json TestServer::snapshot(const Player& player) const {
  std::string keys;
  for (const std::string& key : player.guideKeys) keys += (keys.empty() ? "" : ",") + key;
  return {{"uinfo", userInfo(player)},
          {"hls", client::Fields::written(player.heroes)},
          {"eqs", client::Fields::written(player.equipment)},
          {"tls", client::Fields::written(player.tools)},
          {"sts", Json::array()},
          {"st", clock_.wallMs()},
          {"pkif", player.ladder},
          {"tis", Json::array()},
          {"rgs", keys},
          {"fid", player.stage.value},
          {"adf", 0},
          {"efid", player.eliteStage.value},
          {"eadf", 0},
          {"bpt", player.powerBought + 1},
          {"nbpc", powerPrice(player)},
          {"scfg", {{"ack", wantsAcks_ ? 1 : 0}, {"hbmx", 800}}}};
}

void UserActs(TestServer& server) {
  server.serve("User.login", [&server](Client& client, Player&, const Json& dt) -> Reply {
    const Player* player = server.logIn(client, dt);
    if (!player) return {.error = -1000};
    if (!player->created) return {.rc = 2001};
    return {.then = [&server, &client, player] {
      server.push(client, "User.pushUserData", server.snapshot(*player));
      server.push(client, "User.pushNotifications", {{"nfs", player->badges}});
    }};
  });
  server.serve("User.reLogin", [&server](Client& client, Player&, const Json& dt) -> Reply {
    const Player* player = server.logIn(client, dt);
    if (!player) return {.error = -1000};
    if (!player->created) return {.rc = 2001};
    return {.dt = server.snapshot(*player)};
  });
  server.serve("User.create", [&server](Client& client, Player& player, const Json& dt) -> Reply {
    const std::string name = engine::json::text(dt, "rn");
    if (player.created) return {.rc = 2006};
    if (name.empty()) return {.rc = 2003};
    if (engine::text::length(name) > 6) return {.rc = 2001};
    if (std::ranges::any_of(name, [](unsigned char c) { return c < '0'; })) return {.rc = 2005};
    if (server.isNameTaken(name)) return {.rc = 2004};
    player.created = true;
    client::UserInfoRecord& user = player.user;
    user.username = name;
    user.imgId = engine::json::whole(dt, "sh") == 2 ? 999902 : 999901;
    user.level = 1;
    user.gold = 100;
    user.copper = 3000;
    user.power = 100;
    user.power_add_time = server.clock().wallMs() + powerInterval;
    user.power_add_interval = powerInterval;
    user.heroBagLimit = user.equipBagLimit = 50;
    user.playerId = client::WireId(100000 + server.playerCount());
    player.heroes = {firstHero()};
    TestServer::leadThrough(player, client::SceneType::normal, 0);
    TestServer::leadThrough(player, client::SceneType::elite, 0);
    return {.then = [&server, &client, &player] {
      server.push(client, "User.pushUserData", server.snapshot(player));
    }};
  });
  server.serve("User.resumePower", [&server](Client&, Player& player, const Json&) -> Reply {
    const int price = powerPrice(player);
    if (player.user.gold < price) return {.rc = 2001};
    const auto& rights = client::StaticDataManager::getVipByLevel(player.user.vipLevel);
    if (player.powerBought >= rights.buyPowerLimit) return {.rc = 2002};
    player.user.gold -= price;
    player.user.power += powerPerPurchase;
    ++player.powerBought;
    return {.dt = {{"uinfo", server.userInfo(player)}, {"nbpc", powerPrice(player)}}};
  });
  server.serve("User.recordGuideStep", [](Client&, Player& player, const Json& dt) -> Reply {
    player.guideKeys.push_back(engine::json::text(dt, "gs"));
    return {};
  });
  server.serve("System.ack", [](Client&, Player&, const Json&) -> Reply { return {}; });
}

}  // namespace testserver
