#include <algorithm>
#include <map>

#include "client/tables/StaticData.h"
#include "testserver/TestServer.h"

namespace testserver {
namespace {

// Codes that everybody may use once.
const std::map<std::string, client::ItemRef> giftCodes{
    {"yantai", {client::ItemType::material, 100006, 5}},
    {"laba", {client::ItemType::material, 11128, 20}},
};

constexpr int rookieGift = 15;  // the other bags are earned elsewhere

// Puts things into the player's bag; the answer tells him of them.
Reply give(Player& player, const std::vector<client::ItemRef>& gift) {
  for (const client::ItemRef& gained : gift) {
    const auto stack = std::ranges::find(player.tools, gained.id, &client::ItemRef::id);
    if (stack == player.tools.end()) {
      player.tools.push_back(gained);
    } else {
      stack->count += gained.count;
    }
  }
  client::Drop drop;
  drop.tools = gift;
  return {.dt = {{"dr", client::writeRecord(drop)}}};
}

// Only once each.
bool use(Player& player, const std::string& code) {
  if (std::ranges::find(player.usedCodes, code) != player.usedCodes.end()) return false;
  player.usedCodes.push_back(code);
  return true;
}

}  // namespace

void RewardActs(TestServer& server) {
  server.serve("Activity.receiveGiftBag", [](Client&, Player& player, const Json& dt) -> Reply {
    const std::string code = engine::json::text(dt, "code");
    const auto gift = giftCodes.find(code);
    if (gift == giftCodes.end()) return {.rc = 2001};
    if (!use(player, code)) return {.rc = 2002};
    return give(player, {gift->second});
  });
  server.serve(
      "Activity.receiveRookieGuideGiftBag", [](Client&, Player& player, const Json& dt) -> Reply {
        if (engine::json::small(dt, "gbid") != rookieGift) return {.rc = 2001};
        if (!use(player, "rookie")) return {.rc = 2002};
        return give(player,
                    client::StaticDataManager::getGiftbagItems(client::GiftBagId(rookieGift)));
      });
}

}  // namespace testserver
