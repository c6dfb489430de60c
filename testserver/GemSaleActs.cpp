#include <charconv>

#include "client/events/BagRequests.h"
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

void GemSaleActs(TestServer& on) { on.act("Stone.sellStone", sell); }

}  // namespace testserver
