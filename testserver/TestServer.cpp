#include "testserver/TestServer.h"

#include <algorithm>
#include <utility>

#include "client/tables/StaticData.h"
#include "engine/base/Json.h"
#include "engine/base/Log.h"
#include "testserver/Calendar.h"
#include "testserver/Growth.h"
#include "testserver/Kept.h"

namespace testserver {

// The build writes it: it calls the function of each <Name>Acts.cpp.
void allActs(TestServer& server);

namespace {
constexpr const char* playersFile = "players.json";
constexpr const char* commonFile = "common.json";
constexpr std::int64_t retryMs = 10'000;
}  // namespace

TestServer::TestServer(const engine::Clock& clock) : clock_(clock) { allActs(*this); }

void TestServer::keepIn(const std::filesystem::path& folder) {
  kept_.emplace(folder);
  const Json players = readKept(*kept_, playersFile);
  // Ladders and contests name their players: without them they begin anew.
  if (!players.empty()) common_ = client::readRecord<Parts>(readKept(*kept_, commonFile));
  for (const auto& [id, player] : players.items())
    players_[id] = client::readRecord<Player>(player);
}

void TestServer::save() {
  if (!kept_) return;
  Json players = Json::object();
  for (const auto& [id, player] : players_)
    if (player.created && !isNeighbour(id)) players[id] = client::writeRecord(player);
  const bool saved = kept_->writeOwn(playersFile, engine::json::write(players)) &&
                     kept_->writeOwn(commonFile, engine::json::write(client::writeRecord(common_)));
  saveAgainAt_ = saved ? std::nullopt : std::optional(now() + retryMs);
}

Player& TestServer::player(const std::string& id) {
  Player& player = players_[id];
  if (acting_) before_.try_emplace(id, player);
  // Whoever plays hears of the new day from `passTime`. Others have theirs when something happens
  // to them: what it counts must not count for an old one.
  if (!playing_.contains(id)) beginDay(player);
  return player;
}

const std::string& TestServer::idOf(const Player& player) const {
  return std::ranges::find(players_, &player, [](const auto& one) { return &one.second; })->first;
}

Reply TestServer::answer(Client& client, const std::string& act, const Json& dt) {
  if (mood.code && (mood.codeOf.empty() || mood.codeOf == act)) return {.rc = mood.code};
  if (const auto said = mood.says.find(act); said != mood.says.end()) return {.dt = said->second};
  if (const auto login = logins_.find(act); login != logins_.end())
    return login->second(client, dt);
  const auto found = acts_.find(act);
  if (found == acts_.end()) return {.error = Fault::unknownAct};
  if (client.player.empty()) return {.error = Fault::notLoggedIn};
  Player& who = player(client.player);
  if (!who.created && act != "User.create") return {.error = Fault::notLoggedIn};
  return {.dt = found->second(who, dt)};
}

Reply TestServer::happen(const std::function<Reply()>& what) {
  Reply reply;
  const Parts common = common_;
  const auto undo = [&](const Reply& instead) {
    for (auto& [id, before] : before_) players_[id] = before;
    common_ = common;
    reply = instead;
  };
  acting_ = true;
  try {
    reply = what();
    for (const auto& touched : before_) lookAt(players_[touched.first]);
  } catch (const Refused& refused) {
    undo({.rc = refused.code, .dt = refused.dt});
  } catch (const std::exception& fault) {  // of ours: it must not end the game that runs beside
    engine::log::error("the server: {}", fault.what());
    undo({.error = Fault::ofServer});
  }
  acting_ = false;
  if (!before_.empty()) save();
  for (const auto& [id, before] : before_) {
    Player& player = players_[id];
    if (const Json now = userInfo(player); before.created && now != userInfo(before))
      player.pushes.insert(player.pushes.begin(), {"User.pushUser", {{"uinfo", now}}});
  }
  sendPushes(&Player::pushes);
  return reply;
}

void TestServer::endOfAct() {
  sendPushes(&Player::laterPushes);
  before_.clear();
}

Reply TestServer::runErrand(const std::string& name, const std::string& playerId, const Json& dt) {
  const auto errand = errands_.find(name);
  if (errand == errands_.end() || !players_.contains(playerId)) return {.rc = Code::gone};
  const Reply reply = happen([&] { return Reply{.dt = errand->second(player(playerId), dt)}; });
  endOfAct();
  return reply;
}

void TestServer::receive(Client& client, const Json& message) {
  passTime();
  const std::string act = engine::json::text(message, "act");
  const Reply reply = happen([&] { return answer(client, act, engine::json::at(message, "dt")); });
  if (mood.pushesFirst) push(client, "User.pushNotifications", {{"nfs", Json::array()}});
  const bool lost = mood.loses && (mood.loses->empty() || *mood.loses == act);
  if (lost) mood.loses.reset();
  if (!lost && !mood.silent) {
    Json id = engine::json::at(message, "reqId");
    if (mood.idsAsText) id = engine::json::text(id).value_or("");
    Json said{{"act", reply.error ? "error" : act + "Rq"},
              {"rc", reply.error ? reply.error : reply.rc},
              {"reqId", id}};
    if (!reply.dt.is_null()) said["dt"] = reply.dt;
    for (int times = mood.twice ? 2 : 1; times > 0; --times) client.send(said);
  }
  endOfAct();
}

void TestServer::sendPushes(std::vector<Player::Push> Player::*pushes) {
  for (const auto& touched : before_) sendPushes(touched.first, pushes);
}
void TestServer::sendPushes(const std::string& id, std::vector<Player::Push> Player::*pushes) {
  for (Player::Push& one : std::exchange(players_[id].*pushes, {}))
    // Sending may show that he has gone.
    if (const auto place = playing_.find(id); place != playing_.end())
      push(*place->second, one.act, std::move(one.dt));
}

void TestServer::sendNews(const std::string& id) {
  sendPushes(id, &Player::pushes);
  sendPushes(id, &Player::laterPushes);
}

void TestServer::lookAt(Player& player) const {
  if (!player.created) return;
  for (const auto& look : looks_) look(player);
}

void TestServer::beginDay(Player& player) const {
  const int now = today(clock_);
  if (std::exchange(player.day, now) != now) player.daily = {};
}

void TestServer::passTime() {
  const auto playing = playing_;  // sending may show that one has gone
  for (const auto& [id, client] : playing) {
    Player& player = players_[id];
    if (rules::rest(player.user, now()))
      push(*client, "User.pushUser", {{"uinfo", userInfo(player)}});
    if (player.day == today(clock_)) continue;
    beginDay(player);
    if (!player.created) continue;
    Json dt{{"uinfo", userInfo(player)}};
    for (const Section& section : midnightSections_) section(player, dt);
    push(*client, "User.pushMidnightData", std::move(dt));
    lookAt(player);
    sendNews(id);
  }
  happen([this] {
    for (const auto& work : works_) work();
    return Reply();
  });
  endOfAct();
  if (saveAgainAt_ && now() >= *saveAgainAt_) save();
}

void TestServer::moveClock(std::int64_t ms) {
  clock_.move(ms);
  passTime();
  sendSnapshots();  // so that they know the time
}

void TestServer::makeVeterans() {
  for (const auto& place : playing_) {
    const client::UserInfoRecord before = player(place.first).user;
    client::UserInfoRecord& user = letIn(place.first).user;
    if (before.username.empty()) continue;
    // Others know him by these.
    user.username = before.username;
    user.playerId = before.playerId;
    user.imgId = before.imgId;
  }
  save();
  sendSnapshots();
}

void TestServer::sendSnapshots() {
  const auto playing = playing_;
  for (const auto& [id, client] : playing) {
    Player& player = players_[id];
    if (!player.created) continue;
    push(*client, "User.pushUserData", snapshot(player));
    lookAt(player);
    sendNews(id);
  }
}

std::vector<std::string> TestServer::playing() const {
  std::vector<std::string> ids;
  for (const auto& place : playing_) ids.push_back(place.first);
  return ids;
}

Player* TestServer::logIn(Client& client, const Json& dt) {
  const std::string account = engine::json::text(dt, "uid");
  if (!account.empty() && engine::json::text(dt, "tk") != tokenOf(account, word)) return nullptr;
  const std::string id = account + "@" + engine::json::text(dt, "sid", "d1");
  constexpr std::size_t longest = 100;  // players are kept under it
  if (id.size() > longest) return nullptr;
  leave(client);
  client.player = id;
  if (Client* const before = std::exchange(playing_[client.player], &client)) {
    before->player.clear();
    before->send({{"act", "error"}, {"rc", Fault::loggedInElsewhere}});
    before->close();
  }
  Player& player = this->player(client.player);
  beginDay(player);
  rules::rest(player.user, now());
  // Files may be older than the rules.
  for (client::HeroRecord& hero : player.heroes) rules::fillValues(player, hero);
  return &player;
}

void TestServer::leave(Client& client) {
  if (const auto place = playing_.find(client.player);
      place != playing_.end() && place->second == &client)
    playing_.erase(place);
  client.player.clear();
}

void TestServer::push(Client& client, const std::string& act, Json dt) {
  client.send({{"act", act}, {"rc", client::DATA_SUCC}, {"dt", std::move(dt)}});
}

Json TestServer::snapshot(Player& player) const {
  Json dt{{"uinfo", userInfo(player)},
          {"hls", client::writeRecord(player.heroes)},
          {"eqs", client::writeRecord(player.equipment)},
          {"tls", client::writeRecord(player.tools)},
          {"sts", client::writeRecord(player.gems)},
          {"st", now()},
          {"scfg", {{"ack", wantsAcks_ ? 1 : 0}, {"hbmx", client::mostBagPlaces}}}};
  for (const Section& section : loginSections_) section(player, dt);
  return dt;
}

}  // namespace testserver
