#include "client/arena/TournamentProxy.h"

#include "client/store/PlayerState.h"

namespace client {

TournamentProxy::TournamentProxy() {
  const auto done = [](const ServerMessage& reply) { return reply.succeeded(); };
  serve(Requests::ArenaProxy_enter, "Contest.enter", done);
  serve(Requests::ArenaProxy_reg, "Contest.reg", done);
  serve(Requests::ArenaProxy_endCoolTime, "Contest.endCoolTime", done);
  serve(Requests::ArenaProxy_bet, "Contest.bet", done);
  serve(Requests::ArenaProxy_getReport, &TournamentProxy::report, &TournamentProxy::reportRq);
  serve(Requests::ArenaProxy_getHistorys, "Contest.getHistorys",
        [](const ServerMessage& reply) -> std::vector<ContestHistoryRecord> {
          if (!reply.succeeded()) return {};
          return readList<ContestHistoryRecord>(engine::json::at(reply.dt, "ls"));
        });
  serve(Requests::ArenaProxy_userDetail, &TournamentProxy::userDetail,
        &TournamentProxy::userDetailRq);
  takePush("Contest.pushStatus", &TournamentProxy::pushStatus);
  takePush("Contest.pushMsg", &TournamentProxy::pushMsg);
}

int TournamentProxy::report(const TournamentReport& ask) {
  enum Kind { own = 1, ofOthers = 2 };
  if (ask.attacker.empty()) return NetReqAct("Contest.getReport", {{"tp", own}});
  return NetReqAct("Contest.getReport",
                   {{"tp", ofOthers}, {"aun", ask.attacker}, {"dun", ask.defender}});
}
bool TournamentProxy::reportRq(const ServerMessage& reply) { return reply.succeeded(); }

int TournamentProxy::userDetail(const std::string& name) {
  return NetReqAct("Pk.userDetail", {{"un", name}});
}
std::optional<PlayerDetailRecord> TournamentProxy::userDetailRq(const ServerMessage& reply) {
  if (!reply.succeeded()) return std::nullopt;
  return readRecord<PlayerDetailRecord>(reply.dt);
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
