#include <algorithm>
#include <array>

#include "client/tables/StaticData.h"
#include "testserver/CampaignRoad.h"
#include "testserver/Growth.h"
#include "testserver/TestServer.h"

// The player who has come some way: whoever builds or tests a screen finds something of every kind
// with him. All of it comes from the tables, so it stays right when the world changes.
namespace testserver {
namespace {

using client::EquipmentRecord;
using client::EquipSlot;
using client::HeroRecord;
using client::ItemType;
using client::WireId;

constexpr int level = 60;
// Whose ids others may rely on: his heroes begin with 500, his pieces with 700.
constexpr int firstHero = 500, firstPiece = 700;
constexpr int places = 6;  // in the formation

client::StaticTables& tables() { return client::StaticDataManager::tables(); }

void fillPurse(client::UserInfoRecord& user, std::int64_t now) {
  user.username = "云中客";
  user.imgId = 999901;
  user.level = level;
  user.exp = (client::StaticDataManager::getExpByUserLevel(level) +
              client::StaticDataManager::getExpByUserLevel(level + 1)) /
             2;
  user.gold = 12860;
  user.copper = 356000;
  user.soul = 4200;
  user.exploit = 900;
  user.mingwen = 2400;
  user.honour = 1800;
  user.longlin = 760;
  user.mind = 320;
  user.order = 15;
  user.prestige = 1260;
  user.power = 88;
  user.power_add_interval = 360'000;
  user.power_add_time = now + user.power_add_interval;
  user.vipLevel = 7;
  user.heroBagLimit = user.equipBagLimit = 120;
  user.playerId = WireId(873);
}

// On the way to his next quality and to his next star.
void halfRaise(HeroRecord& hero) {
  const auto& row = hero.row();
  const int lit = hero.level % places;
  for (int place = 1; place <= lit; ++place)
    hero.litNodes +=
        (place > 1 ? "," : "") + std::to_string((row.color + 1) * 100 + row.career * 10 + place);
  hero.stageExp = hero.stageRow().needExp / 3;
}

HeroRecord heroOf(client::HeroRowId row, int heroLevel) {
  HeroRecord hero = rules::newHero(row);
  hero.level = heroLevel;
  hero.exp = client::StaticDataManager::getExpByHeroLevel(heroLevel);
  halfRaise(hero);
  return hero;
}

// What a hero must have reached to be of that quality.
int leastLevel(const client::StaticHeroRecord& row) {
  const client::HeroRowId before(row.systemHeroId.value - 1);
  const auto* upgrade = client::StaticDataManager::getHeroUpgradesById(before);
  return row.color > 0 && upgrade ? upgrade->needLevel : 1;
}

// Six who fight, three who could, on the bench two of each quality, and copies to be swallowed.
void gatherHeroes(Player& player) {
  constexpr std::array team{1010, 1020, 1030, 1040, 1050, 1060, 1070, 1080, 1090};
  constexpr int qualities = 10;
  int id = firstHero;
  const auto give = [&](HeroRecord hero) -> HeroRecord& {
    hero.userHeroId = WireId(id++);
    return player.give(std::move(hero));
  };
  for (int i = 0; i < static_cast<int>(team.size()); ++i) {
    const int quality = std::max(1, 8 - i);
    HeroRecord& hero = give(
        heroOf(client::HeroRowId(team[static_cast<std::size_t>(i)] + quality), level - 4 - 3 * i));
    hero.pos = i < places ? i + 1 : 0;
  }
  const auto& rows = tables().heroes.rows();
  for (std::size_t i = 0; i < 2 * qualities; ++i) {
    // One character after the other, each in the next quality.
    const std::size_t character = (i * 2 + team.size()) * qualities % rows.size();
    const auto& row = rows[character + i % qualities];
    give(heroOf(row.systemHeroId, leastLevel(row) + static_cast<int>(i) / 4)).locked = i == 3;
  }
  for (const int copied : {0, 0, 1}) give(heroOf(client::HeroRowId(team[copied]), 1));
}

// In every socket the best gem that the piece's quality allows, each of another kind.
void setGems(EquipmentRecord& piece) {
  const int quality = piece.row().equipColor;
  for (int socket = 1; socket <= piece.stoneHoleNum; ++socket) {
    const client::StaticStoneRecord* best = nullptr;
    for (const auto& gem : tables().stones.rows())
      if (gem.stoneType == socket && gem.colorLimit <= quality &&
          (!best || gem.level > best->level))
        best = &gem;
    if (best) piece.stoneList.push_back({best->stoneId, socket});
  }
}

EquipmentRecord pieceOf(const client::StaticEquipmentRecord& row, int pieceLevel) {
  EquipmentRecord piece = rules::newPiece(row.equipId);
  piece.equipLevel = pieceLevel;
  return rules::fillValues(piece);
}

bool suits(const client::StaticEquipmentRecord& row, const HeroRecord& hero) {
  return row.career == client::anyCareer || row.career == hero.row().career;
}

// His own if there is one, otherwise the best for his career.
const client::StaticEquipmentRecord* bestFor(const HeroRecord& hero, EquipSlot slot, int quality) {
  const client::StaticEquipmentRecord* best = nullptr;
  const auto worth = [&](const client::StaticEquipmentRecord& row) {
    return row.equipStar + (row.relationHero == hero.row().heroId ? 10 : 0);
  };
  for (const auto& row : tables().equipment.rows())
    if (row.equType == slot && row.equipColor == quality && suits(row, hero) &&
        (!best || worth(row) > worth(*best)))
      best = &row;
  return best;
}

// Who fights wears one of each kind, the later ones less. One piece of every family lies in the
// bag.
void gatherPieces(Player& player) {
  int id = firstPiece;
  const auto give = [&](EquipmentRecord piece) {
    piece.userEquipID = WireId(id++);
    player.give(std::move(piece));
  };
  for (const HeroRecord& hero : player.heroes) {
    if (!hero.isFighting()) continue;
    for (const EquipSlot slot : {EquipSlot::weapon, EquipSlot::armour, EquipSlot::mount}) {
      if (hero.pos == places && slot == EquipSlot::mount) continue;  // something is left to do
      const auto* row = bestFor(hero, slot, 8 - hero.pos);
      if (!row) continue;
      EquipmentRecord piece = pieceOf(*row, 2 * hero.level - 10 * hero.pos);
      piece.userHeroId = hero.userHeroId;
      if (hero.pos < 5) setGems(piece);
      if (row->equipStar >= 3) piece.refineProperty.push_back({1, 30});
      if (row->equipStar >= 4) piece.refineProperty.push_back({3, 90});
      give(rules::fillValues(piece));
    }
  }
  int count = 0;
  for (const auto& row : tables().equipment.rows())
    if (row.equipColor == (row.equipId.value / 10) % 10) give(pieceOf(row, 3 * (count++ % 12)));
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

}  // namespace

Player& TestServer::letIn(const std::string& id) {
  Player& player = this->player(id);
  player = {.created = true};
  beginDay(player);
  fillPurse(player.user, now());
  gatherHeroes(player);
  gatherPieces(player);
  for (HeroRecord& hero : player.heroes) rules::fillValues(player, hero);
  fillBag(player);
  player.ladder = {{"pkt", 5}, {"rk", 128}, {"fr", 97}, {"sc", 640}};
  player.badges = {"201", "403"};
  CampaignRoad& road = campaignOf(player);
  road.winChapters(client::SceneType::normal, 8);
  road.winChapters(client::SceneType::elite, 5);
  road.beginDay();
  return player;
}

}  // namespace testserver
