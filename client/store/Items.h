#pragma once

#include <optional>
#include <string>
#include <vector>

#include "client/store/Bag.h"
#include "client/store/Equipment.h"
#include "client/store/Heroes.h"

// Rewards: what the server gives, how it reaches the store, how it is shown.
namespace client {

struct UserInfoRecord;

// Anything that can be named by type and id, as icons and lists show it.
struct ItemView {
  ItemRef ref;
  std::string name;
  std::string icon;
  std::string description;
  int imgId = 0;
  int color = 0;
  int star = 0;
  int owned = 0;
  ItemType makes = ItemType::none;  // of a fragment: hero or equipment
  int need = 0;                     // of a fragment: how many make one
  bool universal = false;           // of a fragment: it stands in for others
  int career = noCareer;
  int level = 0;  // of what is held
  bool isSuper = false;

  static constexpr int noCareer = -1;
};
ItemView viewOf(const HeroRecord& hero);
ItemView viewOf(const EquipmentRecord& piece);
// Nothing when the tables do not know it.
std::optional<ItemView> getToolsInfoByToolTypeAndId(const ItemRef& item);
std::string getToolName(const ItemRef& item);
// The small picture of a thing, "" when it has none.
std::string getHeadPathByIdType(int id, ItemType type);

// What a fight, a purchase or a claim gave.
struct Drop {
  std::vector<HeroRecord> heroes;
  std::vector<EquipmentRecord> pieces;
  std::vector<ItemRef> tools;
  std::vector<GemCount> gems;
  std::int64_t gold = 0;
  std::int64_t copper = 0;
  std::int64_t exp = 0;
  std::int64_t martialSouls = 0;
  std::int64_t pills = 0;
  std::int64_t soulPower = 0;
  std::int64_t honour = 0;
  std::int64_t prestige = 0;
  int levels = 0;                        // that the player has gained by it
  double copperShare = 0, expShare = 0;  // what VIP levels have added; part of the amounts
  int ladderRankBefore = 0;
};
void fields(Fields& field, Drop& drop);

// The player's amount of a currency; null for things, and for stamina.
std::int64_t* amountOf(UserInfoRecord& user, ItemType currency);

std::vector<ItemRef> currenciesOf(const Drop& drop);  // without experience
// Everything in it by type, id and count, currencies first.
std::vector<ItemRef> itemsOf(const Drop& drop);

// A prize of a lottery, and where it stands on the board.
struct LotteryItem {
  ItemRef item;
  bool isLight = false;
  std::string toolName;
  int pos = 0;
};
void fields(Fields& field, LotteryItem& prize);

namespace DataTranslator {
std::vector<LotteryItem> tranToolLottery(const Json& sent);
// Rewards with the pictures that lists of them show.
std::vector<ItemView> tranDropTool(const Json& tls);
}  // namespace DataTranslator

namespace DataManager {

// Puts a reward into roster, bag and equipment. Currencies and experience come with the next
// profile that the server sends.
void applyDrop(const Drop& drop);
// The other way round: heroes {uhid}, pieces {ueid}, and items {tid} with how many under that key.
void takeAway(const Json& lost, const char* count);
// Adds to the currencies, or takes from them what is below 0. For answers: see `Proxy::book`.
void changeAmounts(const std::vector<ItemRef>& changes);
// All that can be shown of the items, in their order.
std::vector<ItemView> TransGiftList(const std::vector<ItemRef>& items);
// What a gift brought: its items, martial souls, pills, copper and equipment.
std::vector<ItemView> TransGiftList(const Drop& drop);

inline constexpr auto& getGiftInfoById = StaticDataManager::getGiftbagItems;
std::vector<ItemRef> getGiftInfo(int subType);  // for being online
using StaticDataManager::getToolExchange;

}  // namespace DataManager
}  // namespace client
