#include "client/arena/TournamentProxy.h"

#include "client/store/PlayerState.h"

namespace client {

TournamentProxy::TournamentProxy() {
  serve(Requests::ArenaProxy_enter, &TournamentProxy::enter, &TournamentProxy::done);
  serve(Requests::ArenaProxy_reg, &TournamentProxy::signUp, &TournamentProxy::done);
  serve(Requests::ArenaProxy_endCoolTime, &TournamentProxy::endCoolDown, &TournamentProxy::done);
  serve(Requests::ArenaProxy_bet, &TournamentProxy::bet, &TournamentProxy::done);
  serve(Requests::ArenaProxy_getReport, &TournamentProxy::report, &TournamentProxy::done);
  serve(Requests::ArenaProxy_getHistorys, &TournamentProxy::history, &TournamentProxy::historyRq);
  serve(Requests::ArenaProxy_userDetail, &TournamentProxy::userDetail,
        &TournamentProxy::userDetailRq);
  takePush("Contest.pushStatus", &TournamentProxy::pushStatus);
  takePush("Contest.pushMsg", &TournamentProxy::pushMsg);
}

int TournamentProxy::enter(const NoData& /*ask*/) { return NetReqAct("Contest.enter"); }
int TournamentProxy::signUp(const NoData& /*ask*/) { return NetReqAct("Contest.reg"); }
int TournamentProxy::endCoolDown(const NoData& /*ask*/) { return NetReqAct("Contest.endCoolTime"); }
int TournamentProxy::bet(const BetOnFinalist& ask) {
  return NetReqAct("Contest.bet", writeRecord(ask));
}
int TournamentProxy::report(const TournamentReport& ask) {
  enum Kind { own = 1, ofOthers = 2 };
  if (ask.attacker.empty()) return NetReqAct("Contest.getReport", {{"tp", own}});
  return NetReqAct("Contest.getReport",
                   {{"tp", ofOthers}, {"aun", ask.attacker}, {"dun", ask.defender}});
}
bool TournamentProxy::done(const ServerMessage& reply) { return reply.succeeded(); }

int TournamentProxy::history(const NoData& /*ask*/) { return NetReqAct("Contest.getHistorys"); }
std::vector<ContestHistoryRecord> TournamentProxy::historyRq(const ServerMessage& reply) {
  if (!reply.succeeded()) return {};
  return readList<ContestHistoryRecord>(engine::json::at(reply.dt, "ls"));
}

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
