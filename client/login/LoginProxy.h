#pragma once

#include <functional>
#include <string>

#include "client/net/WebApi.h"

namespace client::LoginProxy {

// What the login asks of the game's web API.
using Callback = std::function<void(const HttpData&)>;

void getServerList(Callback callback);
void getSystemTime(Callback callback);
// With the partner's session, for a token of the chosen server.
void loginGame(const std::string& timestamp, Callback callback);
// Before the servers are open.
void signOn(Callback callback);

}  // namespace client::LoginProxy
