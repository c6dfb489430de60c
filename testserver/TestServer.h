#pragma once

#include <cstdint>
#include <filesystem>
#include <functional>
#include <map>
#include <optional>
#include <string>
#include <vector>

#include "client/store/PlayerState.h"
#include "engine/base/Clock.h"
#include "engine/base/Files.h"

namespace testserver {

using engine::Json;

// One player as the server knows him.
struct Player {
  bool created = false;
  client::UserInfoRecord user;
  std::vector<client::HeroRecord> heroes;
  std::vector<client::EquipmentRecord> equipment;
  std::vector<client::ItemRef> tools;
  std::vector<std::string> guideKeys;
  std::vector<std::string> badges;
  std::vector<std::string> usedCodes;
  int powerBought = 0;  // on that day
  std::int64_t day = 0;
  Json ladder = Json::object();  // as it is sent, like the chapters
  Json chapters = Json::array();
  client::StageId stage, eliteStage;  // the newest that may be fought
};
template <class Visitor>
void fields(Visitor& field, Player& player) {
  field("created", player.created);
  field("user", player.user);
  field("heroes", player.heroes);
  field("equipment", player.equipment);
  field("tools", player.tools);
  field("guideKeys", player.guideKeys);
  field("badges", player.badges);
  field("usedCodes", player.usedCodes);
  field("powerBought", player.powerBought);
  field("day", player.day);
  field("ladder", player.ladder);
  field("chapters", player.chapters);
  field("stage", player.stage);
  field("eliteStage", player.eliteStage);
}

// A connection of one client: what it sends comes in by `TestServer::receive`, what it gets goes
// out by `send`. Whoever cuts it says so by `leave`.
struct Client {
  std::function<void(const Json&)> send;
  std::function<void()> close;  // once all is sent
  std::string player;           // empty before the login
};

struct Reply {
  int rc = 1000;
  Json dt = nullptr;
  int error = 0;               // the request itself is wrong
  std::function<void()> then;  // runs after the reply has gone out
};

// Stands in for the game server: plain rules, only as deep as the screens need to be used, but
// consistent. It keeps each player's state, takes costs, and pushes what changes.
class TestServer {
 public:
  explicit TestServer(const engine::Clock& clock);

  // Keeps its players in a file of that folder, so that they are there again at the next start.
  void keepIn(const std::filesystem::path& folder);

  // What it does wrong on purpose.
  struct Mood {
    bool silent = false;  // never answers
    bool twice = false;   // answers everything twice
    bool idsAsText = false;
    bool pushesFirst = false;  // a push comes between each request and its answer
    int code = 0;              // in place of what it means to say
  };
  Mood mood;

  void receive(Client& client, const Json& message);
  void leave(Client& client);

  // What the web login gives out and the game server asks for.
  static std::string tokenOf(const std::string& account, const std::string& word = "") {
    return "token-" + account + word;
  }
  std::string word;  // in each token, so that nobody can guess one
  // A player is known by his account and his server: "u1@d7". Who has no account plays as "@d1".
  Player& player(const std::string& id) { return players_[id]; }
  // Makes him one who has come some way: heroes, things and money, the guide behind him.
  Player& letIn(const std::string& id);
  void push(Client& client, const std::string& act, Json dt);
  void wantAcks() { wantsAcks_ = true; }
  Json userInfo(const Player& player) const;

  using Act = std::function<Reply(Client&, Player&, const Json& dt)>;
  void serve(const std::string& act, Act answer) { acts_[act] = std::move(answer); }

  const engine::Clock& clock() const { return clock_; }
  bool isNameTaken(const std::string& name) const;
  int playerCount() const;  // who has chosen a name
  // Whoever plays there already is sent away.
  Player* logIn(Client& client, const Json& dt);
  // Wins so many chapters with all their stars; the next one's first stage is open then.
  static void leadThrough(Player& player, client::SceneType type, std::size_t chapters);
  Json snapshot(const Player& player) const;

 private:
  Reply answer(Client& client, const std::string& act, const Json& dt);
  void save() const;

  const engine::Clock& clock_;
  std::optional<engine::Files> kept_;
  bool wantsAcks_ = false;
  std::map<std::string, Act> acts_;
  std::map<std::string, Player> players_;
  std::map<std::string, Client*> playing_;
};

}  // namespace testserver
