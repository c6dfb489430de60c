#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "testserver/Player.h"

namespace testserver {

// What a player has ordered for real money. Whoever rewards recharging reads it; the sum of all is
// in his profile (`payAmount`, ten a yuan).
struct Order {
  std::string id;
  int package = 0;
  int yuan = 0;
  std::int64_t paidAt = 0;  // 0: not yet

  bool isPaid() const { return paidAt > 0; }
};
struct Payments {
  static constexpr const char* key = "payments";
  std::vector<Order> orders;
  std::int64_t monthCardUntil = 0;

  bool hasBought(int package) const;
};
void fields(client::Fields& field, Order& order);
void fields(client::Fields& field, Payments& payments);

constexpr int ingotsPerYuan = 10;  // of what counts for the VIP level

}  // namespace testserver
