#include "client/events/ArenaEvents.h"
#include "client/store/PlayerState.h"
#include "engine/actions/Action.h"
#include "gallery/Stops.h"

namespace gallery {

using namespace client;  // NOLINT(google-build-using-namespace): walks through the client

namespace {

using Status = ContestStatusRecord;

// Everybody's leader and name; of each pair the first wins, but for the last round.
std::vector<ContestPlayerRecord> players() {
  std::vector<ContestPlayerRecord> found;
  engine::Random same(3);
  for (int place = 1; place <= 32; ++place) {
    int lostIn = 1;
    for (int left = place - 1; lostIn < 6 && left % 2 == 0; left /= 2) ++lostIn;
    found.push_back(
        {.place = place,
         .group = (place - 1) / 8 + 1,
         .lostIn = lostIn,
         .hero = HeroRowId(1014 + 10 * place),
         .name = place == 3 ? DataManager::getUserName() : DataManager::getRandomName(same)});
  }
  found[5] = {.place = 6, .group = 1, .lostIn = 1};
  return found;
}

std::function<void()> show(Status status) {
  return [status]() mutable {
    dispatchEvent(Events::Arena_Controller_ArenaView_Show);
    const std::int64_t now = DataManager::getServerSystemTimeNow();
    status.phaseEnds = now + 754'000;
    if (status.coolDownEnds) status.coolDownEnds = now + 243'000;
    if (status.phase >= Status::Phase::groups) status.players = players();
    // After what the server answers.
    Engine::current().scenes.running()->run(
        sequence({delay(0.4), call([status] {
                    DataManager::saveContestStatus(writeRecord(status));
                    dispatchEvent(Events::Arena_Controller_ArenaView_Update);
                  })}));
  };
}

FightResultRecord fight() {
  return {.type = FightKind::arenaFight,
          .result = FightOutcome::attackerWon,
          .defUsername = "欧阳清",
          .atkUsername = "云中客"};
}

}  // namespace

void TournamentStops(Stops& tour) {
  using enum Status::Phase;
  using Part = Status::Part;
  using Fight = Status::Fight;
  const ContestOpponentRecord opponent{"欧阳清", 58, 201'345, 1050};
  const auto stop = [&](const char* picture, Status status) {
    tour.inTown.push_back({.view = "ArenaView",
                           .type = ViewType::panel,
                           .open = show(std::move(status)),
                           .picture = picture,
                           .ticks = 40});
  };
  stop("tournament_closed", {.phase = closed, .part = Part::outside, .bestPlace = "暂无"});
  stop("tournament_free_places",
       {.phase = signUp, .part = Part::outside, .taken = 21, .bestPlace = "三十二强"});
  stop("tournament_full",
       {.phase = signUp, .part = Part::outside, .taken = 32, .bestPlace = "八强"});
  stop("tournament_place_held", {.phase = signUp,
                                 .part = Part::holder,
                                 .taken = 22,
                                 .bestPlace = "八强",
                                 .message = "席位到手，守到报名结束就能参赛"});
  stop("tournament_place_defended", {.phase = signUp,
                                     .part = Part::holder,
                                     .taken = 32,
                                     .bestPlace = "八强",
                                     .message = "欧阳清前来挑战，被你击退了",
                                     .fight = Fight::won,
                                     .opponent = opponent});
  stop("tournament_place_lost", {.phase = signUp,
                                 .part = Part::holder,
                                 .taken = 32,
                                 .bestPlace = "八强",
                                 .message = "席位被欧阳清抢走了，休整后可以再报名",
                                 .fight = Fight::lost,
                                 .opponent = opponent,
                                 .coolDownEnds = 1});
  for (const auto& [picture, round] :
       {std::pair("groups_at_first", 0), {"groups_after_two", 2}, {"groups_decided", 3}})
    stop(picture, {.phase = groups, .nextPhase = "第三轮", .round = round, .part = Part::fighter});
  stop("finals_with_bets", {.phase = finals, .nextPhase = "半决赛", .round = 3, .betsOpen = true});
  stop("finals_bet_placed", {.phase = finals, .nextPhase = "决赛", .round = 4, .backed = 17});
  stop("finals_champion", {.phase = finals, .round = 5, .backed = 17});
  tour.inTown.push_back(
      {"ArenaView", ViewType::panel,
       [] {
         DataManager::saveArenaTips(writeRecord(ArenaTip{1, "你的席位被【欧阳清】抢走了"}));
         dispatchEvent(Events::Arena_Controller_ArenaView_Show);
       },
       "tournament_message"});
  tour.inTown.push_back(
      {"HelpView", ViewType::dialog, open(Events::Arena_Controller_HelpView_Show)});
  tour.inTown.push_back({"HelpView",
                         ViewType::dialog,
                         open(Events::Arena_Controller_HelpView_Show),
                         "tournament_prizes",
                         {"pages/togglebar2"}});
  tour.inTown.push_back(
      {"HistoryListView", ViewType::dialog, open(Events::Arena_Controller_HistoryListView_Show)});
  tour.inTown.push_back({"ArenaResultView", ViewType::dialog,
                         open(Events::Arena_Controller_ArenaResultView_Show, fight())});
}

}  // namespace gallery
