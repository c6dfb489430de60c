#include <algorithm>

#include "client/events/UserRequests.h"
#include "client/tables/StaticData.h"
#include "engine/base/Text.h"
#include "testserver/Growth.h"
#include "testserver/TestServer.h"

namespace testserver {
namespace {

constexpr int powerPerPurchase = 120;
constexpr std::int64_t powerInterval = 360'000;

struct PowerPurchases {
  static constexpr const char* key = "powerPurchases";
  int done = 0;

  int price() const { return 20 * (done + 1); }
};
void fields(client::Fields& field, PowerPurchases& purchases) { field("done", purchases.done); }

struct GuideStep {
  std::string key;
};
void fields(client::Fields& field, GuideStep& ask) { field("gs", ask.key); }

void create(Player& player, const client::CreatePlayer& ask, std::int64_t now, int playerCount) {
  client::UserInfoRecord& user = player.user;
  player.created = true;
  user.username = ask.name;
  user.imgId = ask.sex == 2 ? 999902 : 999901;
  user.level = 1;
  user.gold = 100;
  user.copper = 3000;
  user.power = client::StaticDataManager::staminaLimit(user.level);
  user.nextStaminaTime = now + powerInterval;
  user.staminaInterval = powerInterval;
  user.heroBagLimit = user.equipBagLimit = 50;
  user.playerId = client::WireId(100001 + playerCount);
  constexpr client::HeroRowId companion(1020);
  player.give({{client::ItemType::hero, companion.value, 1}});
  player.heroes.front().pos = 2;
}

// All that his town begins with, after the answer.
void pushBadges(Player& player) {
  player.pushLater("User.pushNotifications", Json{{"nfs", player.badges}});
}

}  // namespace

void UserActs(TestServer& on) {
  on.atLogin([&on](Player& player, Json& dt) {
    const std::string& id = on.idOf(player);
    const std::size_t at = id.find('@');
    dt["uc"] = {{"puid", id.substr(0, at)}, {"sid", id.substr(at + 1)}};
    std::string keys;
    for (const std::string& key : player.guideKeys) keys += (keys.empty() ? "" : ",") + key;
    const auto& purchases = player.today<PowerPurchases>();
    dt["rgs"] = keys;
    dt["bpt"] = purchases.done + 1;
    dt["nbpc"] = purchases.price();
  });
  on.atMidnight(
      [](Player& player, Json& dt) { dt["nbpc"] = player.today<PowerPurchases>().price(); });
  on.serve("User.login", [&on](Client& client, const Json& dt) -> Reply {
    Player* const player = on.logIn(client, dt);
    if (!player) return {.error = Fault::wrongToken};
    if (!player->created) return {.rc = client::LoginCode::noPlayerYet};
    player->pushLater("User.pushUserData", on.snapshot(*player));
    pushBadges(*player);
    return {};
  });
  on.serve("User.reLogin", [&on](Client& client, const Json& dt) -> Reply {
    Player* const player = on.logIn(client, dt);
    if (!player) return {.error = Fault::wrongToken};
    if (!player->created) return {.rc = client::LoginCode::noPlayerYet};
    Json data = on.snapshot(*player);  // which sets the badges
    pushBadges(*player);
    return {.dt = std::move(data)};
  });
  on.act("User.create", [&on](Player& player, const client::CreatePlayer& ask) {
    player.must(!player.created, client::CreatePlayer::createdAlready);
    player.must(!ask.name.empty(), 2003);
    player.must(engine::text::length(ask.name) <= 6, 2001);
    // Who has one of these speaks in the chat with a voice that is not a player's.
    player.must(ask.name != "GM" && ask.name != "系统消息", 2002);
    player.must(std::ranges::none_of(ask.name, [](unsigned char c) { return c < '0'; }), 2005);
    player.must(!on.findByName(ask.name), 2004);
    const auto created = [](const auto& known) { return known.second.created; };
    create(player, ask, on.now(), static_cast<int>(std::ranges::count_if(on.players(), created)));
    player.pushLater("User.pushUserData", on.snapshot(player));
    pushBadges(player);
  });
  on.act("User.resumePower", [](Player& player) -> Json {
    auto& purchases = player.today<PowerPurchases>();
    player.pay({.ingots = purchases.price()}, {.ingots = 2001});
    const auto& rights = client::StaticDataManager::getVipByLevel(player.user.vipLevel);
    player.must(purchases.done < rights.buyPowerLimit, 2002);
    player.user.power += powerPerPurchase;
    ++purchases.done;
    return {{"uinfo", client::writeRecord(player.user)}, {"nbpc", purchases.price()}};
  });
  on.act("User.recordGuideStep", [](Player& player, const GuideStep& step) {
    constexpr std::size_t longest = 40, most = 500;
    player.must(step.key.size() <= longest && player.guideKeys.size() < most, Code::usedUp);
    if (!std::ranges::count(player.guideKeys, step.key)) player.guideKeys.push_back(step.key);
  });
  on.act("System.ack", [](Player&) {});
}

}  // namespace testserver
