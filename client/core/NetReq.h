#pragma once

#include <string_view>

// Requests for whose answers nobody waits: what comes back is routed like a push.
namespace client::NetReq {

void User_login();
void User_reLogin();                                 // answers with all that the login brings
void System_ack(int request, std::string_view act);  // request 0: of a push
void User_recordGuideStep(std::string_view key);
// A present of the tutorial.
void Activity_receiveRookieGuideGiftBag(int giftBag);

}  // namespace client::NetReq
