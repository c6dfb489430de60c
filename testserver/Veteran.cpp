#include <array>

#include "testserver/TestServer.h"

namespace testserver {

Player& TestServer::letIn(const std::string& id) {
  Player& player = players_[id];
  player = {.created = true};
  client::UserInfoRecord& user = player.user;
  user.username = "云中客";
  user.imgId = 999901;
  user.level = 38;
  user.exp = 180000;
  user.gold = 12860;
  user.copper = 356000;
  user.soul = 4200;
  user.exploit = 900;
  user.power = 88;
  user.power_add_interval = 360'000;
  user.power_add_time = clock_.wallMs() + user.power_add_interval;
  user.vipLevel = 5;
  user.heroBagLimit = user.equipBagLimit = 80;
  user.playerId = client::WireId(873);

  constexpr std::array team{1014, 1024, 1034, 1044, 1054, 1064, 1074, 1084, 1094};
  for (int i = 0; i < static_cast<int>(team.size()); ++i) {
    client::HeroRecord hero;
    hero.userHeroId = client::WireId(500 + i);
    hero.systemHeroId = client::HeroRowId(team[static_cast<std::size_t>(i)]);
    hero.level = 36 - 3 * i;
    hero.life = 5200 - 300 * i;
    hero.physicalAttack = 1100 - 60 * i;
    hero.physicalDefense = 480 - 20 * i;
    const client::StaticHeroRecord& row = hero.row();
    hero.hit = row.hit;
    hero.dodge = row.dodge;
    hero.crit = row.crit;
    hero.parry = row.parry;
    hero.pos = i < 6 ? i + 1 : 0;
    player.heroes.push_back(hero);
  }
  for (int i = 0; i < 6; ++i) {
    client::EquipmentRecord piece;
    piece.userEquipID = client::WireId(700 + i);
    piece.equipId = client::EquipRowId(20013 + 10 * i);
    piece.equType = piece.row().equType;
    piece.equipLevel = 12;
    piece.physicalAttack = piece.basePhysicAttack = 180;
    if (i < 3) piece.userHeroId = client::WireId(500 + i);
    player.equipment.push_back(piece);
  }
  client::EquipmentRecord best;  // with all that can be in a piece
  best.userEquipID = client::WireId(706);
  best.equipId = client::EquipRowId(20087);
  best.equType = best.row().equType;
  best.equipLevel = 30;
  best.physicalAttack = best.basePhysicAttack = 1280;
  best.userHeroId = client::WireId(504);
  best.stoneHoleNum = best.row().stoneHoleNum;
  best.stoneList = {{client::GemId(11003), 1}, {client::GemId(11024), 2}};
  best.stoneProperty = {120, 0, 600, 0, 0, 0, 0, 0, 0};
  best.addVal = {0.05, 0, 0, 0, 0, 0, 0, 0, 0};
  best.refineProperty = {{1, 30}, {1, 22}, {3, 90}};
  player.equipment.push_back(best);
  player.tools = {{client::ItemType::material, 11128, 24}, {client::ItemType::material, 100006, 3}};
  user.prestige = 1260;
  player.ladder = {{"pkt", 5}, {"rk", 128}, {"fr", 97}, {"sc", 640}};
  player.badges = {"201", "403"};
  leadThrough(player, client::SceneType::normal, 6);
  leadThrough(player, client::SceneType::elite, 3);
  return player;
}

}  // namespace testserver
