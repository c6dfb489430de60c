#include <algorithm>
#include <array>

#include "client/events/SevenDayRequests.h"
#include "client/store/LoginRewards.h"
#include "client/tables/StaticData.h"
#include "testserver/TestServer.h"

namespace testserver {
namespace {

using Status = client::SevenDayRewardRecord::Status;

constexpr int days = 7;
constexpr const char* badge = "402";

std::vector<client::ItemRef> giftOf(int day) {
  constexpr int bagBeforeTheFirst = 5200;
  return client::StaticDataManager::getGiftbagItems(client::GiftBagId(bagBeforeTheFirst + day));
}

// Days on which he came; they need not follow each other, and what he left stays to be had.
struct LoginWeek {
  static constexpr const char* key = "loginWeek";
  int came = 0;
  int lastDay = 0;
  std::vector<Status> states = std::vector<Status>(days, Status::waiting);

  bool hasGift() const {
    const auto reached = states.begin() + std::min(came, days);
    return std::find(states.begin(), reached, Status::waiting) != reached;
  }
};
void fields(client::Fields& field, LoginWeek& week) {
  field("came", week.came);
  field("lastDay", week.lastDay);
  field("states", week.states);
}

LoginWeek& weekOf(Player& player) {
  auto& week = player.part<LoginWeek>();
  week.states.resize(days, Status::waiting);
  if (std::exchange(week.lastDay, player.day) != player.day) ++week.came;
  return week;
}

void markBadge(Player& player) { player.setBadge(badge, weekOf(player).hasGift()); }

}  // namespace

void SevenDayActs(TestServer& on) {
  on.atLogin([](Player& player, Json& /*dt*/) { markBadge(player); });
  on.atMidnight([](Player& player, Json& /*dt*/) {
    if (weekOf(player).hasGift()) player.light(badge);
  });
  on.act("Activity.getLoginRewardList", [](Player& player) -> Json {
    const LoginWeek& week = weekOf(player);
    Json gifts = Json::array();
    for (int day = 1; day <= days; ++day)
      for (const client::ItemRef& thing : giftOf(day)) gifts.push_back(client::writeRecord(thing));
    return {{"tls", gifts}, {"sts", week.states}, {"day", week.came}};
  });
  on.act("Activity.getLoginReward", [](Player& player, const client::ClaimDay& ask) -> Json {
    LoginWeek& week = weekOf(player);
    player.must(ask.day >= 1 && ask.day <= std::min(week.came, days), Code::tooFew);
    Status& state = week.states[static_cast<std::size_t>(ask.day) - 1];
    player.must(state == Status::waiting, Code::gone);
    state = Status::claimed;
    markBadge(player);
    return {{"dr", client::writeRecord(player.give(giftOf(ask.day)))}};
  });
}

}  // namespace testserver
