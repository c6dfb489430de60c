#include <charconv>

#include "client/events/BagRequests.h"
#include "client/events/StonefusionRequests.h"
#include "client/tables/StaticData.h"
#include "testserver/TestServer.h"

namespace testserver {
namespace {

using client::ItemType;

// "11003:2"
client::ItemRef readGem(const std::string& text) {
  const std::size_t colon = text.find(':');
  Player::must(colon != std::string::npos, Code::tooFew);
  const auto number = [](std::string_view digits) {
    int value = -1;
    const auto [end, error] = std::from_chars(digits.begin(), digits.end(), value);
    Player::must(error == std::errc() && end == digits.end() && value >= 0, Code::tooFew);
    return value;
  };
  return {ItemType::gem, number(std::string_view(text).substr(0, colon)),
          number(std::string_view(text).substr(colon + 1))};
}

client::GemsSold sell(Player& player, const client::SellGems& ask) {
  client::GemsSold sold;
  for (const std::string& text : ask.gems) {
    const client::ItemRef gem = readGem(text);
    const auto* row = client::StaticDataManager::getStoneById(client::GemId(gem.id));
    player.must(row, Code::tooFew);
    player.pay({.things = {gem}});
    sold.pills += row->sellPrice * gem.count;
  }
  player.give({{ItemType::pills, 0, sold.pills}});
  return sold;
}

}  // namespace

void StoneActs(TestServer& on) {
  on.act("Stone.sellStone", sell);
  on.act("Stone.upgradeStone",
         [&on](Player& player, const client::FuseGems& ask) -> client::GemsFused {
           constexpr int needed = 4, certain = 10000;
           const auto* row = client::StaticDataManager::getStoneById(ask.gem);
           player.must(row && row->upgradeId, Code::gone);
           player.must(player.count(ItemType::gem, ask.gem.value) >= needed, Code::tooFew);
           const client::ItemRef charms{ItemType::material, client::KnownItem::protectCharm,
                                        row->protectNum};
           const bool charmed = ask.charmed && player.count(charms.type, charms.id) >= charms.count;
           if (charmed) player.pay({.things = {charms}});
           if (on.random().whole(1, certain) <= row->succeedMax) {
             player.pay({.things = {{ItemType::gem, ask.gem.value, needed}}});
             player.give({{ItemType::gem, row->upgradeId.value, 1}});
             return {1, row->upgradeId};
           }
           if (!charmed) player.pay({.things = {{ItemType::gem, ask.gem.value, 1}}});
           return {0, {}};
         });
}

}  // namespace testserver
