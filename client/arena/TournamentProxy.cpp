#include "client/arena/TournamentProxy.h"

#include "client/store/Tournament.h"

namespace client {

TournamentProxy::TournamentProxy() {
  serve(Requests::ArenaProxy_enter, "Contest.enter");
  serve(Requests::ArenaProxy_reg, "Contest.reg");
  serve(Requests::ArenaProxy_endCoolTime, "Contest.endCoolTime");
  serve(Requests::ArenaProxy_bet, "Contest.bet");
  serve(Requests::ArenaProxy_getReport, &TournamentProxy::report);
  serve(Requests::ArenaProxy_getHistorys, "Contest.getHistorys",
        [](const ServerMessage& reply) -> std::vector<ContestHistoryRecord> {
          if (!reply.succeeded()) return {};
          return readList<ContestHistoryRecord>(engine::json::at(reply.dt, "ls"));
        });
  serve(Requests::ArenaProxy_userDetail, {"Pk.userDetail", "un"});
  takePush("Contest.pushStatus", &TournamentProxy::pushStatus);
  takePush("Contest.pushMsg", &TournamentProxy::pushMsg);
}

int TournamentProxy::report(const TournamentReport& ask) {
  enum Kind { own = 1, ofOthers = 2 };
  if (ask.attacker.empty()) return NetReqAct("Contest.getReport", {{"tp", own}});
  return NetReqAct("Contest.getReport",
                   {{"tp", ofOthers}, {"aun", ask.attacker}, {"dun", ask.defender}});
}

void TournamentProxy::pushStatus(const ServerMessage& push) {
  DataManager::saveContestStatus(push.dt);
  dispatchEvent(Events::Arena_Controller_ArenaView_Update);
}
// It waits until the player looks at the tournament.
void TournamentProxy::pushMsg(const ServerMessage& push) {
  DataManager::saveArenaTips(push.dt);
  dispatchEvent(Events::Arena_Controller_ArenaView_AddArenaTips);
}

}  // namespace client
