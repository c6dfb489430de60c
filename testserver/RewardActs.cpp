#include <algorithm>
#include <map>

#include "testserver/TestServer.h"

namespace testserver {
namespace {

// Codes that everybody may use once.
const std::map<std::string, client::ItemRef> giftCodes{
    {"yantai", {client::ItemType::material, 100006, 5}},
    {"laba", {client::ItemType::material, 11128, 20}},
};

void add(std::vector<client::ItemRef>& tools, const client::ItemRef& gained) {
  const auto stack = std::find_if(tools.begin(), tools.end(), [&](const client::ItemRef& tool) {
    return tool.id == gained.id;
  });
  if (stack == tools.end()) {
    tools.push_back(gained);
  } else {
    stack->count += gained.count;
  }
}

}  // namespace

void TestServer::serveRewards() {
  serve("Activity.receiveGiftBag", [](Client&, Player& player, const Json& dt) -> Reply {
    const std::string code = engine::json::text(dt, "code");
    const auto gift = giftCodes.find(code);
    if (gift == giftCodes.end()) return {.rc = 2001};
    if (std::find(player.usedCodes.begin(), player.usedCodes.end(), code) != player.usedCodes.end())
      return {.rc = 2002};
    player.usedCodes.push_back(code);
    add(player.tools, gift->second);
    client::Drop drop;
    drop.tools = {gift->second};
    return {.dt = {{"dr", client::writeRecord(drop)}}};
  });
}

}  // namespace testserver
