#include "testserver/PointsBook.h"

#include <algorithm>

#include "testserver/Entry.h"

namespace testserver {

void fields(client::Fields& field, PointsBook::Row& row) {
  field("who", row.who);
  field("points", row.points);
  field("fights", row.fights);
  field("streak", row.streak);
  field("longest", row.longest);
  field("week", row.week);
}
void fields(client::Fields& field, PointsBook& book) {
  field("day", book.day);
  field("round", book.round);
  field("weekEnds", book.weekEnds);
  field("nextFight", book.nextFight);
  field("rows", book.rows);
}
PointsBook::Row& PointsBook::of(const std::string& who) { return entryOf(rows, &Row::who, who); }

void fields(client::Fields& field, PointsPlayer::Place& place) {
  field("hero", place.hero);
  field("place", place.place);
}
void fields(client::Fields& field, PointsPlayer& player) {
  field("restedAt", player.restedAt);
  field("team", player.team);
  field("hasTeam", player.hasTeam);
  field("packs", player.packs);
  field("packsMade", player.packsMade);
}

int PointsPlayer::vigour(std::int64_t now) const {
  const std::int64_t rest = std::max<std::int64_t>(0, restedAt - now);
  return client::ThousandInfoRecord::mostVigour -
         static_cast<int>((rest + vigourInterval - 1) / vigourInterval);
}
std::int64_t PointsPlayer::untilNext(std::int64_t now) const {
  if (restedAt <= now) return 0;
  const std::int64_t part = (restedAt - now) % vigourInterval;
  return part ? part : vigourInterval;
}
void PointsPlayer::tire(std::int64_t now) { restedAt = std::max(restedAt, now) + vigourInterval; }

}  // namespace testserver
