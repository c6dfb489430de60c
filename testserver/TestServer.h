#pragma once

#include <filesystem>
#include <functional>
#include <map>
#include <optional>
#include <string>
#include <vector>

#include "engine/base/Files.h"
#include "engine/base/Random.h"
#include "testserver/Battlefield.h"
#include "testserver/MovedClock.h"
#include "testserver/Player.h"

namespace testserver {

// A connection of one client: what it sends comes in by `TestServer::receive`, what it gets goes
// out by `send`. Whoever cuts it says so by `leave`.
struct Client {
  std::function<void(const Json&)> send;
  std::function<void()> close;  // once all is sent
  std::string player;           // empty before the login
};

struct Reply {
  int rc = client::DATA_SUCC;
  Json dt = nullptr;
  int error = 0;  // the request itself is wrong
};

// Stands in for the game server: plain rules, only as deep as the screens need to be used, but
// consistent. It keeps each player's state, takes costs, and pushes what changes.
//
// What it can do stands in <Name>Acts.cpp, each of which has a function of that name:
//
//   void HeroActs(TestServer& on) {
//     on.act("Hero.lock", [](Player& player, const LockHero& ask) -> HeroLocked {
//       client::HeroRecord& hero = player.held(ask.hero);
//       player.pay({.copper = 100});
//       hero.locked = true;
//       return {.hero = hero};
//     });
//   }
//
// An act that refuses changes nothing. One that has changed a profile sends it before the answer.
class TestServer {
 public:
  explicit TestServer(const engine::Clock& clock);

  // Keeps its players in a file of that folder, so that they are there again at the next start.
  void keepIn(const std::filesystem::path& folder);
  // For what is too large to be written after each act. Null when nothing is kept.
  const engine::Files* kept() const { return kept_ ? &*kept_ : nullptr; }

  // Asked and answered are records with `fields`, or Json. Either may be missing.
  template <class Handler>
  void act(const std::string& name, Handler handler) {
    acts_[name] = acted(std::function(std::move(handler)));
  }
  // What the web API and the partner's service want done for a player, whether he is connected or
  // not. Clients cannot ask for it.
  template <class Handler>
  void errand(const std::string& name, Handler handler) {
    errands_[name] = acted(std::function(std::move(handler)));
  }
  Reply runErrand(const std::string& name, const std::string& playerId, const Json& dt);
  // What a feature adds to the snapshot of the login, and to what is sent when a day begins.
  using Section = std::function<void(Player&, Json& dt)>;
  void atLogin(Section section) { loginSections_.push_back(std::move(section)); }
  void atMidnight(Section section) { midnightSections_.push_back(std::move(section)); }
  // What follows from acts, whichever they were: looks at each player whom one has touched, and at
  // all when a day begins.
  void afterActs(std::function<void(Player&)> look) { looks_.push_back(std::move(look)); }

  // What happens by itself, looked at every second. It may change anybody and push to him.
  void whenTimePasses(std::function<void()> work) { works_.push_back(std::move(work)); }
  // What a feature keeps for all players together, in a record like those of one (`Player::part`).
  template <class Part>
  Part& common() {
    return common_.of<Part>();
  }

  // A player is known by his account and his server: "u1@d7". Who has no account plays as "@d1".
  // An act may change others than the one who asks: they too are put back when it refuses.
  Player& player(const std::string& id);
  const std::map<std::string, Player>& players() const { return players_; }
  // Some hundred others on the same server, of all levels: for ladders, friends, lists and chats.
  const std::vector<std::string>& neighbours();
  const std::string& idOf(const Player& player) const;
  static bool isNeighbour(const std::string& id) { return id.find('@') == std::string::npos; }
  // By the id that clients see; null when there is nobody.
  Player* find(const client::WireId& playerId);
  Player* findByName(const std::string& name);
  std::vector<std::string> playing() const;  // at this moment
  // Makes him one who has come some way: heroes, things and money, the guide behind him.
  Player& letIn(const std::string& id);

  const engine::Clock& clock() const { return clock_; }
  std::int64_t now() const { return clock_.wallMs(); }
  engine::Random& random() { return random_; }
  Battlefield& battlefield() { return battlefield_; }

  // What it does wrong on purpose.
  struct Mood {
    bool silent = false;  // never answers
    bool twice = false;   // answers everything twice
    bool idsAsText = false;
    bool pushesFirst = false;          // a push comes between each request and its answer
    int code = 0;                      // refuses with it, before anything has happened,
    std::string codeOf;                // this act alone; empty: all
    std::optional<std::string> loses;  // the next answer to this act gets lost; empty: to any
    std::map<std::string, Json> says;  // to these acts, whatever is true
  };
  Mood mood;

  void receive(Client& client, const Json& message);
  void leave(Client& client);
  void push(Client& client, const std::string& act, Json dt);
  void wantAcks() { wantsAcks_ = true; }
  // Lets time do its work for those who play: stamina comes, and at midnight a new day.
  void passTime();
  void moveClock(std::int64_t ms);
  void makeVeterans();  // of all who play

  // What the web login gives out and the game server asks for.
  static std::string tokenOf(const std::string& account, const std::string& word = "") {
    return "token-" + account + word;
  }
  std::string word;  // in each token, so that nobody can guess one
  // Whoever plays there already is sent away. Null when the token is wrong.
  Player* logIn(Client& client, const Json& dt);
  // For those who are not in yet.
  void serve(const std::string& act, std::function<Reply(Client&, const Json& dt)> answer) {
    logins_[act] = std::move(answer);
  }
  Json userInfo(const Player& player) const { return client::writeRecord(player.user); }
  Json snapshot(Player& player) const;

 private:
  using Act = std::function<Json(Player&, const Json& dt)>;
  template <class Answer, class... Ask>
  static Act acted(std::function<Answer(Player&, Ask...)> handler) {
    return [handler = std::move(handler)](Player& player, const Json& dt) -> Json {
      if constexpr (std::is_void_v<Answer>) {
        handler(player, client::readRecord<std::decay_t<Ask>>(dt)...);
        return nullptr;
      } else {
        return client::writeRecord(handler(player, client::readRecord<std::decay_t<Ask>>(dt)...));
      }
    };
  }

  Reply answer(Client& client, const std::string& act, const Json& dt);
  Player* findBy(const std::function<bool(const Player&)>& is);
  // Lets it happen whole or not at all, and tells those whom it has touched.
  Reply happen(const std::function<Reply()>& what);
  void endOfAct();
  void sendSnapshots();
  void sendPushes(std::vector<Player::Push> Player::*pushes);
  void sendPushes(const std::string& id, std::vector<Player::Push> Player::*pushes);
  void sendNews(const std::string& id);  // that no act brings
  void lookAt(Player& player) const;
  void beginDay(Player& player) const;
  void save();

  MovedClock clock_;
  engine::Random random_;
  Battlefield battlefield_{random_};
  std::optional<engine::Files> kept_;
  std::optional<std::int64_t> saveAgainAt_;  // the disk may be full
  bool wantsAcks_ = false;
  std::map<std::string, Act> acts_, errands_;
  std::map<std::string, std::function<Reply(Client&, const Json&)>> logins_;
  std::vector<Section> loginSections_, midnightSections_;
  std::vector<std::function<void()>> works_;
  Parts common_;
  std::vector<std::function<void(Player&)>> looks_;
  std::map<std::string, Player> players_;
  std::vector<std::string> neighbours_;
  std::map<std::string, Client*> playing_;
  bool acting_ = false;
  std::map<std::string, Player> before_;  // those whom the present act has touched, as they were
};

}  // namespace testserver
