#include <algorithm>

#include "client/events/CarnivalRequests.h"
#include "client/store/Festivities.h"
#include "client/tables/StaticData.h"
#include "testserver/ServerTables.h"
#include "testserver/TestServer.h"

namespace testserver {
namespace {

using client::CarnivalGiftRecord;
using client::ClaimState;

enum Refusal { unreachable = 2001, implausible = 2001 };

struct GiftRow {
  static constexpr const char *file = "server_data/levelGifts.json", *column = "level";
  int level = 0;
  std::string name, text;
  std::vector<client::ItemRef> gifts;
};
template <class Visitor>
void columns(Visitor& cell, GiftRow& row) {
  cell("level", row.level);
  cell("name", row.name);
  cell("text", row.text);
  cell("gifts", row.gifts);
}
int keyOf(const GiftRow& row) { return row.level; }
client::Table<GiftRow>& table() { return serverTable<GiftRow>(); }

struct LevelGifts {
  static constexpr const char* key = "levelGifts";
  std::vector<int> claimed;  // by their levels
  int told = 0;              // his level when he was last sent the list

  bool has(int level) const { return std::ranges::find(claimed, level) != claimed.end(); }
};
void fields(client::Fields& field, LevelGifts& gifts) {
  field("claimed", gifts.claimed);
  field("told", gifts.told);
}

Json listOf(Player& player) {
  std::vector<CarnivalGiftRecord> gifts;
  for (const GiftRow& row : table().rows())
    gifts.push_back({.name = row.name,
                     .description = row.text,
                     .needLevel = row.level,
                     .status = player.part<LevelGifts>().has(row.level) ? ClaimState::claimed
                               : player.user.level >= row.level         ? ClaimState::claimable
                                                                        : ClaimState::notYet});
  return {{"bos", client::writeRecord(gifts)}};
}

bool isNumber(const std::string& text, std::size_t least, std::size_t most) {
  return text.size() >= least && text.size() <= most &&
         std::ranges::all_of(text, [](char c) { return c >= '0' && c <= '9'; });
}

}  // namespace

void CarnivalActs(TestServer& on) {
  on.atLogin([](Player& player, Json& /*dt*/) { player.part<LevelGifts>().told = 0; });
  on.afterActs([](Player& player) {
    if (std::exchange(player.part<LevelGifts>().told, player.user.level) != player.user.level)
      player.pushLater("User.pushReward", listOf(player));
  });
  on.act("Activity.reciveLevelReward",
         [](Player& player, const client::ClaimLevelGift& ask) -> client::LevelGiftTaken {
           const GiftRow* row = table().find(ask.level);
           auto& gifts = player.part<LevelGifts>();
           player.must(row && player.user.level >= ask.level, Code::levelTooLow);
           player.must(!gifts.has(ask.level), Code::gone);
           player.must(!player.user.qq.empty() && !player.user.mobile.empty(), unreachable);
           gifts.claimed.push_back(ask.level);
           player.push("User.pushReward", listOf(player));
           return {player.give(row->gifts)};
         });
  on.act("User.saveMobile", [](Player& player, const client::Contact& contact) {
    player.must(isNumber(contact.qq, 5, 12) && isNumber(contact.mobile, 11, 11), implausible);
    player.user.qq = contact.qq;
    player.user.mobile = contact.mobile;
  });
}

}  // namespace testserver
