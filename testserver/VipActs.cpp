#include "client/events/VipRequests.h"
#include "client/store/Payments.h"
#include "testserver/TestServer.h"

namespace testserver {
namespace {

constexpr const char* badge = "202";

struct VipDay {
  static constexpr const char* key = "vipDay";
  bool claimed = false;
};
void fields(client::Fields& field, VipDay& day) { field("claimed", day.claimed); }

struct GiftState {
  int type = 1;
  client::VipGift state = client::VipGift::claimable;
};
void fields(client::Fields& field, GiftState& answer) {
  field("tp", answer.type);
  field("st", answer.state);
}

}  // namespace

// Everybody has a gift a day, beginners a small one.
void VipActs(TestServer& on) {
  on.atLogin([](Player& player, Json& /*dt*/) {
    player.setBadge(badge, !player.today<VipDay>().claimed);
  });
  on.atMidnight([](Player& player, Json& /*dt*/) { player.light(badge); });
  on.act("Activity.getGiftBagStatus", [](Player& player, const client::AskGiftState& ask) {
    player.must(ask.type == 1, Code::gone);
    const bool claimed = player.today<VipDay>().claimed;
    return GiftState{.state = claimed ? client::VipGift::claimed : client::VipGift::claimable};
  });
  on.act("Activity.receiveVipGiftBag", [](Player& player) -> client::VipGiftClaimed {
    player.must(!std::exchange(player.today<VipDay>().claimed, true), Code::gone);
    player.setBadge(badge, false);
    return {player.give(client::DataManager::getVipGiftByVipLevel(player.user.vipLevel))};
  });
}

}  // namespace testserver
