/*
 * Registers the stops for the duel arena, its dialogs and the fight results. The arena stops and
 * dialogs share one opener and differ in the buttons tapped and in the prepared server answers,
 * which are keyed by request name. The result views skip the arena and receive a finished fight
 * record through their own event.
 */
#include "client/events/DuelRules.h"
#include "client/events/PKRankEvents.h"
#include "client/store/PlayerState.h"
#include "gallery/Stops.h"

namespace gallery {

using namespace client;  // NOLINT(google-build-using-namespace): walks through the client

namespace {

const auto showArena = open(Events::PKRank_Controller_PKRankView_Show);

// What the server says of a player who has won so often, in a row and in all.
std::map<std::string, Json> standing(int streak, int wins, bool somebody = true) {
  Json waiting = Json::array(), opponents = Json::array();
  for (const DuelGoal& goal : duelGoals) {
    const bool reached = streak >= goal.wins || (goal.wins == 8 && wins >= 8);
    waiting.push_back({{"c", goal.wins}, {"n", reached && goal.wins != 3 ? 1 : 0}});
  }
  // Without an opponent the answer still holds "pls", as an empty array.
  if (somebody)
    opponents.push_back(writeRecord(PKRankOpponentRecord{.userImgId = 999902,
                                                         .userName = "欧阳清风徐来",
                                                         .level = 60,
                                                         .playerId = 900'001,
                                                         .strength = 1'234'567}));
  return {
      {"Arena.enter",
       {{"pls", opponents},
        {"bo", waiting},
        {"uaf", writeRecord(UserPKRankRecord{
                    .pkNum = 7, .maxWinCount = streak, .winCount = streak, .totalWin = wins})}}}};
}

// The numbers match standing(5, 6): five wins in a row and six in all.
FightResultRecord fight(FightKind kind, FightOutcome how) {
  return {.type = kind,
          .result = how,
          .userPKRank = UserPKRankRecord{.maxWinCount = 5, .winCount = 5, .totalWin = 6},
          .isAward3 = "1",
          .isAward5 = "0",
          .isAward8 = "0"};
}

}  // namespace

void DuelStops(Stops& tour) {
  // Empty says leave the stop without prepared answers.
  const auto arena = [&](const char* picture, std::map<std::string, Json> says) {
    tour.inTown.push_back({.view = "PKRankView",
                           .type = ViewType::panel,
                           .open = showArena,
                           .picture = picture,
                           .says = std::move(says)});
  };
  arena("duel_arena", {});
  arena("duel_streak", standing(5, 6));
  arena("duel_nobody_left", standing(8, 12, false));

  tour.inTown.push_back({.view = "PKRankView",
                         .type = ViewType::panel,
                         .open = showArena,
                         .picture = "duel_other_opponent",
                         .taps = "refresh_btn",
                         .ticks = 12,
                         .film = 10});

  // The view named is not what the opener shows: the arena comes up first and the tapped button
  // leads on to the dialog. A renamed button therefore breaks the stop.
  const auto dialog = [&](const char* view, const char* picture, const char* button,
                          std::map<std::string, Json> says = {}) {
    tour.inTown.push_back({.view = view,
                           .type = ViewType::dialog,
                           .open = showArena,
                           .picture = picture,
                           .taps = button,
                           .says = std::move(says)});
  };
  dialog("PKRankBuyTimeView", "", "buy_btn");
  dialog("SureView", "duel_question", "fight_btn");
  dialog("PKRankAwardView", "duel_rewards_open", "receive_btn");
  dialog("PKRankAwardView", "duel_rewards_reached", "receive_btn", standing(5, 6));
  dialog("PKRankHistoryView", "duel_history_empty", "challengeRecord_btn");
  Json fights = Json::array();
  // i % 10 keeps the minute to one digit, so the eleventh record reads "12:00" again. The third
  // field is false for i = 0, 3, 6, 9 and 12, and the last alternates 0 and 1, which mixes the
  // rows.
  for (int i = 0; i < 14; ++i)
    fights.push_back(writeRecord(
        PKRankHistoryRecord{"12:0" + std::to_string(i % 10), "欧阳清风徐来", i % 3 > 0, i % 2}));
  dialog("PKRankHistoryView", "duel_history", "challengeRecord_btn",
         {{"Arena.pkRecord", {{"prl", fights}}}});
  dialog("PKRankRankingView", "", "pointsRanking_btn");
  // Two taps are needed: the first opens the rewards, the second claims the one in the second
  // cell.
  tour.inTown.push_back({"PKRankAwardShowView",
                         ViewType::dialog,
                         showArena,
                         "",
                         {"receive_btn", "cell 2/receive_btn"},
                         25,
                         0,
                         [] {
                           // Starts from the answers of duel_rewards_reached, so there is a reward
                           // to claim, and adds a null reply for the claim itself. The lambda is
                           // called at once, because the field takes the finished map.
                           auto says = standing(5, 6);
                           says["Arena.getGift"] = nullptr;
                           return says;
                         }()});

  const auto result = [&](const char* view, const char* picture, FightKind kind, FightOutcome how) {
    tour.inTown.push_back({view, ViewType::dialog,
                           open(Events::PKRank_Controller_PKRankFightResult_Show, fight(kind, how)),
                           picture});
  };
  result("BattlePKRankWinView", "duel_won", FightKind::PKRankFight, FightOutcome::attackerWon);
  result("BattlePKRankFailView", "duel_lost", FightKind::PKRankFight, FightOutcome::defenderWon);
  result("BattlePKRankWinView", "expedition_won", FightKind::expeditionFight,
         FightOutcome::attackerWon);
  // A draw is shown in the same view as a defeat.
  result("BattlePKRankFailView", "expedition_drawn", FightKind::expeditionFight,
         FightOutcome::draw);
}

}  // namespace gallery
