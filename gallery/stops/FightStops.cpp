/*
 * Registers stops that all end in the fight view, for different kinds of fight. Some dispatch a
 * fight event directly; others open the screen of a contest and tap their way into the fight. All
 * wait the same long time, so that the doors and the opening are over.
 */
#include "client/events/ExpeditionEvents.h"
#include "client/events/FightEvents.h"
#include "client/events/PKRankEvents.h"
#include "client/events/PkEvents.h"
#include "client/events/ResourcePassEvents.h"
#include "client/store/Campaign.h"
#include "client/store/Profile.h"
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

// The newest one that the veteran may enter; other stops pretend that he has come further.
void fightInCampaign() {
  // Fixed rather than read from getGroupIdMax, which stops such as showHalfWon overwrite.
  constexpr StageId newest{81};
  FightInfo stage{.targetType = FightKind::battleFight};
  // Every wave of the stage becomes a target, in the order of the forces container; the key itself
  // is not needed.
  for (const auto& [order, wave] : StaticDataManager::getForcesGroup(newest)->forces)
    stage.targets.emplace_back(wave->forcesId.value);
  dispatchEvent(Events::Fight_Controller_FightView_Show, stage);
}

void fightInDungeon() {  // whichever is open today
  // The first open dungeon wins, so 1 is preferred when both are open. If neither is open, nothing
  // is dispatched and no fight begins.
  for (const int dungeon : {1, 2})
    if (isDungeonOpen(dungeon, DataManager::getCurrentWeek()))
      return dispatchEvent(Events::Fight_Controller_FightView_Show,
                           {.targetType = FightKind::resourceFight,
                            .targets = {WireId(7)},
                            .dungeon = dungeon,
                            .difficulty = 1,
                            .stage = 1});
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
  show("fight_campaign", fightInCampaign);
  // Here the opener shows the contest's own screen, and the taps have to lead from there to the
  // fight.
  const auto challenge = [&](const char* picture, std::function<void()> contest, Taps taps) {
    tour.inTown.push_back({.view = "FightView",
                           .type = ViewType::dialog,
                           .open = std::move(contest),
                           .picture = picture,
                           .taps = std::move(taps),
                           .ticks = doorsAndOpening});
  };
  challenge("fight_ladder", open(Events::Pk_Controller_PkView_Show), "cell 1/pk_btn");
  // The first tap raises the question that DuelStops shows as SureView; the second confirms it.
  challenge("fight_duel", open(Events::PKRank_Controller_PKRankView_Show),
            {"fight_btn", "sure_btn"});
  show("fight_resources", fightInDungeon);
  // "camp 1" brings up the enemy, as in ExpeditionStops. The button name stands twice because two
  // taps are needed after that, so the repetition must stay.
  challenge("fight_expedition", open(Events::Expedition_Controller_ExpeditionView_Show),
            {"camp 1", "challenge_btn", "challenge_btn"});
}

}  // namespace gallery
