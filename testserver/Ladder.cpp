#include "testserver/Ladder.h"

#include <fmt/format.h>

#include <algorithm>

#include "client/store/Ladder.h"
#include "testserver/Calendar.h"
#include "testserver/Mailbox.h"

namespace testserver {
namespace {

using client::ItemType;

constexpr std::int64_t betweenFights = 10 * 60 * 1000;  // of neighbours

}  // namespace

void fields(client::Fields& field, LadderBook& book) {
  field("order", book.order);
  field("paid", book.paid);
}
void fields(client::Fields& field, LadderStanding& standing) { field("best", standing.best); }

std::vector<std::string>& Ladder::order() {
  auto& order = on_.common<LadderBook>().order;
  if (order.size() < on_.neighbours().size())
    for (const std::string& one : on_.neighbours())
      if (!std::ranges::count(order, one)) order.push_back(one);
  return order;
}

int Ladder::placeOf(const Player& player) {
  const auto found = std::ranges::find(order(), on_.idOf(player));
  return found == order().end() ? 0 : static_cast<int>(found - order().begin()) + 1;
}

int Ladder::join(Player& player) {
  if (const int place = placeOf(player)) return place;
  order().push_back(on_.idOf(player));
  return player.part<LadderStanding>().best = size();
}

const Player& Ladder::at(int place) {
  return on_.players().at(order().at(static_cast<std::size_t>(place) - 1));
}

void Ladder::swap(int from, int to) {
  std::swap(order().at(static_cast<std::size_t>(from) - 1),
            order().at(static_cast<std::size_t>(to) - 1));
}

void Ladder::exchange(Player& winner, const Player& beaten) {
  const int from = placeOf(winner), to = placeOf(beaten);
  if (to >= from) return;
  swap(from, to);
  int& best = winner.part<LadderStanding>().best;
  best = best ? std::min(best, to) : to;
}

// --- What happens by itself

void Ladder::passTime() {
  if (on_.playing().empty()) return;
  const int date = today(on_.clock());
  if (const int paid = std::exchange(on_.common<LadderBook>().paid, date); paid && paid != date)
    pay();
  if (on_.now() < nextFight_) return;
  if (nextFight_) letNeighbourFight();
  nextFight_ = on_.now() + betweenFights;
}

void Ladder::pay() {
  for (int place = 1; place <= size(); ++place) {
    const std::string& who = order().at(static_cast<std::size_t>(place) - 1);
    const auto [ingots, prestige] = client::DataManager::getPkRankScore(place);
    if (on_.isNeighbour(who) || !(ingots || prestige)) continue;
    post(on_.player(who),
         {.tp = client::MailKind::system,
          .title = "论剑排名奖励",
          .content = fmt::format("你在论剑中排名第{}，奖励请查收。", place),
          .tls = {{ItemType::ingots, static_cast<int>(ItemType::ingots), ingots},
                  {ItemType::prestige, static_cast<int>(ItemType::prestige), prestige}}},
         on_.now());
  }
}

// So that places change while a player is away.
void Ladder::letNeighbourFight() {
  const int from = on_.random().whole(2, size());
  const int to = from - on_.random().whole(1, std::max(1, from / 5));
  if (!on_.isNeighbour(order().at(static_cast<std::size_t>(from) - 1))) return;
  const Encounter encounter{.attackers = teamOf(at(from)), .defenders = teamOf(at(to))};
  if (encounter.defenders.empty() ||
      on_.battlefield().decide(encounter).result == client::FightOutcome::attackerWon)
    swap(from, to);
}

}  // namespace testserver
