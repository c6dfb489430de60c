#include "client/events/ThousandRankEvents.h"
#include "testserver/PointsMode.h"

namespace testserver {

void PointsActs(TestServer& on) {
  const auto mode = std::make_shared<PointsMode>(on);
  on.whenTimePasses([mode] { mode->passTime(); });

  on.act("OnlyOne.enter", [mode](Player& player) { return mode->enter(player); });
  on.act("OnlyOne.matcher", [mode](Player& player) { mode->search(player); });
  on.act("OnlyOne.quit", [mode](Player& player) { mode->leave(player); });
  on.act("OnlyOne.getRewardList", [](Player& player) -> Json {
    return {{"list", client::writeRecord(player.part<PointsPlayer>().packs)}};
  });
  on.act("OnlyOne.receive", [](Player& player, const client::ClaimPack& ask) -> Json {
    auto& packs = player.part<PointsPlayer>().packs;
    const auto pack = std::ranges::find(packs, ask.id, &client::ThousandAwardRecord::id);
    player.must(pack != packs.end(), Code::gone);
    const auto things = pack->tls;
    packs.erase(pack);
    return {{"dr", client::writeRecord(player.give(things))}};
  });
  on.act("OnlyOne.showHero", [](Player& player) -> Json {
    std::vector<client::HeroRecord> heroes = player.heroes;
    const auto team = PointsMode::teamOf(player);
    for (client::HeroRecord& hero : heroes) {
      const auto own = std::ranges::find(team, hero.userHeroId, &PointsPlayer::Place::hero);
      hero.pos = own == team.end() ? 0 : own->place;
      hero.expeditionLife = hero.life;  // nobody is wounded here
    }
    return {{"list", client::writeRecord(heroes)}};
  });
  on.act("OnlyOne.changePos", [](Player& player, const client::MoveInTeam& move) {
    PointsMode::move(player, move.hero, move.to, move.other.value_or(client::WireId()), move.from);
  });
}

}  // namespace testserver
