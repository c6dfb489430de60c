#include "client/events/FightEvents.h"
#include "client/tables/StaticData.h"
#include "gallery/Stops.h"

namespace gallery {

using namespace client;  // NOLINT(google-build-using-namespace): walks through the client

namespace {

// Decided by the server alone, as contests are.
void pushFight() {
  dispatchEvent(Events::Fight_Controller_FightView_StartPushFight,
                {.type = FightKind::arenaFight,
                 .reportData = StaticDataManager::getTestFightReport().value_or(""),
                 .defUsername = "黄沙寨",
                 .atkUsername = "云中客"});
}

}  // namespace

void FightStops(Stops& tour) {
  tour.inTown.push_back({.view = "FightView",
                         .type = ViewType::dialog,
                         .open = pushFight,
                         .picture = "fight",
                         .ticks = 200,  // the doors and the opening lie behind
                         .film = 48});
}

}  // namespace gallery
