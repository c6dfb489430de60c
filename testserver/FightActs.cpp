#include <algorithm>

#include "client/events/FightRequests.h"
#include "client/tables/StaticData.h"
#include "engine/base/Json.h"
#include "testserver/Battlefield.h"
#include "testserver/CampaignRoad.h"
#include "testserver/Deeds.h"
#include "testserver/TestServer.h"

namespace testserver {
namespace {

namespace data = client::StaticDataManager;
using client::FightKind;
using client::FightResultRecord;
using client::SceneType;

// A stage in the middle of its waves: wounds and rage stay, and who has fallen is missing.
struct March {
  struct Walker {
    int place = 0;
    double left = 0;
    double rage = 0;
  };
  static constexpr const char* key = "march";

  client::WaveId won;  // the last one; none: no stage is on its way
  std::vector<Walker> walkers;
  // How the latest wave has ended, and the stamp of the question: whoever lost the answer with the
  // line asks again.
  std::optional<FightResultRecord> told;
  std::string stamp;
};
void fields(client::Fields& field, March::Walker& walker) {
  field("place", walker.place);
  field("left", walker.left);
  field("rage", walker.rage);
}
void fields(client::Fields& field, March& march) {
  field("won", march.won);
  field("walkers", march.walkers);
  field("told", march.told);
  field("stamp", march.stamp);
}

const client::StaticForcesRecord* waveAsked(const Json& asked) {
  return data::getForcesById(client::WaveId(engine::json::small(asked, "pa")));
}

// --- The campaign

// What was told when the same was asked before. A march comes to each later wave once; its first
// one is also asked for to begin another, under another stamp.
const FightResultRecord* toldBefore(const March& march, const client::StaticForcesRecord& wave,
                                    const Json& asked) {
  if (!march.told || march.told->forcesId != wave.forcesId) return nullptr;
  const bool same = !march.stamp.empty() && march.stamp == engine::json::text(asked, "ts");
  return same || wave.orderInGroup > 1 ? &*march.told : nullptr;
}

Encounter meetWave(Player& player, const Json& asked) {
  const auto* wave = waveAsked(asked);
  const CampaignRoad& road = campaignOf(player);
  player.must(wave && road.isOpen(wave->groupId), Code::cannotFight);
  if (const auto* told = toldBefore(player.part<March>(), *wave, asked))
    throw Refused{client::FightCode::decidedBefore, client::writeRecord(*told)};
  player.must(player.user.level >= wave->openLevel, Code::levelTooLow);
  player.must(road.of(wave->groupId).times < wave->timesLimit, Code::usedUp);
  Encounter encounter{.attackers = heroesSent(player, asked),
                      .defenders = bandOf(data::tables().more<BattleRules>(), wave->forcesId),
                      .defender = wave->forcesName,
                      .wave = wave->forcesId,
                      .ground = data::getSceneById(wave->sceneId)->imgId};
  if (wave->orderInGroup > 1) {
    const March& march = player.part<March>();
    const auto* before = data::getForcesById(march.won);
    player.must(before && before->groupId == wave->groupId &&
                    before->orderInGroup == wave->orderInGroup - 1,
                Code::cannotFight);
    for (Warrior& one : encounter.attackers) {
      const auto walker = std::ranges::find(march.walkers, one.place, &March::Walker::place);
      one.left = walker == march.walkers.end() ? 0 : walker->left;
      one.rage = walker == march.walkers.end() ? 0 : walker->rage;
    }
  }
  player.pay({.stamina = wave->needPower});
  return encounter;
}

void settleWave(Player& player, const Json& asked, const Outcome& outcome,
                FightResultRecord& answer, engine::Random& random) {
  const client::StaticForcesRecord& wave = *waveAsked(asked);
  CampaignRoad& road = campaignOf(player);
  March& march = player.part<March>();
  march = {};
  answer.seenBefore = road.isWon(wave.groupId);
  if (answer.won() && !wave.isLast) {
    march.won = wave.forcesId;
    for (const Warrior& one : outcome.attackers)
      if (one.left > 0) march.walkers.push_back({one.place, one.left, one.rage});
  } else if (answer.won()) {
    const auto standing = std::ranges::count_if(outcome.attackers, &Warrior::stands);
    const auto fallen = static_cast<int>(heroesSent(player, asked).size()) - standing;
    answer.passStar = fallen == 0 ? 3 : fallen == 1 ? 2 : 1;
    road.win(wave.groupId, answer.passStar);
    did(player, deedIn(wave.groupId));
    answer.dropList = player.give(lootOf(wave.groupId, !answer.seenBefore, random));
  }
  const client::CampaignFront gentle = road.front(SceneType::normal);
  const client::CampaignFront harder = road.front(SceneType::elite);
  answer.maxForcesId = gentle.groupIdMax;
  answer.maxForcesIdSucc = gentle.won;
  answer.maxEliteForcesId = harder.groupIdMax;
  answer.maxEliteForcesIdSucc = harder.won;
  answer.lastEliteId = road.nextHarder();
  march.told = answer;
  march.stamp = engine::json::text(asked, "ts");
}

}  // namespace

void FightActs(TestServer& on) {
  on.atLogin([](Player& player, Json& dt) { dt["fts"] = player.part<March>().stamp; });
  Battlefield& fights = on.battlefield();
  fights.kinds[FightKind::battleFight] = {
      .meet = meetWave,
      .settle = [&on](Player& player, const Json& asked, const Outcome& outcome,
                      FightResultRecord& answer) {
        settleWave(player, asked, outcome, answer, on.random());
      }};
  // Until their features bring people of their own.
  for (const FightKind kind : {FightKind::roomFight, FightKind::treasuryFight})
    fights.kinds.try_emplace(
        kind, Battlefield::Kind{
                  .meet = [&fights](Player& player, const Json& asked) -> Encounter {
                    return {.attackers = heroesSent(player, asked),
                            .defenders = fights.strangers(player.user.level),
                            .defender = "过路人"};
                  },
                  .settle = [](Player&, const Json&, const Outcome&, FightResultRecord&) {}});

  on.act("Battle.fight", [&fights](Player& player, const Json& asked) -> FightResultRecord {
    const auto kind = static_cast<FightKind>(engine::json::small(asked, "tp", 1));
    const auto known = fights.kinds.find(kind);
    player.must(known != fights.kinds.end(), Code::cannotFight);
    const Encounter encounter = known->second.meet(player, asked);
    const Outcome outcome = fights.decide(encounter);
    FightResultRecord answer = Battlefield::told(kind, player, encounter, outcome);
    known->second.settle(player, asked, outcome, answer);
    return answer;
  });
}

}  // namespace testserver
