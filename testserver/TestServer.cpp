#include "testserver/TestServer.h"

#include <algorithm>
#include <utility>

#include "engine/base/Json.h"

namespace testserver {

// The build writes it: it calls the function of each <Name>Acts.cpp.
void allActs(TestServer& server);

namespace {
constexpr const char* playersFile = "players.json";
}

TestServer::TestServer(const engine::Clock& clock) : clock_(clock) { allActs(*this); }

void TestServer::keepIn(const std::filesystem::path& folder) {
  kept_.emplace(folder);
  const auto text = kept_->readOwn(playersFile);
  const auto known = text ? engine::json::parse(*text) : std::nullopt;
  if (!known || !known->is_object()) return;
  for (const auto& [id, player] : known->items()) players_[id] = client::readRecord<Player>(player);
}

bool TestServer::isNameTaken(const std::string& name) const {
  return std::ranges::any_of(players_,
                             [&](const auto& known) { return known.second.user.username == name; });
}
int TestServer::playerCount() const {
  return static_cast<int>(
      std::ranges::count_if(players_, [](const auto& known) { return known.second.created; }));
}

void TestServer::save() const {
  if (!kept_) return;
  Json players = Json::object();
  for (const auto& [id, player] : players_)
    if (player.created) players[id] = client::writeRecord(player);
  kept_->writeOwn(playersFile, engine::json::write(players));
}

Reply TestServer::answer(Client& client, const std::string& act, const Json& dt) {
  const auto found = acts_.find(act);
  if (found == acts_.end()) return {.error = 3001};
  if (client.player.empty() && act != "User.login" && act != "User.reLogin") return {.error = 3002};
  return found->second(client, players_[client.player], dt);
}

void TestServer::receive(Client& client, const Json& message) {
  const std::string act = engine::json::text(message, "act");
  const Reply reply = answer(client, act, engine::json::at(message, "dt"));
  save();
  if (mood.silent) return;
  if (mood.pushesFirst) push(client, "User.pushNotifications", {{"nfs", Json::array()}});
  Json id = engine::json::at(message, "reqId");
  if (mood.idsAsText) id = engine::json::text(id).value_or("");
  Json said{{"act", reply.error ? "error" : act + "Rq"},
            {"rc", mood.code     ? mood.code
                   : reply.error ? reply.error
                                 : reply.rc},
            {"reqId", id}};
  if (!reply.dt.is_null()) said["dt"] = reply.dt;
  for (int times = mood.twice ? 2 : 1; times > 0; --times) client.send(said);
  if (reply.then && !mood.code) reply.then();
}

Player* TestServer::logIn(Client& client, const Json& dt) {
  const std::string account = engine::json::text(dt, "uid");
  if (!account.empty() && engine::json::text(dt, "tk") != tokenOf(account, word)) return nullptr;
  leave(client);
  client.player = account + "@" + engine::json::text(dt, "sid", "d1");
  if (Client* const before = std::exchange(playing_[client.player], &client)) {
    before->player.clear();
    before->send({{"act", "error"}, {"rc", 3003}});
    before->close();
  }
  Player& player = players_[client.player];
  const std::int64_t today = clock_.wallMs() / 86'400'000;
  if (std::exchange(player.day, today) != today) player.powerBought = 0;
  return &player;
}

void TestServer::leave(Client& client) {
  if (const auto place = playing_.find(client.player);
      place != playing_.end() && place->second == &client)
    playing_.erase(place);
  client.player.clear();
}

void TestServer::push(Client& client, const std::string& act, Json dt) {
  client.send({{"act", act}, {"rc", 1000}, {"dt", std::move(dt)}});
}

}  // namespace testserver
