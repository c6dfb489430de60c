#include "testserver/TestServer.h"

#include "engine/base/Json.h"

namespace testserver {

TestServer::TestServer(const engine::Clock& clock) : clock_(clock) {
  serveUser();
  serveRewards();
}

void TestServer::receive(Client& client, const Json& message) {
  const std::string act = engine::json::text(message, "act");
  const auto answer = acts_.find(act);
  Reply reply{.rc = 3001};
  if (answer != acts_.end())
    reply = answer->second(client, players_[client.player], engine::json::at(message, "dt"));
  client.send({{"act", act + "Rq"},
               {"rc", reply.rc},
               {"dt", reply.dt},
               {"reqId", engine::json::at(message, "reqId")}});
  if (reply.then) reply.then();
}

void TestServer::push(Client& client, const std::string& act, Json dt) {
  client.send({{"act", act}, {"rc", 1000}, {"dt", std::move(dt)}});
}

}  // namespace testserver
