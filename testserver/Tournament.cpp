#include "testserver/Tournament.h"

#include <fmt/format.h>

#include <algorithm>

#include "client/events/ArenaEvents.h"
#include "testserver/Calendar.h"
#include "testserver/Kept.h"
#include "testserver/PlayerDetail.h"
#include "testserver/TournamentPast.h"

namespace testserver {
namespace {

using Status = client::ContestStatusRecord;
using Phase = Status::Phase;

constexpr std::int64_t second = 1000, minute = 60 * second;
constexpr int count = client::contestPlaces, inGroup = 8;
constexpr std::int64_t coolDown = 5 * minute;
// Neighbours hurry as long as places are free.
constexpr std::int64_t betweenFirst = 8 * second, betweenLater = 45 * second;
constexpr int weakest = 8;  // among whom a place is fought for

constexpr int at(int hours, int minutes) { return 60 * hours + minutes; }

// The day. A round is watched before the bracket tells who has won it.
struct Moment {
  int begins;  // in minutes after midnight
  Phase phase;
  int told;    // the round whose results are known
  int fought;  // the round that is on; 0: none
  int until;   // when the phase ends, as players count it, and what comes then
  const char* next;
};
constexpr Moment timetable[] = {
    {at(0, 0), Phase::closed, 0, 0, at(12, 10), "报名"},
    {at(12, 10), Phase::signUp, 0, 0, at(12, 30), "第一轮"},
    {at(12, 30), Phase::groups, 0, 1, at(12, 35), "第二轮"},
    {at(12, 31), Phase::groups, 1, 0, at(12, 35), "第二轮"},
    {at(12, 35), Phase::groups, 1, 2, at(12, 40), "第三轮"},
    {at(12, 36), Phase::groups, 2, 0, at(12, 40), "第三轮"},
    {at(12, 40), Phase::groups, 2, 3, at(12, 45), "四强押注"},
    {at(12, 41), Phase::groups, 3, 0, at(12, 45), "四强押注"},
    {at(12, 45), Phase::finals, 3, 0, at(12, 50), "半决赛"},
    {at(12, 50), Phase::finals, 3, 4, at(13, 0), "决赛"},
    {at(12, 51), Phase::finals, 4, 0, at(13, 0), "决赛"},
    {at(13, 0), Phase::finals, 4, 5, at(13, 1), "冠军揭晓"},
    {at(13, 1), Phase::finals, 5, 0, at(24 + 12, 10), ""},
};
constexpr int rounds = 5;
constexpr const char* matchesFile = "tournament.json";
constexpr const char* roundNames[] = {"抢席", "第一轮", "第二轮", "第三轮", "半决赛", "决赛"};

enum Refusal {
  signUpClosed = 2001,
  stillRests = 2002,
  hasPlace = 2003,
  hasNoTeam = 2004,
  noReport = 2001,
  tooPoorToBet = 2001,
  hasBet = 2002,
  betsClosed = 2003,
  playsHimself = 2004,
};

bool takesBets(const Moment& now) {
  return now.phase == Phase::finals && now.told == 3 && now.fought == 0;
}

}  // namespace

// --- The day goes on

// What was kept may have been written under a longer timetable, or by hand.
TournamentDay& Tournament::day() {
  auto& day = on_.common<TournamentDay>();
  day.moment = std::clamp(day.moment, 0, static_cast<int>(std::ssize(timetable)) - 1);
  day.places.resize(count);
  return day;
}

void Tournament::passTime() {
  // Nobody has to play for those who don't look.
  if (watching_.empty() && day().contenders.empty()) return;
  goOn();
  tellAll();
}

// Whoever asks for a report after a restart gets it too.
void Tournament::remember() {
  if (matches_) return;
  matches_.emplace();
  if (on_.kept())
    matches_ = client::readRecord<TournamentMatches>(readKept(*on_.kept(), matchesFile));
  if (matches_->midnight != day().midnight) *matches_ = {.midnight = day().midnight};
  kept_ = matches_->all.size();
}
void Tournament::keep() {
  if (!matches_ || !on_.kept() || kept_ == matches_->all.size()) return;
  kept_ = matches_->all.size();
  on_.kept()->writeOwn(matchesFile, engine::json::write(client::writeRecord(*matches_)));
}

void Tournament::goOn() {
  remember();
  const std::int64_t now = on_.now();
  const std::int64_t midnight = lastMidnight(on_.clock());
  // What was left of another day comes to its end first.
  while (true) {
    TournamentDay& day = this->day();
    while (day.midnight && day.moment + 1 < std::ssize(timetable)) {
      const Moment& next = timetable[day.moment + 1];
      const std::int64_t begins = day.midnight + next.begins * minute;
      if (begins > now) break;
      if (timetable[day.moment].phase == Phase::signUp) receiveVisits(begins);
      ++day.moment;
      if (next.phase == Phase::signUp) day.nextVisit = begins + betweenFirst;
      if (next.fought) playRound(next.fought, begins);
      if (next.told == rounds) payOut();
      changed_ = true;
    }
    if (day.midnight == midnight) break;
    day = {.midnight = midnight, .places = std::vector<TournamentDay::Place>(count)};
    *matches_ = {.midnight = midnight};
    changed_ = true;
  }
  if (timetable[day().moment].phase == Phase::signUp) receiveVisits(now);
}

void Tournament::receiveVisits(std::int64_t until) {
  TournamentDay& day = this->day();
  while (day.nextVisit <= until) {
    sendNeighbour(day.nextVisit);
    day.nextVisit += day.taken() < count ? betweenFirst : betweenLater;
  }
}

// He takes a free place. When there is none he goes for another's, and likes to measure himself
// with players.
void Tournament::sendNeighbour(std::int64_t at) {
  TournamentDay& day = this->day();
  std::vector<std::string> idle;
  for (const std::string& one : on_.neighbours())
    if (!day.placeOf(one) && day.of(one).coolDownEnds <= at) idle.push_back(one);
  if (idle.empty()) return;
  if (day.taken() < count)
    return claimPlace(idle[on_.random().whole(0, static_cast<int>(idle.size()) - 1)], at);
  std::vector<int> players;
  for (int place = 1; place <= count; ++place)
    if (!on_.isNeighbour(day.places[place - 1].holder)) players.push_back(place);
  const int place = players.empty() || on_.random().whole(0, 1)
                        ? on_.random().whole(1, count)
                        : players[on_.random().whole(0, static_cast<int>(players.size()) - 1)];
  const std::int64_t power = player(day.places[place - 1].holder).power();
  challenge(
      *std::ranges::min_element(
          idle, {}, [&](const std::string& one) { return std::abs(player(one).power() - power); }),
      place, at);
}

// --- Places

void Tournament::claimPlace(const std::string& who, std::int64_t at) {
  TournamentDay& day = this->day();
  std::vector<int> free, held;
  for (int place = 1; place <= count; ++place)
    (day.places[place - 1].holder.empty() ? free : held).push_back(place);
  if (free.empty()) {
    std::ranges::sort(held, {},
                      [&](int place) { return player(day.places[place - 1].holder).power(); });
    return challenge(who, held[on_.random().whole(0, weakest - 1)], at);
  }
  day.places[free[on_.random().whole(0, static_cast<int>(free.size()) - 1)] - 1].holder = who;
  TournamentDay::Contender& one = day.of(who);
  one.fight = Status::Fight::none;
  one.message = "席位到手，守到报名结束就能参赛";
  changed_ = true;
}

void Tournament::challenge(const std::string& who, int place, std::int64_t at) {
  TournamentDay& day = this->day();
  const std::string holder = day.places[place - 1].holder;
  const bool won = winsAgainst(who, holder, 0, at);
  const std::string name = player(who).user.username, other = player(holder).user.username;
  day.of(who);  // both, before either is held
  day.of(holder);
  TournamentDay::Contender &challenger = day.of(who), &defender = day.of(holder);
  challenger.opponent = holder;
  defender.opponent = who;
  challenger.fight = won ? Status::Fight::won : Status::Fight::lost;
  defender.fight = won ? Status::Fight::lost : Status::Fight::won;
  (won ? defender : challenger).coolDownEnds = at + coolDown;
  if (won) {
    day.places[place - 1].holder = who;
    challenger.message = fmt::format("你击败了{}，抢下了席位", other);
    defender.message = fmt::format("席位被{}抢走了，休整后可以再报名", name);
    if (!on_.isNeighbour(holder))
      on_.player(holder).push("Contest.pushMsg",
                              client::ArenaTip{1, fmt::format("你的席位被【{}】抢走了", name)});
  } else {
    ++defender.defended;
    challenger.message = fmt::format("没能胜过{}，休整后可以再报名", other);
    defender.message = fmt::format("{}前来挑战，被你击退了", name);
  }
  changed_ = true;
}

// --- Fights

// The bracket is the order of the places: of those who are left, neighbours meet.
void Tournament::playRound(int round, std::int64_t at) {
  TournamentDay& day = this->day();
  std::vector<TournamentDay::Place*> left;
  for (TournamentDay::Place& place : day.places)
    if (!place.lostIn) left.push_back(&place);
  for (std::size_t i = 0; i + 1 < left.size(); i += 2) {
    TournamentDay::Place &upper = *left[i], &lower = *left[i + 1];
    const bool upperWins =
        lower.holder.empty() ||
        (!upper.holder.empty() && winsAgainst(upper.holder, lower.holder, round, at));
    (upperWins ? lower : upper).lostIn = round;
  }
}

// Who is attacked keeps his ground in a draw.
bool Tournament::winsAgainst(const std::string& attacker, const std::string& defender, int round,
                             std::int64_t at) {
  const Player &one = player(attacker), &other = player(defender);
  const Encounter encounter{
      .attackers = teamOf(one), .defenders = teamOf(other), .defender = other.user.username};
  if (encounter.attackers.empty() || encounter.defenders.empty())
    return encounter.defenders.empty();
  const TournamentMatches::Match match{
      round, attacker, defender,
      Battlefield::told(client::FightKind::arenaFight, one, encounter,
                        on_.battlefield().decide(encounter))};
  const bool won = match.told.won();
  const engine::LocalTime time = on_.clock().local(at);
  for (const auto& [who, foe, wins] :
       {std::tuple(attacker, &other, won), std::tuple(defender, &one, !won)}) {
    if (on_.isNeighbour(who)) continue;
    Player& own = on_.player(who);
    own.part<TournamentPast>().add(
        {.won = wins,
         .time = fmt::format("{}-{} {:02}:{:02}", time.month, time.day, time.hour, time.minute),
         .stage = roundNames[round],
         .opponent = foe->user.username});
    // Whoever waits at home for a challenger is not called away from what he does.
    if ((round || who == attacker) && on_.now() - at < minute)
      own.pushLater("Contest.pushBattle", match.told);
  }
  if (round || !on_.isNeighbour(attacker) || !on_.isNeighbour(defender))
    matches_->all.push_back(match);
  return won;
}

const client::FightResultRecord& Tournament::latest(
    const std::function<bool(const TournamentMatches::Match&)>& is) {
  remember();
  const auto found = std::ranges::find_if(matches_->all.rbegin(), matches_->all.rend(), is);
  Player::must(found != matches_->all.rend(), noReport);
  return found->told;
}
const client::FightResultRecord& Tournament::report(const Player& player) {
  const std::string who = on_.idOf(player);
  return latest([&](const TournamentMatches::Match& match) {
    return match.attacker == who || match.defender == who;
  });
}
const client::FightResultRecord& Tournament::report(const std::string& attacker,
                                                    const std::string& defender) {
  return latest([&](const TournamentMatches::Match& match) {
    return match.told.atkUsername == attacker && match.told.defUsername == defender &&
           match.round <= timetable[day().moment].told;
  });
}

// --- What players do

void Tournament::signUp(Player& player) {
  goOn();
  TournamentDay& day = this->day();
  const std::string who = on_.idOf(player);
  player.must(timetable[day.moment].phase == Phase::signUp, signUpClosed);
  player.must(!day.placeOf(who), hasPlace);
  player.must(day.of(who).coolDownEnds <= on_.now(), stillRests);
  player.must(!teamOf(player).empty(), hasNoTeam);
  claimPlace(who, on_.now());
  tellAll();
}

void Tournament::endCoolDown(Player& player) {
  TournamentDay::Contender& one = day().of(on_.idOf(player));
  if (one.coolDownEnds > on_.now()) player.pay({.ingots = client::contestRestPrice});
  one.coolDownEnds = 0;
  changed_ = true;
  tellAll();
}

void Tournament::bet(Player& player, int place) {
  TournamentDay& day = this->day();
  const std::string who = on_.idOf(player);
  player.must(takesBets(timetable[day.moment]), betsClosed);
  player.must(day.of(who).backed < 0, hasBet);
  player.must(mayBet(who), playsHimself);
  player.must(place >= 1 && place <= count && !day.places[place - 1].lostIn &&
                  !day.places[place - 1].holder.empty(),
              Code::gone);
  player.pay({.copper = 1}, {.copper = tooPoorToBet});
  day.of(who).backed = place;
  changed_ = true;
  tellAll();
}

// Whoever got among the last sixteen has friends there.
bool Tournament::mayBet(const std::string& who) {
  const int place = day().placeOf(who);
  return !place || day().places[place - 1].lostIn == 1;
}

// --- What they are told

void Tournament::enter(const Player& player) {
  watching_.insert(on_.idOf(player));
  goOn();
  changed_ = true;
  tellAll();
}

void Tournament::tellAll() {
  if (!std::exchange(changed_, false)) return;
  keep();
  for (const std::string& who : on_.playing())
    if (watching_.contains(who)) on_.player(who).push("Contest.pushStatus", statusFor(who));
}

Status Tournament::statusFor(const std::string& who) {
  TournamentDay& day = this->day();
  const Moment& now = timetable[day.moment];
  const TournamentDay::Contender own = day.of(who);
  const int place = day.placeOf(who);
  Status status{.phase = now.phase,
                .phaseEnds = day.midnight + now.until * minute,
                .nextPhase = now.next,
                .round = now.told,
                .part = Status::Part::outside,
                .taken = day.taken(),
                .bestPlace = player(who).part<TournamentPast>().bestPlace(),
                .message = own.message,
                .fight = own.fight,
                .coolDownEnds = own.coolDownEnds,
                .betsOpen = takesBets(now) && mayBet(who),
                .backed = own.backed};
  if (place || own.fight == Status::Fight::lost) status.part = Status::Part::holder;
  if (place && now.phase > Phase::signUp) status.part = Status::Part::fighter;
  if (!own.opponent.empty()) {
    const Player& other = player(own.opponent);
    const client::HeroRecord* leader = leaderOf(other);
    status.opponent = client::ContestOpponentRecord{
        other.user.username, other.user.level, other.power(), leader ? leader->row().cardId : 0};
  }
  for (int number = 1; number <= count; ++number) {
    const TournamentDay::Place& one = day.places[number - 1];
    client::ContestPlayerRecord told{.place = number,
                                     .group = (number - 1) / inGroup + 1,
                                     .lostIn = one.lostIn ? one.lostIn : rounds + 1};
    if (!one.holder.empty()) {
      const client::HeroRecord* leader = leaderOf(player(one.holder));
      told.hero = leader ? leader->systemHeroId : client::HeroRowId();
      told.name = player(one.holder).user.username;
    }
    status.players.push_back(std::move(told));
  }
  return status;
}

void Tournament::payOut() {
  const TournamentDay day = this->day();
  for (const TournamentDay::Contender& one : day.contenders) {
    if (on_.isNeighbour(one.who)) continue;
    Player& own = on_.player(one.who);
    if (const int place = day.placeOf(one.who))
      awardPlace(own, day.places[place - 1].lostIn, on_.now());
    else if (one.fight == Status::Fight::lost)
      award(own, Prize::came, on_.now());
    if (one.defended >= 3) award(own, Prize::threeDefences, on_.now());
    if (one.backed > 0 && !day.places[one.backed - 1].lostIn) award(own, Prize::goodBet, on_.now());
  }
}

}  // namespace testserver
