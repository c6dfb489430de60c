#include "client/events/HeroRequests.h"
#include "testserver/Growth.h"
#include "testserver/TestServer.h"

namespace testserver {

using client::AdvanceHero;
using client::HeroAdvanced;
using client::HeroRecord;

void HeroActs(TestServer& on) {
  on.act("Hero.advance", [](Player& player, const AdvanceHero& ask) -> HeroAdvanced {
    HeroRecord& hero = player.held(ask.hero);
    if (ask.step == AdvanceHero::Step::take) {
      player.must(hero.level < player.user.level, 2003);
      player.pay(rules::levelPrice(hero.level), {.copper = 2002, .martialSouls = 2001});
      hero = rules::atLevel(hero, hero.level + 1);
    }
    const Price next = rules::levelPrice(hero.level);
    return {.step = ask.step,
            .now = hero,
            .next = rules::nextLevel(hero),
            .copper = static_cast<int>(next.copper),
            .martialSouls = static_cast<int>(next.martialSouls)};
  });
}

}  // namespace testserver
