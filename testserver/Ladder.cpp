#include "testserver/Ladder.h"

#include <algorithm>

namespace testserver {

void fields(client::Fields& field, LadderStanding& standing) {
  field("place", standing.place);
  field("best", standing.best);
}

std::vector<std::string>& Ladder::all() {
  if (order_.empty()) order_ = on_.neighbours();
  return order_;
}

int Ladder::placeOf(const Player& player) {
  for (std::size_t i = 0; i < all().size(); ++i)
    if (on_.players().at(order_[i]).user.playerId == player.user.playerId)
      return static_cast<int>(i) + 1;
  for (const auto& [account, known] : on_.players()) {
    if (known.user.playerId != player.user.playerId) continue;
    const int kept = on_.player(account).part<LadderStanding>().place;
    const auto size = static_cast<int>(order_.size());
    const int place = kept > 0 ? std::min(kept, size + 1) : size + 1;
    order_.insert(order_.begin() + place - 1, account);
    keepPlace(account);
    return place;
  }
  return 0;
}

const std::string& Ladder::at(int place) { return all().at(static_cast<std::size_t>(place) - 1); }

void Ladder::exchange(Player& winner, Player& beaten) {
  const int from = placeOf(winner), to = placeOf(beaten);
  if (to >= from) return;
  std::swap(order_[static_cast<std::size_t>(from) - 1], order_[static_cast<std::size_t>(to) - 1]);
  keepPlace(at(from));
  keepPlace(at(to));
}

void Ladder::keepPlace(const std::string& account) {
  const auto found = std::ranges::find(order_, account);
  auto& standing = on_.player(account).part<LadderStanding>();
  standing.place = static_cast<int>(found - order_.begin()) + 1;
  standing.best = standing.best ? std::min(standing.best, standing.place) : standing.place;
}

}  // namespace testserver
