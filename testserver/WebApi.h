#pragma once

#include <filesystem>
#include <map>
#include <optional>
#include <string>

#include "engine/base/Clock.h"
#include "engine/base/Files.h"
#include "engine/base/Json.h"

namespace testserver {

using engine::Json;
class TestServer;
using Query = std::map<std::string, std::string>;

// Stands in for the partner's account service, which the client reaches through the platform's
// bridge.
class Partner {
 public:
  explicit Partner(TestServer& game) : game_(game) {}

  // Reads the accounts of earlier runs and keeps what is new: who bound one must get in again.
  void keepIn(const std::filesystem::path& folder);
  // Answers a call of the bridge.
  Json call(const Json& request);
  bool isOpen(const std::string& userId, const std::string& sessionId) const;

  int refuseWith = 0;   // 2000 or 3000: how calls end
  bool terse = false;   // leaves the status out when all is well
  int refusedCall = 0;  // the number of the one that ends so; 0: every call

 private:
  Json judge(const Json& request);
  void save() const;
  void countIn(const std::string& userId);

  struct Account {
    std::string userId, password, session;
    bool bound = false;
  };
  static Json failure(const std::string& words) { return {{"status", 3000}, {"error", words}}; }

  TestServer& game_;                         // gets what was paid for
  std::map<std::string, Account> accounts_;  // by name
  int lastUser_ = 0;
  int lastSession_ = 0;
  std::optional<engine::Files> kept_;
};

// Stands in for the game's web API: servers, time, the login that gives a token for the game
// server.
class WebApi {
 public:
  WebApi(const engine::Clock& clock, const Partner& partner, TestServer& game)
      : clock_(clock), partner_(partner), game_(game) {}

  Json answer(const std::string& path, const Query& query);

  bool opened = true;  // before the servers open players can only sign in
  bool full = false;   // nobody else can log in
  std::string closed;  // a server that has left the list
  int gamePort = 20000;
  std::string word;  // in each token; see TestServer
  // What a client learns about newer versions.
  Json versions{{"apkUrl", ""}, {"resUrl", ""}, {"verUrl", ""}};
  int versionCode = 1000;

 private:
  Json signIn() const;
  Json createOrder(const Query& query);

  const engine::Clock& clock_;
  const Partner& partner_;
  TestServer& game_;
  int signedIn_ = 1024;
};

}  // namespace testserver
