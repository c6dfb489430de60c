#pragma once

#include <initializer_list>
#include <string_view>

#include "engine/base/Json.h"

// Requests for whose answers nobody waits: what comes back is routed like a push.
namespace client::NetReq {

using engine::Json;

// Any act of the server, with its values in their order. Null leaves one out.
void ask(std::string_view act, std::initializer_list<Json> values = {});

void login();
void loginAgain();                                    // answers with all that the login brings
void acknowledge(int request, std::string_view act);  // request 0: of a push
// A present of the tutorial.
void receiveGuideGift(int giftBag);

}  // namespace client::NetReq
