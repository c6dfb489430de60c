#pragma once

#include <optional>
#include <string>
#include <vector>

#include "client/events/Request.h"
#include "client/store/Items.h"

// Four shops offer a few things at a time, each for what one feature pays with. The server chooses
// what, and has something else at set hours, or at once for a price.
namespace client {

enum class TokenShop { none = 0, mystery = 1, expedition = 2, prestige = 3, honour = 4 };

struct MysteryMallItemRecord {
  int sid = 0;  // never the same for two offers
  ItemRef item;
  std::string name;
  std::int64_t price = 0;  // in the shop's own currency
  bool exchanged = false;
  bool rare = false;
};
inline void fields(Fields& field, MysteryMallItemRecord& offer) {
  field("sid", offer.sid);
  field("tid", offer.item.id);
  field("tp", offer.item.type);
  field("tnm", offer.item.count);
  field("tna", offer.name);
  field("nm", offer.price);
  field("iec", offer.exchanged);
  field("ra", offer.rare);
}

struct MysteryMallRecord {
  std::vector<MysteryMallItemRecord> offers;
  std::int64_t nextOffers = 0;  // the server's time at which they change; 0: unknown
  std::string nextOffersText;   // the same in words, from shops that have their own
  // What it costs to see others at once, and others with something rare among them.
  ItemType normalMoney = ItemType::none;
  std::int64_t normalPrice = 0;
  ItemType fiveStarMoney = ItemType::none;
  std::int64_t fiveStarPrice = 0;
  int refreshes = 0, mostRefreshes = 0;  // today
  int normalRefreshes = 0;
  std::optional<std::int64_t> now;  // the server's clock

  int refreshesLeft() const { return mostRefreshes - refreshes; }
};
inline void fields(Fields& field, MysteryMallRecord& shop) {
  field("mls", shop.offers);
  field("rct", shop.nextOffers);
  field("rcts", shop.nextOffersText);
  field("nntp", shop.normalMoney);
  field("nnam", shop.normalPrice);
  field("adntp", shop.fiveStarMoney);
  field("adnam", shop.fiveStarPrice);
  field("ts", shop.refreshes);
  field("mts", shop.mostRefreshes);
  field("nts", shop.normalRefreshes);
  field("nt", shop.now);
}

struct RefreshTokenShop {
  enum class Kind { look = -1, normal = 0, fiveStar = 1 };
  TokenShop shop = TokenShop::none;
  Kind kind = Kind::look;
};
inline void fields(Fields& field, RefreshTokenShop& ask) {
  field("mt", ask.shop);
  field("tp", ask.kind, RefreshTokenShop::Kind::look);
}
struct TokenShopShown {
  static constexpr int tooLittleCopper = 2001, tooFewIngots = 2002, noneLeft = 2003;  // codes

  int code = 0;
  MysteryMallRecord shop;
};

struct ExchangeOffer {
  static constexpr int forIngots = 1, forTokens = 2;
  static constexpr int tooFewTokens = 2001;  // a code

  TokenShop shop = TokenShop::none;
  int sid = 0;
  std::optional<int> type;  // how the mystery shop is paid; the honour shop wants a currency here
  std::optional<std::int64_t> jade;  // the expedition's shop wants its price told
  std::int64_t tokens = 0;           // things that the player pays with; the server knows it
};
inline void fields(Fields& field, ExchangeOffer& ask) {
  field("mt", ask.shop);
  field("sid", ask.sid);
  field("type", ask.type);
  field("longlin", ask.jade);
}
// Who has too few tokens can pay the mystery shop in ingots: 3.2 for each.
constexpr std::int64_t ingotsFor(std::int64_t tokens) { return (16 * tokens + 4) / 5; }

struct OfferExchanged {
  Drop drop;
  std::optional<std::int64_t> prestige;  // that is left
};
inline void fields(Fields& field, OfferExchanged& answer) {
  field("dr", answer.drop);
  field("sc", answer.prestige);
}

// One proxy serves them for all four.
namespace Requests {
inline constexpr Request<RefreshTokenShop, TokenShopShown> MallProxy_refreshTokenShop{
    "MallProxy.refreshTokenShop"};
inline constexpr Request<ExchangeOffer, int> MallProxy_exchangeOffer{
    "MallProxy.exchangeOffer"};  // its code
}  // namespace Requests

}  // namespace client
