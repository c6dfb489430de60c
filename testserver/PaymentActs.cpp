#include "testserver/Payments.h"

#include <fmt/format.h>

#include <algorithm>

#include "client/store/Payments.h"
#include "client/store/Vip.h"
#include "client/tables/StaticData.h"
#include "testserver/Deeds.h"
#include "testserver/Festivals.h"
#include "testserver/ServerTables.h"
#include "testserver/TestServer.h"

namespace testserver {
namespace {

constexpr std::int64_t monthCardMs = 30LL * 24 * 3'600'000;

struct PackageRow {
  static constexpr const char *file = "server_data/packages.json", *column = "id";
  int id = 0;
  int yuan = 0;
  int ingots = 0;
  std::string name, text;
};
template <class Visitor>
void columns(Visitor& cell, PackageRow& row) {
  cell("id", row.id);
  cell("yuan", row.yuan);
  cell("ingots", row.ingots);
  cell("name", row.name);
  cell("text", row.text);
}
int keyOf(const PackageRow& row) { return row.id; }
client::Table<PackageRow>& packages() { return serverTable<PackageRow>(); }

struct Catalogue {
  std::vector<client::GoldSetRecord> packages;
};
void fields(client::Fields& field, Catalogue& catalogue) { field("gss", catalogue.packages); }

Catalogue catalogue(Player& player) {
  Catalogue all;
  for (const PackageRow& row : packages().rows())
    all.packages.push_back({.gold = row.ingots,
                            .title = row.name,
                            .description = row.text,
                            .money = row.yuan,
                            .id = row.id,
                            .first = !player.part<Payments>().hasBought(row.id)});
  return all;
}

// What the web API asks for, and what it hands on to the client and the partner.
struct OrderPackage {
  int package = 0;
};
void fields(client::Fields& field, OrderPackage& ask) { field("waresId", ask.package); }
struct Ordered {
  std::string order;
  int package = 0;
  int yuan = 0;
  int quantity = 1;
};
void fields(client::Fields& field, Ordered& made) {
  field("gameOrderId", made.order);
  field("waresId", made.package);
  field("price", made.yuan);
  field("quantity", made.quantity);
}

// The price follows from the package, whatever the client says.
Ordered order(Player& player, const OrderPackage& ask) {
  const PackageRow* package = packages().find(ask.package);
  player.must(player.created && package, Code::gone);
  auto& orders = player.part<Payments>().orders;
  orders.push_back({.id = fmt::format("{}-{}", player.user.playerId.text(), orders.size() + 1),
                    .package = package->id,
                    .yuan = package->yuan});
  return {.order = orders.back().id, .package = package->id, .yuan = package->yuan};
}

struct PaidOrder {
  std::string order;
};
void fields(client::Fields& field, PaidOrder& paid) { field("gameOrderId", paid.order); }

// The partner may say it again: it counts once.
void credit(Player& player, const PaidOrder& paid, std::int64_t now) {
  auto& payments = player.part<Payments>();
  const auto order = std::ranges::find(payments.orders, paid.order, &Order::id);
  player.must(order != payments.orders.end(), Code::gone);
  if (order->isPaid()) return;
  const PackageRow* package = packages().find(order->package);
  player.must(package, Code::gone);
  const int times = payments.hasBought(package->id) ? 1 : 2;
  order->paidAt = now;
  player.user.gold += std::int64_t{package->ingots} * times;
  const std::int64_t recharge = std::int64_t{ingotsPerYuan} * order->yuan;
  player.user.payAmount += recharge;
  recharged(player, recharge);
  player.user.vipLevel = client::vipProgress(player.user.vipLevel, player.user.payAmount).level;
  if (order->yuan == client::GoldSetRecord::monthCard)
    payments.monthCardUntil = std::max(now, payments.monthCardUntil) + monthCardMs;
}

// Each day on which it runs brings its task.
void useMonthCard(Player& player, std::int64_t now) {
  const bool runs = player.part<Payments>().monthCardUntil > now;
  if (runs && timesToday(player, Deed::monthCard) == 0) did(player, Deed::monthCard);
}

}  // namespace

bool Payments::hasBought(int package) const {
  return std::ranges::any_of(
      orders, [&](const Order& order) { return order.package == package && order.isPaid(); });
}

void fields(client::Fields& field, Order& order) {
  field("id", order.id);
  field("package", order.package);
  field("yuan", order.yuan);
  field("paidAt", order.paidAt);
}
void fields(client::Fields& field, Payments& payments) {
  field("orders", payments.orders);
  field("monthCardUntil", payments.monthCardUntil);
}

void PaymentActs(TestServer& on) {
  on.act("System.goldSetList", catalogue);
  const auto beginDay = [&on](Player& player, Json& /*dt*/) { useMonthCard(player, on.now()); };
  on.atLogin(beginDay);
  on.atMidnight(beginDay);
  on.errand("createOrder", order);
  on.errand("creditOrder", [&on](Player& player, const PaidOrder& paid) {
    credit(player, paid, on.now());
    useMonthCard(player, on.now());
  });
}

}  // namespace testserver
