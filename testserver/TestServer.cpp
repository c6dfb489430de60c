#include "testserver/TestServer.h"

#include "engine/base/Json.h"

namespace testserver {
namespace {
constexpr const char* playersFile = "players.json";
}

TestServer::TestServer(const engine::Clock& clock) : clock_(clock) {
  serveUser();
  serveRewards();
}

void TestServer::keepIn(const std::filesystem::path& folder) {
  kept_.emplace(folder);
  const auto text = kept_->readOwn(playersFile);
  const auto known = text ? engine::json::parse(*text) : std::nullopt;
  if (!known || !known->is_object()) return;
  for (const auto& [id, player] : known->items()) players_[id] = client::readRecord<Player>(player);
}

void TestServer::save() const {
  if (!kept_) return;
  Json players = Json::object();
  for (const auto& [id, player] : players_)
    if (player.created) players[id] = client::writeRecord(player);
  kept_->writeOwn(playersFile, engine::json::write(players));
}

void TestServer::receive(Client& client, const Json& message) {
  const std::string act = engine::json::text(message, "act");
  const auto answer = acts_.find(act);
  Reply reply{.rc = 3001};
  if (answer != acts_.end())
    reply = answer->second(client, players_[client.player], engine::json::at(message, "dt"));
  save();
  if (mood.silent) return;
  if (mood.pushesFirst) push(client, "User.pushNotifications", {{"nfs", Json::array()}});
  Json id = engine::json::at(message, "reqId");
  if (mood.idsAsText) id = engine::json::text(id).value_or("");
  for (int times = mood.twice ? 2 : 1; times > 0; --times)
    client.send({{"act", act + "Rq"},
                 {"rc", mood.code ? mood.code : reply.rc},
                 {"dt", reply.dt},
                 {"reqId", id}});
  if (reply.then) reply.then();
}

void TestServer::push(Client& client, const std::string& act, Json dt) {
  client.send({{"act", act}, {"rc", 1000}, {"dt", std::move(dt)}});
}

}  // namespace testserver
