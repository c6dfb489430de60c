#include <cmath>

#include "client/events/BattleRequests.h"
#include "client/store/OpenLevels.h"
#include "testserver/CampaignRoad.h"
#include "testserver/Deeds.h"
#include "testserver/TestServer.h"

namespace testserver {
namespace {

namespace data = client::StaticDataManager;
using client::ChestState;
using client::ItemType;
using client::StageReset;

constexpr int resetPrice = client::ForcesGroupProgressRecord::firstResetCost;  // and of the others

// Of this day, over all stages.
struct StageResets {
  static constexpr const char* key = "stageResets";
  int used = 0;
};
void fields(client::Fields& field, StageResets& resets) { field("used", resets.used); }

const client::StaticVipLevelRecord& rightsOf(const Player& player) {
  return data::getVipByLevel(player.user.vipLevel);
}

Json sweep(TestServer& on, Player& player, const client::SweepStage& ask) {
  constexpr int neverWon = 2001;
  constexpr double sharePerVipLevel = .02;
  CampaignRoad& road = campaignOf(player);
  player.must(road.isWon(ask.stage), neverWon);
  player.must(player.user.level >= client::Config::sweepMinLevel || rightsOf(player).openSweep,
              Code::levelTooLow);
  const client::StaticForcesGroupRecord& stage = *data::getForcesGroup(ask.stage);
  player.must(ask.times > 0 && ask.times <= stage.timesLimit - road.of(ask.stage).times,
              Code::usedUp);
  const int stamina = stage.needPower() * ask.times;
  player.pay({.stamina = stamina});
  did(player, deedIn(ask.stage), ask.times);

  const double share = sharePerVipLevel * player.user.vipLevel;
  std::vector<client::ItemRef> loot;
  for (int i = 0; i < ask.times; ++i) {
    road.win(ask.stage, 0);
    for (client::ItemRef thing : lootOf(ask.stage, false, on.random())) {
      if (thing.type == ItemType::copper || thing.type == ItemType::experience)
        thing.count = std::llround(static_cast<double>(thing.count) * (1 + share));
      const auto same = std::ranges::find_if(loot, [&](const client::ItemRef& one) {
        return one.type == thing.type && one.id == thing.id;
      });
      same == loot.end() ? loot.push_back(thing) : void(same->count += thing.count);
    }
  }
  client::Drop drop = player.give(loot);
  drop.copperShare = drop.expShare = share;
  return {{"st", on.now()},  {"et", on.now()},          {"pw", stamina},
          {"ts", ask.times}, {"gfid", ask.stage.value}, {"dr", client::writeRecord(drop)}};
}

client::CampaignReward openChest(Player& player, const client::DrawStarChest& ask) {
  CampaignRoad& road = campaignOf(player);
  const auto chapter = std::ranges::find(road.chapters, ask.chapter, &ChapterProgress::id);
  player.must(chapter != road.chapters.end(), Code::tooFew);
  const bool first = ask.chest == client::StarChest::first;
  ChestState& chest = first ? chapter->firstChest : chapter->lastChest;
  player.must(chest != ChestState::claimed, Code::gone);
  player.must(chest == ChestState::claimable, Code::tooFew);
  chest = ChestState::claimed;
  const auto* row = data::getSceneById(ask.chapter);
  return {.drop = player.give(
              data::getGiftbagItems(first ? row->oneStarReward : row->thirdStarReward))};
}

StageReset beginAnew(Player& player, client::StageId stage) {
  auto& resets = player.today<StageResets>();
  const int limit = rightsOf(player).resetForcesTimesLimit;
  player.must(campaignOf(player).isWon(stage) && resets.used < limit, StageReset::noneLeft);
  player.pay({.ingots = resetPrice}, {.ingots = StageReset::tooFewIngots});
  campaignOf(player).beginAnew(stage);
  return {.nextPrice = ++resets.used < limit ? resetPrice : 0};
}

}  // namespace

void SceneActs(TestServer& on) {
  on.atLogin([](Player& player, Json& dt) {
    const CampaignRoad& road = campaignOf(player);
    const client::CampaignFront gentle = road.front(client::SceneType::normal);
    const client::CampaignFront harder = road.front(client::SceneType::elite);
    dt["fid"] = gentle.groupIdMax.value;
    dt["adf"] = int(gentle.won);
    dt["efid"] = harder.groupIdMax.value;
    dt["eadf"] = int(harder.won);
    dt["sefid"] = road.nextHarder().value;
    dt["rsft"] = player.today<StageResets>().used;
  });
  on.atMidnight([](Player& player, Json& dt) {
    dt["fs"] = Json::array();
    for (const ChapterProgress& chapter : campaignOf(player).chapters)
      for (const auto& stage : chapter.stages) dt["fs"].push_back(client::writeRecord(stage));
    dt["rsft"] = 0;
  });
  on.act("Scene.loadScenes", [](Player& player) -> CampaignRoad { return campaignOf(player); });
  // Sweeps are done at once: nobody has to rest.
  on.act("Scene.getSweepStatus", [](Player&) -> Json { return {{"st", -2}, {"et", 0}}; });
  on.act("Scene.sweep", [&on](Player& player, const client::SweepStage& ask) -> Json {
    return sweep(on, player, ask);
  });
  on.act("Scene.drawForcesStarReward", openChest);
  on.act("Scene.resetForcesTimes", [](Player& player, const Json& dt) -> StageReset {
    return beginAnew(player, client::StageId(engine::json::small(dt, "fid")));
  });
}

}  // namespace testserver
