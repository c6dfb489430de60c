#include <algorithm>
#include <array>

#include "client/tables/StaticData.h"
#include "testserver/CampaignRoad.h"
#include "testserver/Festivals.h"
#include "testserver/Makers.h"
#include "testserver/TestServer.h"
#include "testserver/TournamentPast.h"

// The player who has come some way: whoever builds or tests a screen finds something of every kind
// with him, and room for more.
namespace testserver {
namespace {

using client::HeroRecord;
using client::ItemType;
using client::WireId;

constexpr int level = 60;  // where every door is open
// Others rely on these: his heroes are numbered from 500, his pieces from 700.
constexpr int firstHero = 500, firstPiece = 700;

client::StaticTables& tables() { return client::StaticDataManager::tables(); }

void fillPurse(client::UserInfoRecord& user, std::int64_t now) {
  const auto start = client::StaticDataManager::getExpByUserLevel;
  user.username = "云中客";
  user.imgId = 999901;
  user.level = level;
  user.exp = (start(level) + start(level + 1)) / 2;
  user.gold = 12860;
  user.copper = 356000;
  user.soul = 4200;
  user.exploit = 900;
  user.goldenPills = 2400;
  user.honour = 1800;
  user.darkJade = 760;
  user.mind = 320;
  user.order = 15;
  user.prestige = 1260;
  user.power = 88;
  user.staminaInterval = 360'000;
  user.nextStaminaTime = now + user.staminaInterval;
  user.vipLevel = 7;
  user.payAmount = 3600;
  user.heroBagLimit = user.equipBagLimit = 120;
  user.playerId = WireId(873);
}

// Six who fight, three who could, on the bench two of each quality, and copies to be swallowed.
void gatherHeroes(Player& player) {
  constexpr std::array team{1010, 1020, 1030, 1040, 1050, 1060, 1070, 1080, 1090};
  constexpr int places = 6;
  constexpr std::size_t qualities = 10;
  int id = firstHero;
  const auto give = [&](HeroRecord hero) -> HeroRecord& {
    hero.userHeroId = WireId(id++);
    return player.give(std::move(hero));
  };
  for (int i = 0; i < static_cast<int>(team.size()); ++i) {
    const client::HeroRowId row(team[static_cast<std::size_t>(i)] + std::max(1, 8 - i));
    give(makers::hero(row, level - 4 - 3 * i)).pos = i < places ? i + 1 : 0;
  }
  const auto& rows = tables().heroes.rows();
  for (std::size_t i = 0; i < 2 * qualities; ++i) {
    // One character after the other, each in the next quality.
    const auto& row = rows[(i * 2 + team.size()) * qualities % rows.size() + i % qualities];
    const int reached = makers::leastLevel(row) + static_cast<int>(i) / 4;
    give(makers::hero(row.systemHeroId, reached)).locked = i == 3;
  }
  for (const std::size_t copied : {0, 0, 1}) give(makers::hero(client::HeroRowId(team[copied]), 1));
}

// Who fights is dressed, but for one place; a piece of every family lies in the bag.
void gatherPieces(Player& player) {
  for (HeroRecord& hero : player.heroes)
    if (hero.isFighting()) makers::dress(player, hero);
  player.equipment.back().userHeroId = {};
  int count = 0;
  for (const auto& row : tables().equipment.rows())
    if (row.equipColor == row.equipId.value / 10 % 10)
      player.give(makers::piece(row.equipId, 3 * (count++ % 12)));
  int id = firstPiece;
  auto& refined = player.part<rules::Refinings>().pieces;
  for (client::EquipmentRecord& piece : player.equipment) {
    const auto found = std::ranges::find(refined, piece.userEquipID, &rules::PieceRefining::piece);
    piece.userEquipID = WireId(id++);
    if (found != refined.end()) found->piece = piece.userEquipID;
  }
  for (HeroRecord& hero : player.heroes) rules::fillValues(player, hero);
}

// The first two who fight have begun with their meridians.
void openMeridians(Player& player) {
  auto& nodes = player.part<rules::Meridians>().nodes;
  for (const int hero : {firstHero, firstHero + 1})
    for (const int type : {1, 3})
      for (int n = 1; n <= 3; ++n) {
        const auto* node = client::DataManager::getMeridianInfoByTypeNodeIdHeroCareer(
            type, n, player.held(hero).row().career);
        if (node) nodes.push_back({hero, type, node->nodeId, 0, 0, 4 - n});
      }
}

// Every kind of item and gem; of some fragments enough for a whole, of others nearly.
void fillBag(Player& player) {
  std::vector<client::ItemRef> things;
  for (const auto& tool : tables().tools.rows())
    if (tool.type >= ItemType::material)
      things.push_back({tool.type, tool.toolId.value, 3 + 40 / (1 + tool.color)});
  int count = 0;
  for (const auto& fragment : tables().fragments.rows()) {
    if (fragment.isUniversal()) {
      things.push_back({ItemType::fragment, fragment.fragmentId, 12});
    } else if (++count % 3 == 0) {
      const int more = count % 2 == 0 ? 2 : -2;
      things.push_back({ItemType::fragment, fragment.fragmentId, fragment.mergeNeedNum + more});
    }
  }
  for (const auto& gem : tables().stones.rows())
    things.push_back({ItemType::gem, gem.stoneId.value, 14 / gem.level});
  player.give(things);
}

void rememberTournaments(Player& player) {
  auto& past = player.part<TournamentPast>();
  past.best = 4;
  past.add({false, "12-21 12:40", "第三轮", "欧阳清"});
  past.add({true, "12-22 12:30", "第一轮", "东郭鱼柳"});
  past.add({false, "12-22 12:35", "第二轮", "沈舟"});
}

}  // namespace

Player& TestServer::letIn(const std::string& id) {
  Player& player = this->player(id);
  player = {.created = true};
  beginDay(player);
  fillPurse(player.user, now());
  gatherHeroes(player);
  openMeridians(player);
  gatherPieces(player);
  fillBag(player);
  rememberTournaments(player);
  player.badges = {"201"};
  // The guide has taught him all, and her voice has been heard.
  for (const auto& [first, last] : {std::pair{1, 37}, {101, 114}})
    for (int key = first; key <= last; ++key) player.guideKeys.push_back(std::to_string(key));
  for (const int ingots : {250, 980}) recharged(player, ingots);
  spent(player, Spending::recruiting, 540);
  CampaignRoad& road = campaignOf(player);
  road.winChapters(client::SceneType::normal, 8);
  road.winChapters(client::SceneType::elite, 5);
  road.beginDay();
  return player;
}

}  // namespace testserver
