#include "testserver/TournamentPast.h"

#include <fmt/format.h>

#include "client/tables/StaticData.h"
#include "testserver/Mailbox.h"
#include "testserver/ServerTables.h"

namespace testserver {
namespace {

struct PrizeRow {
  static constexpr const char *file = "server_data/contestPrizes.json", *column = "id";
  int id = 0;
  std::string name;
  std::vector<client::ItemRef> things;
};
template <class Visitor>
void columns(Visitor& cell, PrizeRow& row) {
  cell("id", row.id);
  cell("name", row.name);
  cell("things", row.things);
}
int keyOf(const PrizeRow& row) { return row.id; }
const PrizeRow& rowOf(int prize) { return *serverTable<PrizeRow>().find(prize); }

}  // namespace

void fields(client::Fields& field, TournamentPast& past) {
  field("best", past.best);
  field("fights", past.fights);
}
void TournamentPast::add(client::ContestHistoryRecord fight) {
  fights.insert(fights.begin(), std::move(fight));
  if (fights.size() > most) fights.pop_back();
}
std::string TournamentPast::bestPlace() const { return best ? rowOf(best).name : "暂无"; }

void award(Player& player, Prize prize, std::int64_t now) {
  const PrizeRow& row = rowOf(static_cast<int>(prize));
  post(player,
       {.tp = client::MailKind::system,
        .title = "群英会奖励",
        .content = fmt::format("今天的群英会你得到了【{}】的奖励，请查收。", row.name),
        .tls = row.things},
       now);
}

// Who loses the final is second, who loses a semi-final one of four.
void awardPlace(Player& player, int lostIn, std::int64_t now) {
  constexpr int finalRound = 5;
  const int prize = lostIn ? finalRound + 2 - lostIn : static_cast<int>(Prize::champion);
  int& best = player.part<TournamentPast>().best;
  best = best ? std::min(best, prize) : prize;
  award(player, static_cast<Prize>(prize), now);
}

}  // namespace testserver
