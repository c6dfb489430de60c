#pragma once

#include <string>
#include <string_view>

#include "engine/net/Http.h"

// What can be told to the web beside the game's own requests. Nobody waits for the answers, and
// none is repeated.
namespace client::NetHttpReq {

// An order that the shop has begun.
struct Order {
  std::string reqFee;   // the store's number
  std::string tradeId;  // ours
};

inline constexpr const char* createOrderPath = "/webApi/createOrder.do";
// What an order for real money says of itself.
engine::WebValues tradeOrder(int amount, const std::string& tradeName);
void getTradeOrder(int amount, const std::string& tradeName);
void sendAppStoreOrder(const std::string& receipt, const Order& order);
void sendErrorLog(std::string_view error);
void sendDot(int act);  // a step of the player's way, for statistics

// Seals an order. This partner asks for no seal: the text stays as it is.
inline std::string getSign(std::string text) { return text; }

}  // namespace client::NetHttpReq
