#include <algorithm>

#include "client/tables/StaticData.h"
#include "testserver/TestServer.h"

namespace testserver {
namespace {

enum Refusal { tooFewSouls = 2001, tooLittleCopper = 2002, playerTooLow = 2003 };

client::HeroRecord oneLevelOn(client::HeroRecord hero) {
  ++hero.level;
  const auto grow = [](int& value) { value += std::max(1, value / 20); };
  grow(hero.life);
  grow(hero.physicalAttack);
  grow(hero.physicalDefense);
  return hero;
}

}  // namespace

void HeroActs(TestServer& server) {
  server.serve("Hero.advance", [&server](Client& client, Player& player, const Json& dt) -> Reply {
    constexpr int take = 2;
    const client::WireId id(engine::json::at(dt, "uhid"));
    const auto hero = std::ranges::find(player.heroes, id, &client::HeroRecord::userHeroId);
    if (hero == player.heroes.end()) return {.error = 3001};
    const int step = engine::json::small(dt, "tp");
    const auto copper = [&] { return 100 * hero->level; };
    const auto souls = [&] { return 5 * hero->level; };
    if (step == take) {
      if (player.user.exploit < souls()) return {.rc = tooFewSouls};
      if (player.user.copper < copper()) return {.rc = tooLittleCopper};
      if (hero->level >= player.user.level) return {.rc = playerTooLow};
      player.user.exploit -= souls();
      player.user.copper -= copper();
      *hero = oneLevelOn(*hero);
    }
    return {.dt = {{"tp", step},
                   {"bho", client::writeRecord(*hero)},
                   {"aho", client::writeRecord(oneLevelOn(*hero))},
                   {"snum", copper()},
                   {"mnum", souls()}},
            .then = [&server, &client, &player] {
              server.push(client, "User.pushUser", {{"uinfo", server.userInfo(player)}});
            }};
  });
}

}  // namespace testserver
