#pragma once

#include <map>
#include <string>

#include "engine/base/Clock.h"
#include "testserver/Partner.h"

namespace testserver {

using Query = std::map<std::string, std::string>;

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
