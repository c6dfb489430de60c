#include "client/events/FightEvents.h"
#include "client/events/PKRankEvents.h"
#include "client/events/ResourcePassEvents.h"
#include "client/store/Campaign.h"
#include "client/tables/StaticData.h"
#include "gallery/Stops.h"

namespace gallery {

using namespace client;  // NOLINT(google-build-using-namespace): walks through the client

namespace {

// Decided by the server alone, as contests are.
void pushFight(FightKind kind) {
  dispatchEvent(Events::Fight_Controller_FightView_StartPushFight,
                {.type = kind,
                 .reportData = StaticDataManager::getTestFightReport().value_or(""),
                 .defUsername = "黄沙寨",
                 .atkUsername = "云中客"});
}

void fightNewestStage() {
  FightInfo stage{.targetType = FightKind::battleFight};
  for (const auto& [order, wave] :
       StaticDataManager::getForcesGroup(DataManager::getgroupIdMax())->forces)
    stage.targets.emplace_back(wave->forcesId.value);
  dispatchEvent(Events::Fight_Controller_FightView_Show, stage);
}

void fightInDungeon() {  // whichever is open today
  for (const int dungeon : {1, 2})
    if (isDungeonOpen(dungeon, DataManager::getCurrentWeek()))
      return dispatchEvent(Events::Fight_Controller_FightView_Show,
                           {.targetType = FightKind::resourceFight,
                            .targets = {WireId(7)},
                            .dungeon = dungeon,
                            .difficulty = 1,
                            .stage = 1});
}

std::function<void()> ask(FightKind kind) {
  return open(Events::Fight_Controller_FightView_Show,
              FightInfo{.targetType = kind, .targets = {WireId(7)}, .exId = 1});
}

}  // namespace

void FightStops(Stops& tour) {
  constexpr int doorsAndOpening = 200;  // ticks
  const auto show = [&](const char* picture, std::function<void()> begin, int film = 0) {
    tour.inTown.push_back({.view = "FightView",
                           .type = ViewType::dialog,
                           .open = std::move(begin),
                           .picture = picture,
                           .ticks = doorsAndOpening,
                           .film = film});
  };
  show(
      "fight", [] { pushFight(FightKind::arenaFight); }, 48);
  show("fight_points", [] { pushFight(FightKind::thousandFight); });
  show("fight_campaign", fightNewestStage);
  show("fight_ladder", ask(FightKind::pkFight));
  tour.inTown.push_back({.view = "FightView",
                         .type = ViewType::dialog,
                         .open = open(Events::PKRank_Controller_PKRankView_Show),
                         .picture = "fight_duel",
                         .taps = {"fight_btn", "sure_btn"},
                         .ticks = doorsAndOpening});
  show("fight_resources", fightInDungeon);
}

}  // namespace gallery
