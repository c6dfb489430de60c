#include "testserver/Festivals.h"

#include <fmt/format.h>

#include <algorithm>
#include <chrono>

#include "client/events/ActivitiesRequests.h"
#include "client/store/Festivities.h"
#include "client/store/Payments.h"
#include "client/tables/StaticData.h"
#include "testserver/Calendar.h"
#include "testserver/Entry.h"
#include "testserver/ServerTables.h"
#include "testserver/TestServer.h"

namespace testserver {
namespace {

using client::ClaimState;
using client::ItemRef;
using client::OncePayRewardRecord;

constexpr int totalRecharge = 9, singleRecharge = 8;
constexpr std::int64_t oneDay = 24LL * 3600 * 1000;

// --- What the tables say

struct StepRow {
  int id = 0;
  int need = 0;  // ingots
  int times = 1;
  std::string title;
  std::vector<ItemRef> gifts;
};
template <class Visitor>
void columns(Visitor& cell, StepRow& row) {
  cell("id", row.id);
  cell("need", row.need);
  cell("times", row.times);
  cell("title", row.title);
  cell("gifts", row.gifts);
}
struct FestivalRow {
  static constexpr const char *file = "server_data/festivals.json", *column = "id";
  int id = 0;
  int days = 0;  // of one round, after which it begins anew; 0: it never ends
  std::string title, text, tips;
  std::vector<StepRow> steps;
};
template <class Visitor>
void columns(Visitor& cell, FestivalRow& row) {
  cell("id", row.id);
  cell("days", row.days);
  cell("title", row.title);
  cell("text", row.text);
  cell("tips", row.tips);
  cell("steps", row.steps);
}
int keyOf(const FestivalRow& row) { return row.id; }

client::Table<FestivalRow>& table() { return serverTable<FestivalRow>(); }

// --- What a player has done for them

struct Round {
  struct Step {
    int id = 0;
    int earned = 0;  // of a single recharge: how often
    int claimed = 0;
  };
  int festival = 0;
  int first = 0;  // its first day
  std::int64_t ingots = 0;
  std::vector<Step> steps;

  Step& of(int id) { return entryOf(steps, &Step::id, id); }
};
struct Rounds {
  static constexpr const char* key = "festivals";
  std::vector<Round> all;
  bool firstGift = false;  // for the first recharge: it has been claimed
};
void fields(client::Fields& field, Round::Step& step) {
  field("id", step.id);
  field("earned", step.earned);
  field("claimed", step.claimed);
}
void fields(client::Fields& field, Round& round) {
  field("festival", round.festival);
  field("first", round.first);
  field("ingots", round.ingots);
  field("steps", round.steps);
}
void fields(client::Fields& field, Rounds& rounds) {
  field("all", rounds.all);
  field("firstGift", rounds.firstGift);
}

// Days since the epoch, by the calendar on the wall. Rounds of a week begin on Mondays.
int dayNumber(int date) {
  const std::chrono::year_month_day day(std::chrono::year(date / 10000),
                                        std::chrono::month(date / 100 % 100),
                                        std::chrono::day(date % 100));
  return static_cast<int>(std::chrono::sys_days(day).time_since_epoch().count());
}
int firstDay(const FestivalRow& row, int today) {
  constexpr int aMonday = 4;
  return row.days ? today - (today - aMonday) % row.days : 0;
}

Round& roundOf(Player& player, int festival) {
  const int first = firstDay(*table().find(festival), dayNumber(player.day));
  Round& round = entryOf(player.part<Rounds>().all, &Round::festival, festival);
  if (round.first != first) round = {.festival = festival, .first = first};
  return round;
}

ClaimState stateOf(const Round::Step& done, const StepRow& step, bool reached) {
  if (done.claimed >= step.times) return ClaimState::claimed;
  return reached ? ClaimState::claimable : ClaimState::notYet;
}
ClaimState stateOf(Player& player, int festival, const StepRow& step) {
  Round& round = roundOf(player, festival);
  const Round::Step& done = round.of(step.id);
  return stateOf(
      done, step,
      festival == singleRecharge ? done.earned > done.claimed : round.ingots >= step.need);
}

client::Drop claim(Player& player, int festival, int id) {
  const FestivalRow* row = table().find(festival);
  player.must(row, Code::gone);
  const auto step = std::ranges::find(row->steps, id, &StepRow::id);
  player.must(step != row->steps.end(), Code::gone);
  const ClaimState state = stateOf(player, festival, *step);
  player.must(state != ClaimState::claimed, Code::gone);
  player.must(state == ClaimState::claimable, Code::tooFew);
  ++roundOf(player, festival).of(id).claimed;
  return player.give(step->gifts);
}

// --- What the client hears of them

struct RechargeSteps {
  std::vector<OncePayRewardRecord> steps;
};
void fields(client::Fields& field, RechargeSteps& answer) { field("uprl", answer.steps); }

OncePayRewardRecord rechargeStep(Player& player, int festival, const StepRow& step) {
  return {.rewardId = step.id,
          .payMoney = step.need,
          .times = roundOf(player, festival).of(step.id).claimed,
          .timesLimit = step.times,
          .status = stateOf(player, festival, step),
          .giftList = step.gifts,
          .money = static_cast<int>(roundOf(player, festival).ingots)};
}
RechargeSteps rechargeSteps(Player& player, int festival) {
  RechargeSteps answer;
  for (const StepRow& step : table().find(festival)->steps)
    answer.steps.push_back(rechargeStep(player, festival, step));
  return answer;
}
Json claimRecharge(Player& player, int festival, int id) {
  const client::Drop drop = claim(player, festival, id);
  const auto& steps = table().find(festival)->steps;
  const auto step = std::ranges::find(steps, id, &StepRow::id);
  return {{"dr", client::writeRecord(drop)},
          {"uprl", client::writeRecord(rechargeStep(player, festival, *step))}};
}

Json spendingSteps(Player& player, int festival) {
  const FestivalRow* row = table().find(festival);
  player.must(row, Code::gone);
  std::vector<client::WasteRewardRecord> steps;
  for (const StepRow& step : row->steps)
    steps.push_back({.rewardId = step.id,
                     .state = stateOf(player, festival, step),
                     .title = step.title,
                     .needMoney = step.need,
                     .toolList = step.gifts});
  return {{"bo", {{"list", client::writeRecord(steps)}, {"va", roundOf(player, festival).ingots}}}};
}

Json festivals(TestServer& on, Player& player) {
  std::vector<client::SystemActivityRecord> list;
  const int today = dayNumber(player.day);
  for (const FestivalRow& row : table().rows()) {
    client::SystemActivityRecord& event = list.emplace_back(client::SystemActivityRecord{
        .eventsId = row.id, .title = row.title, .describe = row.text, .tips = row.tips});
    if (!row.days) continue;
    const std::int64_t begin = lastMidnight(on.clock()) - (today - firstDay(row, today)) * oneDay;
    event.endTime = begin + row.days * oneDay;
    const auto first = on.clock().local(begin), last = on.clock().local(event.endTime - 1000);
    event.date = fmt::format("{}月{}日 00:00 至 {}月{}日 24:00", first.month, first.day, last.month,
                             last.day);
  }
  return client::writeRecord(list);
}

}  // namespace

void recharged(Player& player, std::int64_t ingots) {
  roundOf(player, totalRecharge).ingots += ingots;
  // The highest step that one recharge reaches.
  Round& single = roundOf(player, singleRecharge);
  const StepRow* reached = nullptr;
  for (const StepRow& step : table().find(singleRecharge)->steps)
    if (ingots >= step.need) reached = &step;
  if (reached) ++single.of(reached->id).earned;
}

void spent(Player& player, Spending on, std::int64_t ingots) {
  roundOf(player, static_cast<int>(on)).ingots += ingots;
}

void FestivalActs(TestServer& on) {
  on.atLogin([&on](Player& player, Json& dt) {
    dt["acl"] = festivals(on, player);
    const bool claimed = player.part<Rounds>().firstGift;
    dt["fps"] = claimed                     ? client::FirstCharge::claimed
                : player.user.payAmount > 0 ? client::FirstCharge::charged
                                            : client::FirstCharge::none;
  });
  on.act("Activity.getDisplayAcitvity", [&on](Player& player) -> Json {
    return {{"acl", festivals(on, player)}};
  });
  on.act("Activity.receiveFirstPayGiftBag", [](Player& player) -> Json {
    constexpr int least = 100;
    player.must(player.user.payAmount >= least, Code::tooFew);
    player.must(!std::exchange(player.part<Rounds>().firstGift, true), Code::gone);
    return {{"dr", client::writeRecord(player.give(client::DataManager::getFirstGiftInfo()))}};
  });
  on.act("Activity.getUserTotalPayRewards",
         [](Player& player) { return rechargeSteps(player, totalRecharge); });
  on.act("Activity.getUserOncePayRewards",
         [](Player& player) { return rechargeSteps(player, singleRecharge); });
  on.act("Activity.receiveTotalPayReward", [](Player& player, const client::ClaimRecharge& ask) {
    return claimRecharge(player, totalRecharge, ask.reward);
  });
  on.act("Activity.receiveOncePayReward", [](Player& player, const client::ClaimRecharge& ask) {
    return claimRecharge(player, singleRecharge, ask.reward);
  });
  on.act("Activity.showCostReward", [](Player& player, const client::ShowSpending& ask) {
    return spendingSteps(player, ask.event);
  });
  on.act("Activity.reciveCostReward", [](Player& player, const client::ClaimSpending& ask) -> Json {
    return {{"bo", client::writeRecord(claim(player, ask.event, ask.reward))}};
  });
}

}  // namespace testserver
