#include "client/events/CornucopiaRequests.h"
#include "client/store/Vip.h"
#include "testserver/Deeds.h"
#include "testserver/Entry.h"
#include "testserver/TestServer.h"

namespace testserver {
namespace {

using client::Bowl;

constexpr Bowl openBowls[] = {Bowl::copper, Bowl::martialSouls, Bowl::pills};

struct BowlsToday {
  static constexpr const char* key = "bowls";
  std::vector<client::BowlUses> uses;

  int& of(Bowl bowl) { return entryOf(uses, &client::BowlUses::type, bowl).times; }
};
void fields(client::Fields& field, BowlsToday& today) { field("uses", today.uses); }

std::int64_t priceAfter(int uses) { return 10 + 5 * uses; }

std::int64_t gainAt(int level, Bowl bowl) {
  switch (bowl) {
    case Bowl::copper:
      return 2000 + 200 * level;
    case Bowl::martialSouls:
      return 20 + 2 * level;
    default:
      return 10 + level;
  }
}

client::Bowls bowlsOf(Player& player) {
  auto& today = player.today<BowlsToday>();
  client::Bowls bowls;
  for (const Bowl bowl : openBowls) {
    bowls.gains.of(bowl) = gainAt(player.user.level, bowl);
    bowls.prices.of(bowl) = priceAfter(today.of(bowl));
  }
  bowls.uses = today.uses;
  return bowls;
}

client::ItemType currencyIn(Bowl bowl) {
  return bowl == Bowl::copper         ? client::ItemType::copper
         : bowl == Bowl::martialSouls ? client::ItemType::martialSoul
                                      : client::ItemType::pills;
}

// One in thirty gives four times as much, five in thirty twice.
int luck(engine::Random& random) {
  const int dice = random.whole(1, 30);
  return dice == 1 ? 4 : dice <= 6 ? 2 : 1;
}

struct Opened {
  client::BowlOpened result;
};
void fields(client::Fields& field, Opened& answer) { field("returnData", answer.result); }

}  // namespace

void TreasureActs(TestServer& on) {
  on.act("Treasure.show", bowlsOf);
  on.act("Treasure.open", [&on](Player& player, const client::OpenBowl& ask) -> Opened {
    player.must(std::ranges::count(openBowls, ask.type) > 0, Code::gone);
    int& uses = player.today<BowlsToday>().of(ask.type);
    const int limit =
        client::DataManager::getVipByLevel(player.user.vipLevel).buyTreasureTimesLimit;
    player.must(uses < limit, Code::usedUp);
    player.pay({.ingots = priceAfter(uses)});
    ++uses;
    did(player, Deed::treasure);
    const std::int64_t usual = gainAt(player.user.level, ask.type);
    const int times = luck(on.random());
    player.give({{currencyIn(ask.type), 0, usual * times}});
    return {{.gained = usual * times,
             .nextGain = usual,
             .nextPrice = priceAfter(uses),
             .times = times}};
  });
}

}  // namespace testserver
