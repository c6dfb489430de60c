#include <algorithm>
#include <map>

#include "client/tables/StaticData.h"
#include "testserver/TestServer.h"

namespace testserver {
namespace {

// Codes that everybody may use once.
const std::map<std::string, client::ItemRef> giftCodes{
    {"yantai", {client::ItemType::material, 100006, 5}},
    {"laba", {client::ItemType::material, 11128, 20}},
};

constexpr int rookieGift = 15;  // the other bags are earned elsewhere

struct GiftsTaken {
  static constexpr const char* key = "giftsTaken";
  std::vector<std::string> codes;

  // Only once each.
  void take(const std::string& code) {
    Player::must(std::ranges::find(codes, code) == codes.end(), 2002);
    codes.push_back(code);
  }
};
void fields(client::Fields& field, GiftsTaken& taken) { field("codes", taken.codes); }

struct GiftReceived {
  client::Drop drop;
};
void fields(client::Fields& field, GiftReceived& answer) { field("dr", answer.drop); }

struct GiftCode {
  std::string code;
};
void fields(client::Fields& field, GiftCode& ask) { field("code", ask.code); }

struct GiftBag {
  int id = 0;
};
void fields(client::Fields& field, GiftBag& ask) { field("gbid", ask.id); }

}  // namespace

void RewardActs(TestServer& on) {
  on.act("Activity.receiveGiftBag", [](Player& player, const GiftCode& ask) -> GiftReceived {
    const auto gift = giftCodes.find(ask.code);
    player.must(gift != giftCodes.end(), 2001);
    player.part<GiftsTaken>().take(ask.code);
    return {player.give({gift->second})};
  });
  on.act(
      "Activity.receiveRookieGuideGiftBag", [](Player& player, const GiftBag& ask) -> GiftReceived {
        player.must(ask.id == rookieGift, 2001);
        player.part<GiftsTaken>().take("rookie");
        return {
            player.give(client::StaticDataManager::getGiftbagItems(client::GiftBagId(rookieGift)))};
      });
}

}  // namespace testserver
