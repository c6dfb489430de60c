#include "testserver/PointsMode.h"

#include <fmt/format.h>

#include <algorithm>

#include "client/events/ThousandRankRequests.h"
#include "client/tables/StaticData.h"
#include "testserver/Calendar.h"
#include "testserver/PlayerDetail.h"
#include "testserver/ServerTables.h"

namespace testserver {
namespace {

using client::FightOutcome;
using client::FightResultRecord;
using client::ThousandInfoRecord;
using client::ThousandRankRecord;
using Row = PointsBook::Row;

constexpr std::int64_t second = 1000, minute = 60 * second, day = 24 * 60 * minute;
constexpr int opens = 10 * 60, closes = 21 * 60 + 30, roundMinutes = 30;  // in minutes
constexpr int sunday = 7;

constexpr int victory = 10, draw = 5, defeat = 2;  // points; the rules that players read say so
constexpr int mostTimes = 10;                      // as much for a victory in a row
constexpr int leftPerCent = 30;                    // of a round's points for the next one
constexpr std::size_t shownRows = 8;

constexpr std::int64_t soonest = 3 * second;  // until somebody is found
constexpr int mostSecondsMore = 7;
constexpr std::int64_t betweenNeighbours = 20 * second;
constexpr int mostCaughtUp = 60;  // fights of neighbours at once

enum Refusal {
  hasNoTeam = 2002,
  tired = 2003,
  lineUpFull = 2001,
  sameHero = 2002,
};

// --- What it is worth

struct PrizeRow {
  static constexpr const char *file = "server_data/pointsPrizes.json", *column = "kind";
  enum class Kind { place = 1, takenPart = 2, week = 3 };
  Kind kind = Kind::place;
  int upTo = 0;  // the last place that gets it, or the fights that it takes
  std::string name;
  std::vector<client::ItemRef> things;
};
template <class Visitor>
void columns(Visitor& cell, PrizeRow& row) {
  cell("kind", row.kind);
  cell("upTo", row.upTo);
  cell("name", row.name);
  cell("things", row.things);
}
PrizeRow::Kind keyOf(const PrizeRow& row) { return row.kind; }
const PrizeRow* prizeFor(PrizeRow::Kind kind, int place) {
  for (const PrizeRow* row : serverTable<PrizeRow>().all(kind))
    if (place >= 1 && place <= row->upTo) return row;
  return nullptr;
}
const PrizeRow& prizeForFighting() {
  return *serverTable<PrizeRow>().first(PrizeRow::Kind::takenPart);
}

std::string inWords(const PrizeRow* prize) {
  std::string words;
  if (!prize) return words;
  for (const client::ItemRef& thing : prize->things)
    words +=
        fmt::format("{}{}×{}", words.empty() ? "" : " ", client::getToolName(thing), thing.count);
  return words;
}

void give(Player& player, const PrizeRow& prize, const std::string& date) {
  auto& own = player.part<PointsPlayer>();
  own.packs.push_back({client::WireId(++own.packsMade), prize.name, date, prize.things});
}

// --- Time

int minutesOf(const engine::LocalTime& time) { return 60 * time.hour + time.minute; }
int roundAt(const engine::LocalTime& time) {
  const int now = minutesOf(time);
  return now < opens || now >= closes ? 0 : (now - opens) / roundMinutes + 1;
}
std::string clockTime(int minutes) {
  return fmt::format("{:02}:{:02}", minutes / 60, minutes % 60);
}
int endOfRound(int round) { return opens + round * roundMinutes; }

// A day of somebody who takes part: what his rounds have come to.
struct PointsDay {
  static constexpr const char* key = "pointsDay";
  std::vector<ThousandRankRecord> rounds;
};
void fields(client::Fields& field, PointsDay& own) { field("rounds", own.rounds); }

std::string nameOfRound(int round) { return fmt::format("第{}轮", round); }

}  // namespace

// --- The day goes on

void PointsMode::passTime() {
  if (on_.playing().empty()) return;
  goOn();
  match();
}

void PointsMode::goOn() {
  const std::int64_t now = on_.now();
  const engine::LocalTime time = on_.clock().local(now);
  PointsBook& book = this->book();
  const int today = dateOf(time), round = roundAt(time);
  if (book.day != today || book.round != round) {
    if (book.round) endRound();
    // Rounds that passed while nobody played have left nothing of it.
    if (round && round != book.round + 1)
      for (Row& row : book.rows) row.points = 0;
    if (book.day != today)
      for (Row& row : book.rows) row.streak = row.longest = 0;
    book.day = today;
    book.round = round;
    // Neighbours have fought since the round began, whoever looks when.
    book.nextFight = lastMidnight(on_.clock()) + (endOfRound(round) - roundMinutes) * minute;
  }
  if (book.weekEnds && now >= book.weekEnds) endWeek();
  if (now >= book.weekEnds) {
    book.weekEnds = lastMidnight(on_.clock()) + (sunday - time.weekday) * day + closes * minute;
    if (book.weekEnds <= now) book.weekEnds += 7 * day;
  }
  if (round) letNeighboursFight(now);
}

std::vector<Row> PointsMode::ranked(int Row::*by) {
  std::vector<Row> rows = book().rows;
  std::erase_if(rows, [by](const Row& row) { return row.*by <= 0; });
  std::ranges::stable_sort(rows, std::greater(), by);
  return rows;
}

void PointsMode::endRound() {
  const int round = book().round;
  const std::string date = fmt::format("{} 第{}轮", clockTime(endOfRound(round)), round);
  for (int place = 1; const Row& row : ranked(&Row::points)) {
    const int own = place++;
    if (on_.isNeighbour(row.who) || !row.fights) continue;
    Player& player = on_.player(row.who);
    player.today<PointsDay>().rounds.push_back(
        {.username = nameOfRound(round), .point = row.points, .rank = own});
    if (const PrizeRow* prize = prizeFor(PrizeRow::Kind::place, own)) give(player, *prize, date);
    if (row.fights >= prizeForFighting().upTo) give(player, prizeForFighting(), date);
  }
  for (Row& row : book().rows) {
    row.points = row.points * leftPerCent / 100;
    row.fights = 0;
  }
}

void PointsMode::endWeek() {
  for (int place = 1; const Row& row : ranked(&Row::week)) {
    const PrizeRow* prize = prizeFor(PrizeRow::Kind::week, place++);
    if (prize && !on_.isNeighbour(row.who)) give(on_.player(row.who), *prize, "周榜");
  }
  for (Row& row : book().rows) row.week = 0;
}

// --- Fights

int pointsFor(FightOutcome outcome) {
  if (outcome == FightOutcome::attackerWon) return victory;
  return outcome == FightOutcome::defenderWon ? defeat : draw;
}

int PointsMode::score(const std::string& who, FightOutcome outcome) {
  Row& row = book().of(who);
  int points = pointsFor(outcome);
  if (outcome == FightOutcome::attackerWon) {
    points *= std::min(mostTimes, ++row.streak);
    row.longest = std::max(row.longest, row.streak);
  } else if (outcome == FightOutcome::defenderWon) {
    row.streak = 0;
  }
  ++row.fights;
  row.points += points;
  row.week += points;
  return points;
}

// Nobody watches these, so the stronger one wins more often and that is all.
void PointsMode::letNeighboursFight(std::int64_t until) {
  const auto& all = on_.neighbours();
  PointsBook& book = this->book();
  book.nextFight = std::max(book.nextFight, until - mostCaughtUp * betweenNeighbours);
  for (; book.nextFight <= until; book.nextFight += betweenNeighbours) {
    const int last = static_cast<int>(all.size()) - 1, first = on_.random().whole(0, last);
    const int other = (first + on_.random().whole(1, last)) % (last + 1);
    const std::string &one = all.at(first), &two = all.at(other);
    const auto power = [this](const std::string& who) {
      return static_cast<int>(std::min<std::int64_t>(on_.players().at(who).power(), 1'000'000));
    };
    const bool wins = on_.random().whole(1, power(one) + power(two)) <= power(one);
    score(one, wins ? FightOutcome::attackerWon : FightOutcome::defenderWon);
    score(two, wins ? FightOutcome::defenderWon : FightOutcome::attackerWon);
  }
}

void PointsMode::search(Player& player) {
  goOn();
  const std::string who = on_.idOf(player);
  player.must(book().round, Code::cannotFight);
  player.must(!std::ranges::count(queue_, who, &Waiting::who), client::PointsCode::queuedAlready);
  player.must(!teamOf(player).empty(), hasNoTeam);
  player.must(player.part<PointsPlayer>().vigour(on_.now()) > 0, tired);
  const std::int64_t soon = on_.now() + soonest;
  queue_.push_back({who, soon, soon + on_.random().whole(0, mostSecondsMore) * second});
}

void PointsMode::leave(const Player& player) {
  std::erase_if(queue_, [who = on_.idOf(player)](const Waiting& one) { return one.who == who; });
}

// Players first. Who has left the game is not there any more.
void PointsMode::match() {
  const auto playing = on_.playing();
  std::erase_if(queue_, [&](const Waiting& one) {
    return !book().round || !std::ranges::count(playing, one.who);
  });
  const std::int64_t now = on_.now();
  while (queue_.size() >= 2 && queue_[0].since <= now) {
    const std::string one = queue_[0].who, two = queue_[1].who;
    queue_.erase(queue_.begin(), queue_.begin() + 2);
    fight(one, two);
  }
  if (queue_.empty() || queue_[0].patientUntil > now) return;
  const std::string who = queue_[0].who;
  queue_.erase(queue_.begin());
  fight(who, neighbourFor(on_.player(who)));
}

std::string PointsMode::neighbourFor(const Player& player) {
  constexpr std::ptrdiff_t alike = 6;
  std::vector<std::pair<std::int64_t, std::string>> others;
  for (const std::string& one : on_.neighbours())
    others.emplace_back(std::abs(worthInFights(one, on_.players().at(one)) - player.power()), one);
  std::ranges::partial_sort(others, others.begin() + alike);
  return others.at(static_cast<std::size_t>(on_.random().whole(0, alike - 1))).second;
}

// Each is told it from his own side.
void PointsMode::fight(const std::string& attacker, const std::string& defender) {
  const auto warriors = [this](const std::string& who) {
    const Player& player = on_.players().at(who);
    std::vector<Warrior> team;
    for (const auto& [hero, place] : teamOf(player))
      team.push_back(warriorOf(
          player, *std::ranges::find(player.heroes, hero, &client::HeroRecord::userHeroId), place));
    return team;
  };
  const Player &one = on_.player(attacker), &other = on_.player(defender);
  const Encounter encounter{.attackers = warriors(attacker),
                            .defenders = warriors(defender),
                            .defender = other.user.username};
  if (encounter.attackers.empty() || encounter.defenders.empty()) return;  // dismissed meanwhile
  FightResultRecord told = Battlefield::told(client::FightKind::thousandFight, one, encounter,
                                             on_.battlefield().decide(encounter));
  const auto tell = [this, &told](const std::string& who) {
    told.point = score(who, told.result);
    if (on_.isNeighbour(who)) return;
    Player& player = on_.player(who);
    player.part<PointsPlayer>().tire(on_.now());
    player.push("OnlyOne.pushBattle", told);
  };
  tell(attacker);
  if (told.result != FightOutcome::draw)
    told.result = told.won() ? FightOutcome::defenderWon : FightOutcome::attackerWon;
  tell(defender);
}

// --- The line-up

std::vector<PointsPlayer::Place> PointsMode::teamOf(const Player& player) {
  const auto& own = player.part<PointsPlayer>();
  std::vector<PointsPlayer::Place> team;
  for (const client::HeroRecord& hero : player.heroes) {
    const auto known = std::ranges::find(own.team, hero.userHeroId, &PointsPlayer::Place::hero);
    const int place = !own.hasTeam ? hero.pos : known == own.team.end() ? 0 : known->place;
    if (place > 0) team.push_back({hero.userHeroId, place});
  }
  std::ranges::sort(team, {}, &PointsPlayer::Place::place);
  return team;
}

void PointsMode::move(Player& player, const client::WireId& hero, int to,
                      const client::WireId& other, int from) {
  constexpr int places = 6;
  player.must(to >= 0 && to <= places && from >= 0 && from <= places, Code::gone);
  auto team = teamOf(player);
  const auto place = [&](const client::WireId& who, int where) {
    if (!who) return;
    player.held(who);
    std::erase_if(team, [&](const PointsPlayer::Place& one) { return one.hero == who; });
    if (where) team.push_back({who, where});
  };
  place(hero, to);
  place(other, from);
  std::vector<client::CharacterId> people;
  std::vector<int> taken;
  for (const auto& [who, where] : team) {
    const client::CharacterId person = player.held(who).row().heroId;
    player.must(!std::ranges::count(people, person), sameHero);
    player.must(!std::ranges::count(taken, where), Code::gone);
    people.push_back(person);
    taken.push_back(where);
  }
  const int most = client::StaticDataManager::getBattleNumByUserLevel(player.user.level);
  player.must(std::ssize(team) <= most, lineUpFull);
  auto& own = player.part<PointsPlayer>();
  own.team = std::move(team);
  own.hasTeam = true;
}

// --- What players are told

ThousandInfoRecord PointsMode::infoFor(const Player& player) {
  const std::int64_t now = on_.now();
  const std::string who = on_.idOf(player);
  const Row row = book().of(who);
  const auto rows = ranked(&Row::points);
  const auto place = std::ranges::find(rows, who, &Row::who);
  const int rank = place == rows.end() ? 0 : static_cast<int>(place - rows.begin()) + 1;
  const auto& own = player.part<PointsPlayer>();
  const int round = book().round;
  const int times = std::min(mostTimes, row.streak + 1);
  ThousandInfoRecord info{.totalCount = row.fights,
                          .point = row.points,
                          .vigour = own.vigour(now),
                          .vigourAddSecond = static_cast<int>((own.untilNext(now) + 999) / second),
                          .rank = rank,
                          .round = round,
                          .multi = times,
                          .rew = !own.packs.empty()};
  if (round) {
    info.msLeft = static_cast<int>(lastMidnight(on_.clock()) + endOfRound(round) * minute - now);
    info.status = std::ranges::count(queue_, who, &Waiting::who)
                      ? ThousandInfoRecord::Status::queued
                      : ThousandInfoRecord::Status::canSearch;
  } else {
    info.status = ThousandInfoRecord::Status::outsideSignUp;
  }
  info.txt = {fmt::format("胜{}分 平{}分 败{}分", victory * times, draw, defeat),
              round ? clockTime(endOfRound(round)) : clockTime(opens + roundMinutes),
              inWords(prizeFor(PrizeRow::Kind::place, rank)),
              std::to_string(prizeForFighting().upTo),
              inWords(&prizeForFighting()),
              "周日" + clockTime(closes)};
  return info;
}

Json PointsMode::enter(Player& player) {
  goOn();
  const auto list = [this](int Row::*by, int ThousandRankRecord::*shown) {
    Json rows = Json::array();
    for (int place = 1; const Row& row : ranked(by)) {
      if (rows.size() == shownRows) break;
      ThousandRankRecord told{.username = on_.players().at(row.who).user.username, .rank = place++};
      told.*shown = row.*by;
      rows.push_back(client::writeRecord(told));
    }
    return rows;
  };
  const ThousandInfoRecord info = infoFor(player);
  std::vector<ThousandRankRecord> own = player.today<PointsDay>().rounds;
  if (info.totalCount)
    own.push_back({.username = nameOfRound(info.round), .point = info.point, .rank = info.rank});
  std::ranges::reverse(own);  // the latest first
  if (own.size() > shownRows) own.resize(shownRows);
  Json dt{{"uinfo", client::writeRecord(info)},
          {"rkl", list(&Row::points, &ThousandRankRecord::point)},
          {"wrkl", list(&Row::longest, &ThousandRankRecord::win)},
          {"mrkl", client::writeRecord(own)}};
  if (!book().round)
    throw Refused{minutesOf(on_.clock().local(on_.now())) < opens ? client::PointsCode::tooEarly
                                                                  : client::PointsCode::over,
                  dt};
  return dt;
}

}  // namespace testserver
