#include "testserver/TournamentDay.h"

#include <algorithm>

#include "testserver/Entry.h"

namespace testserver {

void fields(client::Fields& field, TournamentDay::Place& place) {
  field("holder", place.holder);
  field("lostIn", place.lostIn);
}
void fields(client::Fields& field, TournamentDay::Contender& one) {
  field("who", one.who);
  field("fight", one.fight);
  field("opponent", one.opponent);
  field("message", one.message);
  field("coolDownEnds", one.coolDownEnds);
  field("defended", one.defended);
  field("backed", one.backed, -1);
}
void fields(client::Fields& field, TournamentDay& day) {
  field("midnight", day.midnight);
  field("moment", day.moment);
  field("nextVisit", day.nextVisit);
  field("places", day.places);
  field("contenders", day.contenders);
}

void fields(client::Fields& field, TournamentMatches::Match& match) {
  field("round", match.round);
  field("attacker", match.attacker);
  field("defender", match.defender);
  field("told", match.told);
}
void fields(client::Fields& field, TournamentMatches& matches) {
  field("midnight", matches.midnight);
  field("all", matches.all);
}

int TournamentDay::placeOf(const std::string& who) const {
  const auto found = std::ranges::find(places, who, &Place::holder);
  return found == places.end() ? 0 : static_cast<int>(found - places.begin()) + 1;
}
int TournamentDay::taken() const {
  return static_cast<int>(
      std::ranges::count_if(places, [](const Place& place) { return !place.holder.empty(); }));
}
TournamentDay::Contender& TournamentDay::of(const std::string& who) {
  return entryOf(contenders, &Contender::who, who);
}

}  // namespace testserver
